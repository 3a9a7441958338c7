using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Offsets that begin and end at nothing.</summary>
internal static class Wobble
{
    /// <summary>One push and what swings after it, as a share of its strength.</summary>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    public static float Punch(float share, int swings, float elasticity)
    {
        if (share >= 1) return 0;
        var swing = (int)(share * swings);
        var fade = 1 - (float)swing / swings;
        var height = MathF.Sin((share * swings - swing) * MathF.PI) * fade;
        return swing % 2 == 0 ? height : -height * elasticity;
    }

    /// <summary>Goes from side to side on every axis, never further than 1.</summary>
    /// <param name="randomness">Degrees, up to 180: the more, the less a side is like the one before.</param>
    /// <param name="seed">From 0 to 1; tells one shake from another.</param>
    public static Vector3 Shake(float share, int swings, float randomness, bool fades, float seed)
    {
        var at = Math.Clamp(share, 0, 1) * swings;
        var swing = Math.Min((int)at, swings - 1);
        var offset = Vector3.Lerp(
            Side(swing, swings, randomness, seed), Side(swing + 1, swings, randomness, seed),
            Easing.InOutSine.At(at - swing));
        return fades ? offset * (1 - share) : offset;
    }

    private static Vector3 Side(int swing, int swings, float randomness, float seed)
    {
        if (swing == 0 || swing == swings) return Vector3.Zero;
        var missing = randomness / 180;
        var side = new Vector3(
            1 - missing * Noise(seed, swing),
            1 - missing * Noise(seed, swing + 100),
            1 - missing * Noise(seed, swing + 200));
        if (seed < 0.5f) side.Y = -side.Y;
        return swing % 2 == 0 ? -side : side;
    }

    // The same number for the same swing, from 0 to 1, so that no list of them is kept.
    private static float Noise(float seed, int swing)
    {
        var wave = MathF.Sin((seed + swing) * 12.9898f) * 43758.547f;
        return wave - MathF.Floor(wave);
    }
}
