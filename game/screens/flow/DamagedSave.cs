using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Stops the start for a player whose save cannot be read. No file changes before the answer.</summary>
public static class DamagedSave
{
    private const int StartAnew = 0, Quit = 1;

    public static bool IsDamaged =>
        Preferences.IsSealed || !Core.Data.IsDataFormatCorrect(Core.Data.DefaultContainerKey);

    /// <summary>Asks whether to begin anew or to quit. A save that may be healthy can only be left alone.</summary>
    /// <param name="goOn">Called when the game can go on as for a new player.</param>
    public static void Ask(Action goOn)
    {
        if (Core.UI.PredefinedWindows.MessageDialog is not { } dialog) return;
        Core.UI.PredefinedWindows.LoadingWindow?.HideWithoutTransition();   // it lies over all dialogs
        if (Preferences.Fault == SaveFault.Unreadable)
        {
            dialog.Show("SaveUnreadableTitle", "SaveUnreadableText", ["QuitLabel"], _ => AppEvents.RequestQuit());
            return;
        }
        dialog.Show(new MessageDialogContent
        {
            titleContent = new LocalizedText("SaveDamagedTitle"),
            textContent = new LocalizedText("SaveDamagedText"),
            buttonsContent = [new LocalizedText("SaveDamagedRestart"), new LocalizedText("QuitLabel")],
            warnsOfFirstButton = true,
            buttonToPressWhenHiding = Quit,   // Escape must never erase anything
        }, button => Answer(button, goOn));
    }

    private static void Answer(int button, Action goOn)
    {
        if (button != StartAnew) AppEvents.RequestQuit();
        else if (Preferences.IsSealed)
        {
            Preferences.GiveUpDamaged();
            goOn();
        }
        else Core.Data.ClearAllAndQuit();   // a container stays corrupted for as long as the game runs
    }
}
