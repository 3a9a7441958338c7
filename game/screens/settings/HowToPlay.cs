using Trelvane;

namespace Wordtug.Screens;

/// <summary>The way to the gallery that explains the game.</summary>
public static class HowToPlay
{
    private const string Key = "UniversalTutorialWindow", Blueprint = "Windows/" + Key;

    public static bool Exists => Core.UI.GetWindow(Key) is not null || Resources.Text(Blueprint) is not null;

    /// <summary>Shows the gallery; false when the game has none.</summary>
    public static bool Show()
    {
        if (!Exists) return false;
        (Core.UI.GetWindow(Key) ?? Core.UI.LoadAndRegisterWindow(Blueprint))?.Show();
        return true;
    }
}
