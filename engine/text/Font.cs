namespace Wordtug.Engine;

/// <summary>A typeface with its fallbacks. Measuring and drawing use the same numbers.</summary>
public sealed class Font(string name)
{
    public string Name => name;

    /// <summary>The font that is used where none is named.</summary>
    public static Font Default { get; internal set; } = new("Rubik");

    /// <summary>How far the next character stands, in canvas units.</summary>
    public float Advance(char character, float size, int weight) => size * 0.6f;

    /// <summary>From one line to the next.</summary>
    public float LineHeight(float size) => size * 1.185f;

    public bool HasGlyph(char character) => true;
}
