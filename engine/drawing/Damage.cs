using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The parts of the screen that do not show yet what they should.</summary>
internal sealed class Damage
{
    /// <summary>The drift of a change that is no slow motion.</summary>
    public const float Sudden = float.PositiveInfinity;

    // More parts than this cost more to look through than they spare.
    private const int Most = 8;

    private readonly List<SKRectI> parts = [];

    public List<SKRectI> Parts => parts;

    public bool IsEmpty => parts.Count == 0;

    /// <summary>The furthest that anything has moved in one frame, in pixels.</summary>
    public float Drift { get; private set; }

    public long Pixels
    {
        get
        {
            var sum = 0L;
            foreach (var part in parts) sum += Area(part);
            return sum;
        }
    }

    public void Add(SKRectI part, float drift = Sudden)
    {
        part.Intersect(new SKRectI(0, 0, Screen.Width, Screen.HeightWithFoot));
        if (part.Width <= 0 || part.Height <= 0) return;
        Drift = MathF.Max(Drift, drift);
        while (FindPartner(part) is var partner and >= 0)
        {
            part = SKRectI.Union(part, parts[partner]);
            parts.RemoveAt(partner);
        }
        parts.Add(part);
    }

    public void AddAll()
    {
        parts.Clear();
        Add(new SKRectI(0, 0, Screen.Width, Screen.HeightWithFoot));
    }

    public void Clear()
    {
        parts.Clear();
        Drift = 0;
    }

    public bool Touches(SKRectI place)
    {
        foreach (var part in parts)
            if (part.IntersectsWith(place)) return true;
        return false;
    }

    // Parts must not overlap, or what lies there would be drawn twice.
    private int FindPartner(SKRectI part)
    {
        var (nearest, least) = (-1, long.MaxValue);
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].IntersectsWith(part)) return i;
            var growth = Area(SKRectI.Union(parts[i], part)) - Area(parts[i]);
            if (growth < least) (nearest, least) = (i, growth);
        }
        return parts.Count < Most ? -1 : nearest;
    }

    private static long Area(SKRectI part) => (long)part.Width * part.Height;
}
