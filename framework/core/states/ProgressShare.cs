namespace Trelvane.States;

/// <summary>Where a piece of work reports how far it is, from 0 to 1; its parts report into a share of that.</summary>
internal sealed class ProgressShare(Action<float> report, float from = 0, float to = 1)
{
    /// <summary>For work that nobody watches.</summary>
    public static readonly ProgressShare None = new(_ => { });

    public void Report(float done) => report(from + (to - from) * Math.Clamp(done, 0, 1));

    public ProgressShare Part(float start, float end) => new(Report, start, end);
}
