using System.Globalization;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Play;

/// <summary>Time texts and dialogs that many screens share.</summary>
public static partial class WordsearchUtil
{
    /// <summary>Writes a time as hours, minutes and seconds, or as whole days when there is at least one.</summary>
    public static string SecondsToTimeString(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return seconds >= DefinedInts.DAY_IN_SECONDS
            ? string.Create(CultureInfo.InvariantCulture, $"{time.Days} {Core.Localization.GetString("daysText")}")
            : time.ToString(@"h\:mm\:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>Writes a time as minutes and seconds.</summary>
    public static string ConvertSecondsToTime(float seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)seconds / 60}:{(int)seconds % 60:D2}");

    /// <summary>Tells the player something, by the key of its text.</summary>
    public static void ShowMessageBox(string text, Action<int>? pressed = null) =>
        Core.UI.PredefinedWindows.MessageDialog?.Show(
            new MessageDialogContent { textContent = new LocalizedText(text) }, pressed);

    /// <summary>Asks whether to quit the game.</summary>
    public static void ShowExitGamePopup()
    {
        var message = Preferences.Fault == SaveFault.None ? "ExitMessage" : "ExitUnsavedMessage";
        Ask("ExitTitle", message, "Yes", "CancelText", DialogPressed);
    }

    /// <summary>Takes the answer to the question whether to quit: the first button does.</summary>
    public static void DialogPressed(int index)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (index == 0) AppEvents.RequestQuit();
    }

    /// <summary>
    /// Asks whether to give something up, unless another dialog is open. Hidden unanswered, it is answered with no.
    /// </summary>
    public static bool AskBeforeLoss(string title, string message, string yes, string no, Action<bool> answered) =>
        Ask(title, message, yes, no, button =>
        {
            Core.Audio.PredefinedSounds.ButtonClick.Play();
            answered(button == 0);
        });

    /// <summary>Asks a question, unless another dialog is open. Yes is the button 0.</summary>
    /// <param name="warns">Yes is painted as a danger, not as a quiet second choice.</param>
    public static bool Ask(
        string title, string message, string yes, string no, Action<int> pressed, bool warns = true)
    {
        // One that is still on its way out has been answered, and turns back with the new question.
        if (Core.UI.PredefinedWindows.MessageDialog is not { IsVisible: false, IsShowing: false } dialog)
            return false;
        var question = new MessageDialogContent
        {
            titleContent = new LocalizedText(title),
            textContent = new LocalizedText(message),
            buttonsContent = [new LocalizedText(yes), new LocalizedText(no)],
            warnsOfFirstButton = warns,
            buttonToPressWhenHiding = 1,
        };
        dialog.Show(question, pressed);
        return true;
    }
}
