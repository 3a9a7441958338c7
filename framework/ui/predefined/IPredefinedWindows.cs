namespace Trelvane.UI;

/// <summary>The windows that are there from the start.</summary>
public interface IPredefinedWindows
{
    ILoadingWindow? LoadingWindow { get; }
    IMessageDialogWindow? MessageDialog { get; }
    IActivityWindow? ActivityWindow { get; }
}

/// <summary>Asks the player something, and tells which button was pressed.</summary>
public interface IMessageDialogWindow : IWindow
{
    /// <summary>Carries the number of the button, from 0.</summary>
    event Action<int>? ButtonPressed;

    /// <summary>Answers with the key of the window that shows it.</summary>
    string Show(MessageDialogContent content, Action<int>? pressed = null);

    /// <summary>Takes translation keys, one for each button.</summary>
    string Show(string titleKey, string messageKey, string[] buttonKeys, Action<int>? pressed = null);
}
