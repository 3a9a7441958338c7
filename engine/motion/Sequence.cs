namespace Wordtug.Engine;

/// <summary>
/// Motions, pauses and calls in a fixed order. It belongs to the target of its first motion unless another owner is
/// named.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    private double lastStart;
    private double played = NothingYet;
    private int playedRound;

    private const double NothingYet = -1;

    public Sequence() : base(0) => Ease(Easing.Linear);

    /// <summary>Adds a tween that begins when everything so far has ended.</summary>
    public Sequence Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Adds a tween that runs beside the one that was added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a tween that begins at a moment of the sequence, in seconds.</summary>
    public Sequence Insert(double at, Tween tween)
    {
        if (double.IsInfinity(tween.Length))
            throw new ArgumentException("A motion without end has no place in a sequence.");
        tween.IsLed = true;
        if (Target is null && tween.Target is { } target) OwnedBy(target);
        return Add(new Part(at, at + tween.Length, tween, null));
    }

    /// <summary>Adds a call at a moment of the sequence, in seconds.</summary>
    public Sequence Insert(double at, Action action) => Add(new Part(at, at, null, action));

    /// <summary>Adds a call for when everything so far has ended.</summary>
    public Sequence Call(Action action) => Insert(Seconds, action);

    /// <summary>A pause after everything so far.</summary>
    public Sequence Delay(double seconds)
    {
        Seconds += Math.Max(0, seconds);
        return this;
    }

    public override void Stop()
    {
        base.Stop();
        foreach (var part in parts)
            part.Tween?.Stop();
    }

    internal override void StopFor(object owner, bool complete)
    {
        base.StopFor(owner, complete);
        foreach (var part in parts)
            part.Tween?.StopFor(owner, complete);
    }

    private protected override void Begin() { }

    private protected override void Show(int round, float share)
    {
        // A long frame may end several rounds, and nothing in them is left out.
        for (; playedRound < round; playedRound++)
            if (IsBackwards(playedRound))
                GoBack(0);
            else
            {
                GoOn(Seconds);
                if (!IsBackwards(playedRound + 1)) GoBack(0);
            }
        playedRound = round;
        var moment = share * Seconds;
        if (moment < played) GoBack(moment);
        else GoOn(moment);
    }

    private void GoOn(double moment)
    {
        var before = played;
        played = moment;
        for (var i = 0; i < parts.Count && parts[i].Start <= moment && IsRunning; i++)
        {
            var part = parts[i];
            if (part.End <= before) continue;
            part.Tween?.PlayTo(moment >= part.End ? part.Tween.Length : moment - part.Start);
            Run(part.Action);
        }
    }

    // The last one first, so that what several motions changed ends as it was before them all.
    private void GoBack(double moment)
    {
        for (var i = parts.Count - 1; i >= 0; i--)
            if (parts[i].Start < played && parts[i].End > moment)
                parts[i].Tween?.ShowAt(Math.Max(0, moment - parts[i].Start));
        played = moment > 0 ? moment : NothingYet;
    }

    private Sequence Add(Part part)
    {
        var index = parts.FindLastIndex(other => other.Start <= part.Start) + 1;
        parts.Insert(index, part);
        lastStart = part.Start;
        Seconds = Math.Max(Seconds, part.End);
        return this;
    }

    private readonly record struct Part(double Start, double End, Tween? Tween, Action? Action);
}
