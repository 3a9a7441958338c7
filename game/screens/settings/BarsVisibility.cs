using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Lets testers make the menu's bars invisible, for pictures; the bars still take clicks.</summary>
public static class BarsVisibility
{
    private static readonly string[] bars =
        ["TopHud", "MainHud", "SagaHud", "FramesHud", "ShopHud", "InventoryHud", "MultiplayerHud"];

    public static void Set(bool isVisible)
    {
        GameVariables.isHudVisible = isVisible;
        foreach (var hud in Core.UI.GetWindows<HudWindow>()) Apply(hud);
    }

    /// <summary>Gives a bar its opacity; one that has just faded in needs it again.</summary>
    public static void Apply(IWindow window)
    {
        if (window is HudWindow hud && bars.Contains(hud.Key))
            hud.CanvasGroup.Alpha = GameVariables.isHudVisible ? 1 : 0;
    }
}
