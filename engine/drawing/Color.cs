using System.Globalization;

namespace Wordtug.Engine;

/// <summary>A colour; its parts run from 0 to 1 and are clamped when drawn.</summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color>
{
    // Fields with these names, because configuration texts spell them so.
    public float r = r, g = g, b = b, a = a;

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(1, 1, 1, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#') return false;
        if (!uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)) return false;
        if (text.Length == 7) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f,
            (bits & 255) / 255f);
        return true;
    }

    /// <summary>The colour a share of the way towards another.</summary>
    public static Color Mix(Color from, Color to, float share) => new(
        from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share,
        from.b + (to.b - from.b) * share, from.a + (to.a - from.a) * share);

    public readonly Color WithAlpha(float alpha) => new(r, g, b, alpha);

    public readonly bool Equals(Color other) => r == other.r && g == other.g && b == other.b && a == other.a;

    public override readonly bool Equals(object? obj) => obj is Color other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(r, g, b, a);

    public override readonly string ToString() =>
        $"#{Part(r):X2}{Part(g):X2}{Part(b):X2}{Part(a):X2}";

    public static bool operator ==(Color left, Color right) => left.Equals(right);

    public static bool operator !=(Color left, Color right) => !left.Equals(right);

    private static int Part(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
