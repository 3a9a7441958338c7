using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A star above the board that empties as its time runs out.</summary>
public sealed class RoundStar : FrameBehaviour
{
    // As many steps as it is high: it is drawn anew only when that shows.
    private const float Steps = 96;
    private const float Swell = 0.12f;

    public Image socket = null!, gold = null!;

    /// <param name="share">Of its time, from 0 to 1.</param>
    /// <param name="dangerSeconds">Until it goes, if that is soon; it swells once in each of them.</param>
    public void Show(float share, float? dangerSeconds)
    {
        var fill = MathF.Ceiling(share * Steps) / Steps;
        if (fill == 0 && gold.FillAmount > 0) Leave();
        gold.FillAmount = fill;
        var swell = dangerSeconds is { } seconds ? Swell * MathF.Abs(MathF.Sin(MathF.PI * seconds)) : 0;
        gold.Placement.LocalScale = new Vector3(1 + swell);
    }

    private void Leave() => socket.Placement.PunchScale(new Vector3(0.3f), 0.5f, vibrato: 6);
}
