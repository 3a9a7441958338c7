using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Asks one question at a time. Each is answered once: by a press, or with its default when it is hidden.</summary>
public sealed class MessageDialogWindow : ModalWindow, IMessageDialogWindow, IBackRequestHandler
{
    public Label title = null!;
    public Label message = null!;

    /// <summary>Carries the title; a question without one needs none.</summary>
    public SceneItem sign = null!;

    /// <summary>What the player is most likely to want: the last button, or the only one.</summary>
    public Button main = null!;

    /// <summary>Stands before the main button; the second one warns of what it does.</summary>
    public Button other = null!, warning = null!;

    private Button[] buttons = [];
    private Question? asked;

    public event Action<int>? ButtonPressed;

    public override int RenderLayer => 10;

    // A question comes before any other modal window.
    public override int HierarchyPower => 6;

    public string Show(string titleKey, string messageKey, string[] buttonKeys, Action<int>? pressed = null)
    {
        var content = new MessageDialogContent
        {
            titleContent = new LocalizedText(titleKey),
            textContent = new LocalizedText(messageKey),
            buttonsContent = [.. buttonKeys.Select(key => new LocalizedText(key))],
            warnsOfFirstButton = true,
        };
        return Show(content, pressed);
    }

    public string Show(MessageDialogContent content, Action<int>? pressed = null)
    {
        Write(content.titleContent, title);
        sign.IsActive = title.Item.IsActive;
        Write(content.textContent, message);
        if (content.buttonsContent is { } texts) Write(texts, content.warnsOfFirstButton ? warning : other);
        asked = new Question(content.buttonToPressWhenHiding, pressed);
        Show();
        return Key;
    }

    /// <summary>Answers as if the button of that number was pressed.</summary>
    public void Press(int button)
    {
        Answer(button);
        if (asked is null) Hide();   // or the answer led to the next question, which stays
    }

    public void ProcessBackRequest() { }   // the player must choose

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var button in (Button[])[other, warning, main])
            button.Click += pressed => Press(Array.IndexOf(buttons, pressed));
    }

    protected internal override void Hide(HideCallArgs args)
    {
        base.Hide(args);
        if (asked is { } unanswered) Answer(unanswered.Default);
    }

    private void Answer(int button)
    {
        if (asked is not { } question) return;
        asked = null;
        var isKnown = button >= 0 && button < buttons.Length;
        if (!isKnown) Log.ErrorFormat("Button index '{0}' is out of bounds.", button);
        Guard.Each(question.Pressed, hearer => hearer(isKnown ? button : -1));
        Guard.Each(ButtonPressed, hearer => hearer(button));
    }

    private void Write(LocalizedText[] texts, Button first)
    {
        foreach (var button in (Button[])[other, warning, main])
            button.Item.IsActive = false;
        buttons = texts.Length > 1 ? [first, main] : [main];
        foreach (var (text, button) in texts.Zip(buttons))
        {
            button.Item.IsActive = true;
            Write(text, button.Item.GetAll<Label>(alsoInactive: true).First());
        }
    }

    private static void Write(LocalizedText text, Label label)
    {
        var entry = text.localizedEntry;
        var isKey = entry.isValueLocalizedStringKey;
        label.Item.IsActive = (isKey ? entry.localizedStringKey : entry.rawString).Length > 0;
        if (isKey) label.SetText(entry.localizedStringKey, text.Parameters);
        else label.SetTextDirectly(entry.rawString, text.Parameters);
    }

    private sealed record Question(int Default, Action<int>? Pressed);
}
