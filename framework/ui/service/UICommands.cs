namespace Trelvane.UI;

/// <summary>Shows and hides windows from the events of blueprints.</summary>
public static class UICommands
{
    public static void ShowWindow(string key) => Core.UI.ShowWindow(key);

    public static void HideWindow(string key) => Core.UI.HideWindow(key);
}
