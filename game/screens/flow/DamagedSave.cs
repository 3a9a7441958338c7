using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Asks a player whose save cannot be read: begin anew, or quit and leave the files as they are.</summary>
public static class DamagedSave
{
    private const int StartAnew = 0, Quit = 1;

    /// <summary>Does nothing for a sound save. The game waits for a damaged one and cannot go on by itself.</summary>
    public static void AskIfDamaged()
    {
        if (Core.Data.IsDataFormatCorrect(Core.Data.DefaultContainerKey)) return;
        Core.UI.PredefinedWindows.MessageDialog?.Show(new MessageDialogContent
        {
            titleContent = new LocalizedText("SaveDamagedTitle"),
            textContent = new LocalizedText("SaveDamagedText"),
            buttonsContent = [new LocalizedText("SaveDamagedRestart"), new LocalizedText("QuitLabel")],
            buttonToPressWhenHiding = Quit,   // Escape must never erase anything
        }, Answer);
    }

    private static void Answer(int button)
    {
        if (button == StartAnew) Core.Data.ClearAllAndQuit();
        else AppEvents.RequestQuit();
    }
}
