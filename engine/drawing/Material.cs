using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A named way of drawing ("Grey", "Holes", …) with named inputs.</summary>
public sealed class Material(string shader)
{
    // The eye takes green for brighter than red, and red than blue.
    private static readonly SKColorFilter grey = SKColorFilter.CreateColorMatrix(
    [
        0.299f, 0.587f, 0.114f, 0, 0,
        0.299f, 0.587f, 0.114f, 0, 0,
        0.299f, 0.587f, 0.114f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    private readonly Dictionary<string, float[]> inputs = [];

    public string Shader => shader;

    /// <summary>Raised by every change, for those who keep finished pictures.</summary>
    internal int Version { get; private set; }

    /// <summary>How it changes the colours of a finished picture.</summary>
    internal SKColorFilter? Filter => shader == "Grey" ? grey : null;

    /// <summary>One number of an input; 0 for what was never set.</summary>
    internal float Number(string input, int index = 0) =>
        inputs.TryGetValue(input, out var value) && index < value.Length ? value[index] : 0;

    public void Set(string input, params float[] value)
    {
        inputs[input] = value;
        Version++;
    }

    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (var (input, value) in inputs)
            copy.inputs[input] = [.. value];
        return copy;
    }
}
