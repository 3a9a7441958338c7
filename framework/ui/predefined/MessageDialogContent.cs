namespace Trelvane.UI;

/// <summary>What a message dialog says. Configuration nodes carry it too.</summary>
public sealed class MessageDialogContent
{
    public LocalizedText titleContent = new();
    public LocalizedText textContent = new();

    /// <summary>One text for each button; none leaves the buttons as they are.</summary>
    public LocalizedText[]? buttonsContent;

    /// <summary>The answer when the dialog is hidden without a press.</summary>
    public int buttonToPressWhenHiding;
}
