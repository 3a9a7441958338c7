/*
 * Brings up the loading window, waiting for its transition unless it must appear at once, and
 * hides it without waiting. The window is looked up anew for each use; with none, hiding only
 * writes a log line.
 */
using System.Collections;
using Trelvane.UI;

namespace Trelvane.States;

/// <summary>Covers a change of state with the loading window, where there is one.</summary>
internal static class LoadingScreen
{
    private static ILoadingWindow? Window => Core.GetService<IUIService>()?.GetWindow<ILoadingWindow>();

    public static IEnumerator Show(bool isAtOnce)
    {
        Log.InfoFormat("Will show loading window '{0}' from ProcessStateSwitch.", Window?.Key);
        if (!isAtOnce) yield return new WaitForWindowShow(Window);
        else Window?.ShowWithoutTransition();
    }

    public static void Hide()
    {
        Log.InfoFormat("Will hide loading window '{0}' from ProcessStateSwitch.", Window?.Key);
        Window?.Hide();
    }
}
