using System.Globalization;

namespace Wordtug.Engine;

/// <summary>Free room inside the four edges of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    internal float Start(int axis) => axis == 0 ? Left : Top;

    internal float Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;

    /// <summary>Reads "20" for all edges, "20 10" for the sides and the ends, or left, top, right, bottom.</summary>
    public static object? FromText(string text, SceneItem _)
    {
        Span<float> edges = stackalloc float[4];
        var count = 0;
        foreach (var part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (count == 4
                || !float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out edges[count++]))
                return null;
        return count switch
        {
            1 => new Margins(edges[0], edges[0], edges[0], edges[0]),
            2 => new Margins(edges[0], edges[1], edges[0], edges[1]),
            4 => new Margins(edges[0], edges[1], edges[2], edges[3]),
            _ => null,
        };
    }
}
