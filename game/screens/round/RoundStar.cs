using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>A star above the board that empties as its time runs out.</summary>
public sealed class RoundStar : FrameBehaviour
{
    private const float Swell = 0.12f;

    // Of its gold, kept for the seconds of the warning: in a long level there would be hardly any left by then.
    private const float LastPart = 0.3f;

    public Image socket = null!, gold = null!;

    /// <param name="left">Seconds until it goes.</param>
    /// <param name="time">The seconds in which it runs out.</param>
    public void Show(float left, float time)
    {
        // In steps of its height: it is drawn anew only when that shows.
        var fill = MathF.Ceiling(ShareOf(left, time) * gold.Placement.Size.Y) / gold.Placement.Size.Y;
        if (fill == 0 && gold.FillAmount > 0) Leave();
        gold.FillAmount = fill;
        // Once in each of its last seconds.
        var swell = left is > 0 and < StarCountdown.WarningSeconds ? Swell * MathF.Abs(MathF.Sin(MathF.PI * left)) : 0;
        gold.Placement.LocalScale = new Vector3(1 + swell);
    }

    private static float ShareOf(float left, float time)
    {
        const float Warning = StarCountdown.WarningSeconds;
        if (left >= time) return 1;
        return left < Warning ? LastPart * Math.Max(0, left) / Warning
            : float.Lerp(LastPart, 1, (left - Warning) / (time - Warning));
    }

    private void Leave() => socket.Placement.PunchScale(new Vector3(0.3f), 0.5f, vibrato: 6);
}
