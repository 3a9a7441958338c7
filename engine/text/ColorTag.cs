namespace Wordtug.Engine;

/// <summary>Colours inside a text: <c>&lt;color=#RRGGBB&gt;</c> up to <c>&lt;/color&gt;</c>.</summary>
internal static class ColorTag
{
    public const string End = "</color>";

    private const string Start = "<color=";

    public static string Of(Color color) => $"{Start}{color}>";

    /// <summary>Steps over a tag at the start of the text and enters or leaves its colour.</summary>
    /// <returns>The tag's length; 0 when there is none.</returns>
    public static int Read(ReadOnlySpan<char> text, Stack<Color> colors)
    {
        if (text.StartsWith(End, StringComparison.Ordinal))
        {
            colors.TryPop(out _);
            return End.Length;
        }
        if (!text.StartsWith(Start, StringComparison.Ordinal)) return 0;
        var end = text.IndexOf('>');
        if (end < 0 || !Color.TryParse(text[Start.Length..end], out var color)) return 0;
        colors.Push(color);
        return end + 1;
    }
}
