namespace Wordtug.Engine;

/// <summary>The named colours of the look, from the text resource "palette": a name and a hex value a line.</summary>
public static class Palette
{
    private static Dictionary<string, Color>? colors;

    public static bool TryFind(string name, out Color color) => (colors ??= Read()).TryGetValue(name, out color);

    private static Dictionary<string, Color> Read()
    {
        var read = new Dictionary<string, Color>();
        foreach (var line in (Resources.Text("palette") ?? "").Split('\n', StringSplitOptions.TrimEntries))
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, var hex, ..]
                && Color.TryParse(hex, out var color))
                read[name] = color;
        return read;
    }
}
