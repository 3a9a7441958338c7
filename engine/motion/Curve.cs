using System.Globalization;

namespace Wordtug.Engine;

/// <summary>A point of a curve; the tangents are its slopes before and after the point.</summary>
public struct CurveKey(float time, float value, float inTangent = 0, float outTangent = 0)
{
    public float time = time, value = value, inTangent = inTangent, outTangent = outTangent;
}

/// <summary>A smooth line through keys, sorted by time; flat before the first and after the last.</summary>
public sealed class Curve
{
    public List<CurveKey> keys = [];

    public Curve() { }

    public Curve(params ReadOnlySpan<CurveKey> keys) => this.keys.AddRange(keys);

    /// <summary>
    /// Reads keys as blueprints write them: "0 0, 0.5 1.2, 1 1" are times and values; a third number is the slope at
    /// the key, a fourth one the slope after it.
    /// </summary>
    public static Curve? FromText(string text, SceneItem owner)
    {
        var curve = new Curve();
        foreach (var part in text.Split(','))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var numbers = new float[words.Length];
            for (var i = 0; i < words.Length; i++)
                if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                    return null;
            if (numbers is not [var time, var value, .. { Length: <= 2 } slopes]) return null;
            curve.keys.Add(new CurveKey(time, value, slopes.FirstOrDefault(), slopes.LastOrDefault()));
        }
        return curve;
    }

    public Curve Copy() => new() { keys = [.. keys] };

    public float At(float time)
    {
        if (keys.Count == 0) return 0;
        if (time <= keys[0].time) return keys[0].value;
        for (var i = 1; i < keys.Count; i++)
            if (time < keys[i].time) return Between(keys[i - 1], keys[i], time);
        return keys[^1].value;
    }

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        var length = to.time - from.time;
        var t = (time - from.time) / length;
        var rest = 1 - t;
        // Cubic Hermite: both values, and both slopes over the length between them.
        return rest * rest * ((1 + 2 * t) * from.value + t * length * from.outTangent)
            + t * t * ((1 + 2 * rest) * to.value - rest * length * to.inTangent);
    }
}
