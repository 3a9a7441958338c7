using System.Collections;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Holds the menu while a duel is on its way, and clears up when it breaks off.</summary>
public sealed class MatchWindows : FrameBehaviour
{
    // Most rounds open before that, straight from the greeting on the duel tab.
    private const float LoadingDelay = WSNetworking.GreetingSeconds + 1;

    private readonly Endings whileLoading = new();

    protected override void OnCreated()
    {
        WSNetworking.Instance.MatchmakingDone += Load;
        WSNetworking.Instance.Aborted += ClearUp;
        UntilDestroyed.Add(GameManager.GameStarted.Listen(whileLoading.EndAll));
    }

    private static IEnumerator ShowLoading()
    {
        yield return Wait.RealSeconds(LoadingDelay);
        Core.UI.PredefinedWindows.LoadingWindow?.Show();
    }

    private void Load()
    {
        whileLoading.Add(Stage.Current.Input.TakeAll(Item));
        if (StartRoutine(ShowLoading()) is { } delay) whileLoading.Add(delay.Stop);
    }

    private void ClearUp(DuelOutcome outcome)
    {
        whileLoading.EndAll();
        var windows = Core.UI.PredefinedWindows;
        windows.LoadingWindow?.Hide();
        windows.MessageDialog?.Hide();
    }
}
