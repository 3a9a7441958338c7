using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Gives a field a colour by which a tool that lists fields can mark it. The game never reads it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColoredVariable(Color color) : Attribute
{
    public const string DeepSkyBlue = "00BFFF";

    public ColoredVariable(string hex) : this(WordsearchUtil.HexToColor("#" + hex.TrimStart('#'))) { }

    public ColoredVariable(float red, float green, float blue) : this(new Color(red, green, blue)) { }

    public ColoredVariable(float[] rgb) : this(rgb[0], rgb[1], rgb[2]) { }

    public Color Color { get; set; } = color;
}
