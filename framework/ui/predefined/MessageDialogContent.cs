namespace Trelvane.UI;

/// <summary>What a message dialog says. Configuration nodes carry it too.</summary>
public sealed class MessageDialogContent
{
    public LocalizedText titleContent = new();
    public LocalizedText textContent = new();

    /// <summary>One text for each button, at most three; without any there is one button that agrees.</summary>
    public LocalizedText[]? buttonsContent;

    /// <summary>The path of a picture of what the question is about; empty for the dialog's usual one.</summary>
    public string picture = "";

    /// <summary>The first of several buttons gives something up, and looks like it.</summary>
    public bool warnsOfFirstButton;

    /// <summary>The last button takes the price that the text names.</summary>
    public bool isPurchase;

    /// <summary>The answer when the dialog is hidden without a press.</summary>
    public int buttonToPressWhenHiding;

    /// <summary>
    /// The older form, which stored configurations may have: keys, and plain texts for the places in them.
    /// </summary>
    public string title = "", text = "";

    public string[] titleParams = [], textParams = [], buttons = [];
    public string[][] buttonParams = [];

    /// <summary>Moves what the older fields say into the newer ones.</summary>
    public void OnValidate()
    {
        Fill(titleContent, title, titleParams);
        Fill(textContent, text, textParams);
        if (buttons.Length > 0)
            buttonsContent = [.. buttons.Select((key, i) =>
                Fill(new LocalizedText(), key, i < buttonParams.Length ? buttonParams[i] : []))];
        (title, text, titleParams, textParams, buttons, buttonParams) = ("", "", [], [], [], []);
    }

    private static LocalizedText Fill(LocalizedText content, string key, string[] parameters)
    {
        if (key.Length > 0) content.localizedEntry = new LocalizedEntry(key);
        if (parameters.Length > 0)
            content.localizedTextParams = [.. parameters.Select(
                parameter => new LocalizedEntry(parameter, isValueLocalizedStringKey: false))];
        return content;
    }
}
