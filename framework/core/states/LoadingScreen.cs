using System.Collections;
using Trelvane.UI;

namespace Trelvane.States;

/// <summary>Covers a change of state with the loading window, where there is one.</summary>
internal static class LoadingScreen
{
    private static ILoadingWindow? Window => Core.GetService<IUIService>()?.GetWindow<ILoadingWindow>();

    public static IEnumerator Show(bool isAtOnce)
    {
        if (Window is not { } window) yield break;
        var isWaiting = !isAtOnce;
        if (isAtOnce) window.ShowWithoutTransition();
        else window.Show(GoOn, GoOn);
        while (isWaiting && window.IsAlive()) yield return null;

        void GoOn() => isWaiting = false;
    }

    public static void Hide() => Window?.Hide();
}
