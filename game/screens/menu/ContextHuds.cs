using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Shows the small bar that belongs to a tab, and hides it again for the next.</summary>
public static class ContextHuds
{
    /// <summary>The key of the bar that was shown last.</summary>
    public static string? currentActiveContext => Now.Key;

    private static State Now => Stage.Current.Own<State>();

    /// <param name="frame">What the dots of the <see cref="FramesHud"/> follow.</param>
    public static void ShowContextHud(string newHud, SelectorFrame? frame = null)
    {
        if (newHud == nameof(FramesHud) && frame is not null) Core.UI.GetOrLoadWindow<FramesHud>()?.Show(frame);
        else Find(newHud)?.Show();
        Now.Key = newHud;
    }

    public static void HideLastHud() => Find(Now.Key)?.Hide();

    private static HudWindow? Find(string? key) =>
        Core.UI.GetWindows<HudWindow>().FirstOrDefault(hud => hud.Key == key);

    private sealed class State
    {
        public string? Key;
    }
}
