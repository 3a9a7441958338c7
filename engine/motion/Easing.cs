namespace Wordtug.Engine;

/// <summary>
/// How a motion spreads over its time: In begins softly, Out ends softly, InOut does both, OutIn rests in the middle.
/// </summary>
public enum Easing
{
    Linear,
    InQuad, OutQuad, InOutQuad, OutInQuad,
    InCubic, OutCubic, InOutCubic, OutInCubic,
    InQuart, OutQuart, InOutQuart, OutInQuart,
    InQuint, OutQuint, InOutQuint, OutInQuint,
    InSine, OutSine, InOutSine, OutInSine,
    InExpo, OutExpo, InOutExpo, OutInExpo,
    InCirc, OutCirc, InOutCirc, OutInCirc,
    InElastic, OutElastic, InOutElastic, OutInElastic,
    InBack, OutBack, InOutBack, OutInBack,
    InBounce, OutBounce, InOutBounce, OutInBounce,
}

public static class Easings
{
    /// <summary>The usual overshoot: a tenth beyond the goal.</summary>
    public const float UsualStrength = 1.70158f;

    /// <summary>How much of the way is done after a share of the time.</summary>
    /// <param name="strength">How far the Back curves overshoot.</param>
    public static float At(this Easing easing, float share, float strength = UsualStrength)
    {
        if (share <= 0) return 0;
        if (share >= 1) return 1;
        if (easing == Easing.Linear) return share;
        // All curves have their four forms in the same order.
        var curve = easing - ((int)easing - 1) % 4;
        return (((int)easing - 1) % 4) switch
        {
            0 => In(curve, share, strength),
            1 => 1 - In(curve, 1 - share, strength),
            // Each half has half the way: a wider swing keeps the overshoot in sight.
            2 when share < 0.5f => In(curve, 2 * share, strength * 1.525f) / 2,
            2 => 1 - In(curve, 2 - 2 * share, strength * 1.525f) / 2,
            _ when share < 0.5f => (1 - In(curve, 1 - 2 * share, strength)) / 2,
            _ => (1 + In(curve, 2 * share - 1, strength)) / 2,
        };
    }

    private static float In(Easing curve, float t, float strength) => curve switch
    {
        Easing.InQuad => t * t,
        Easing.InCubic => t * t * t,
        Easing.InQuart => t * t * t * t,
        Easing.InQuint => t * t * t * t * t,
        Easing.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Easing.InExpo => MathF.Pow(2, 10 * (t - 1)),
        Easing.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Easing.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        Easing.InBack => t * t * ((strength + 1) * t - strength),
        _ => 1 - Bounce(1 - t),
    };

    // Four parabolas, each a quarter as high as the one before.
    private static float Bounce(float t)
    {
        var (middle, floor) = t switch
        {
            < 1 / 2.75f => (0, 0),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 7.5625f * (t - middle) * (t - middle) + floor;
    }
}
