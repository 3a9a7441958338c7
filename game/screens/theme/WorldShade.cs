using System.Globalization;

namespace Wordtug.Screens;

/// <summary>
/// A colour that follows the world: "sea", "light", "dark", "rope" or "bar", a plain colour, or a mixture such as
/// "sea to white 0.48" and "sea to #2B3A67 0.5".
/// </summary>
public sealed class WorldShade
{
    public string from = "", to = "";

    /// <summary>How much there is of the second colour.</summary>
    public float share;

    public Color Color => share == 0 ? Named(from) : Color.Mix(Named(from), Named(to), share);

    /// <summary>Reads a shade from a blueprint's text; null when that is no colour.</summary>
    public static WorldShade? FromText(string text, SceneItem _)
    {
        var words = text.Split(' ');
        var shade = new WorldShade { from = words[0] };
        if (words is [_, "to", var goal, var amount]
            && float.TryParse(amount, NumberStyles.Float, CultureInfo.InvariantCulture, out shade.share))
            shade.to = goal;
        else if (words.Length > 1) return null;
        return IsKnown(shade.from) && (shade.to.Length == 0 || IsKnown(shade.to)) ? shade : null;
    }

    private static bool IsKnown(string name) =>
        name is "sea" or "light" or "dark" or "rope" or "bar" or "white" || Plain(name) is not null;

    private static Color Named(string name) => name switch
    {
        "sea" => ColorsManager.mainBackground,
        "light" => ColorsManager.bottomBarBackground,
        "dark" => ColorsManager.foundWordBackground,
        "rope" => ColorsManager.playerBackground,
        "bar" => ColorsManager.nodeBkg,
        "white" => Color.White,
        _ => Plain(name)!.Value,
    };

    private static Color? Plain(string name) =>
        Palette.TryFind(name, out var color) || Color.TryParse(name, out color) ? color : null;
}
