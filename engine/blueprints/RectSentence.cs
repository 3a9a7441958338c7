using System.Globalization;
using System.Numerics;

namespace Wordtug.Engine;

/// <summary>
/// Reads where an item stands: "fill", "fill 20", "fill 40 0 40 12" (left, top, right, bottom), "center 920x900",
/// "top 160" (as wide as its parent), "top 160 inset 28" (less wide), "left 96" (as high as its parent),
/// "top-right 96x96 at 40,28" (distances from those edges), each with "pivot 0.5,0" behind it where the item turns
/// and grows about another point than its middle.
/// </summary>
internal static class RectSentence
{
    public static bool TryApply(string sentence, Placement placement)
    {
        var words = sentence.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) return false;
        var pivot = new Vector2(0.5f);
        var offset = Vector2.Zero;
        var inset = 0f;
        var plain = new List<string>();
        for (var i = 1; i < words.Length; i++)
        {
            var next = i + 1 < words.Length ? words[i + 1] : "";
            if (words[i] is not ("at" or "pivot" or "inset"))
                plain.Add(words[i]);
            else if (words[i++] switch
            {
                "at" => !TryPair(next, ',', out offset),
                "pivot" => !TryPair(next, ',', out pivot),
                _ => !TryNumber(next, out inset),
            })
                return false;
        }
        return words[0] == "fill"
            ? TryFill(plain, pivot, placement)
            : TryEdge(words[0], plain, offset, inset, pivot, placement);
    }

    private static bool TryFill(List<string> margins, Vector2 pivot, Placement placement)
    {
        var sides = new float[4];
        for (var i = 0; i < margins.Count; i++)
            if (i > 3 || !TryNumber(margins[i], out sides[i])) return false;
        if (margins.Count == 1) Array.Fill(sides, sides[0]);
        placement.Anchor(Vector2.Zero, Vector2.One, pivot, Vector2.Zero, Vector2.Zero);
        placement.OffsetMin = new Vector2(sides[0], sides[3]);
        placement.OffsetMax = new Vector2(-sides[2], -sides[1]);
        return true;
    }

    private static bool TryEdge(string edge, List<string> sizes, Vector2 offset, float inset, Vector2 pivot,
        Placement placement)
    {
        if (EdgeOf(edge) is not { } anchor || sizes.Count > 1) return false;
        var min = anchor;
        var max = anchor;
        var size = Vector2.Zero;
        if (sizes is [var text] && !TryPair(text, 'x', out size))
        {
            // One number is the thickness of a strip along that edge.
            if (!TryNumber(text, out var thickness)) return false;
            var isUpright = edge is "left" or "right";
            if (!isUpright && edge is not ("top" or "bottom")) return false;
            size = isUpright ? new Vector2(thickness, -2 * inset) : new Vector2(-2 * inset, thickness);
            (min, max) = isUpright ? (anchor with { Y = 0 }, anchor with { Y = 1 })
                : (anchor with { X = 0 }, anchor with { X = 1 });
        }
        // Distances count from the edge inwards; from the middle they count to the right and down.
        var inwards = new Vector2(anchor.X == 1 ? -1 : 1, anchor.Y == 0 ? 1 : -1);
        var place = inwards * offset + (pivot - anchor) * Vector2.Max(size, Vector2.Zero);
        placement.Anchor(min, max, pivot, place, size);
        return true;
    }

    private static Vector2? EdgeOf(string edge) => edge switch
    {
        "center" => new(0.5f, 0.5f),
        "top" => new(0.5f, 1),
        "bottom" => new(0.5f, 0),
        "left" => new(0, 0.5f),
        "right" => new(1, 0.5f),
        "top-left" => new(0, 1),
        "top-right" => new(1, 1),
        "bottom-left" => new(0, 0),
        "bottom-right" => new(1, 0),
        _ => null,
    };

    private static bool TryPair(string text, char between, out Vector2 pair)
    {
        pair = default;
        var cut = text.IndexOf(between, 1);
        return cut > 0 && TryNumber(text[..cut], out pair.X) && TryNumber(text[(cut + 1)..], out pair.Y);
    }

    private static bool TryNumber(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
