namespace Trelvane.UI;

/// <summary>What a message dialog says. Configuration nodes carry it too.</summary>
public sealed class MessageDialogContent
{
    public LocalizedText titleContent = new();
    public LocalizedText textContent = new();

    /// <summary>One text for each button, at most two; none leaves the buttons as they are.</summary>
    public LocalizedText[]? buttonsContent;

    /// <summary>The first of two buttons gives something up, and looks like it.</summary>
    public bool warnsOfFirstButton;

    /// <summary>The answer when the dialog is hidden without a press.</summary>
    public int buttonToPressWhenHiding;
}
