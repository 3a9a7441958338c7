namespace Wordtug.Engine;

/// <summary>A named way of drawing ("Grey", "Holes", …) with named inputs.</summary>
public sealed class Material(string shader)
{
    private readonly Dictionary<string, float[]> inputs = [];

    public string Shader => shader;

    public IReadOnlyDictionary<string, float[]> Inputs => inputs;

    public void Set(string input, params float[] value) => inputs[input] = value;

    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (var (input, value) in inputs)
            copy.inputs[input] = [.. value];
        return copy;
    }
}
