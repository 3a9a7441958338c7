using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>
/// Asks one question after another. Each is answered once: by a press, or with its default when the dialog is hidden.
/// </summary>
public sealed class MessageDialogWindow : ModalWindow, IMessageDialogWindow, IBackRequestHandler, ISampled
{
    public Label title = null!;
    public Label message = null!;

    /// <summary>Carries the title; a question without one needs none.</summary>
    public SceneItem sign = null!;

    /// <summary>What the player is most likely to want: the last button, or the only one.</summary>
    public Button main = null!;

    /// <summary>Stands before the main button; the second one warns of what it does.</summary>
    public Button other = null!, warning = null!;

    private readonly Queue<Question> waiting = new();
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
        if (IsPoolOrigin) return GetNewWindowInstance<MessageDialogWindow>().Show(content, pressed);
        content.OnValidate();
        waiting.Enqueue(new Question(content, pressed));
        if (asked is null) AskNext();
        return Key;
    }

    /// <summary>Does what a click on a button does; the first one is 0.</summary>
    public void Press(int button)
    {
        if (IsPoolOrigin)
        {
            (GetLastWindowInstance<MessageDialogWindow>() ?? throw new ArgumentException(
                "Methods of a window that uses pooling cannot be used when there are no active instances."))
                .Press(button);
            return;
        }
        Answer(button);
        if (asked is null) AskNext();   // unless the answer itself has led to another question
        if (asked is null) Hide();
    }

    public void ProcessBackRequest() { }   // the player must choose

    public void ShowSample() => Show("ExitTitle", "ExitMessage", ["Yes", "CancelText"]);

    protected override void Initialize()
    {
        base.Initialize();
        buttons = [main];
        foreach (var button in (Button[])[other, warning, main])
            button.Click += pressed => Press(Array.IndexOf(buttons, pressed));
    }

    protected internal override void Hide(HideCallArgs args)
    {
        base.Hide(args);
        if (asked is { } unanswered) Answer(unanswered.Content.buttonToPressWhenHiding);
        if (asked is null) AskNext();
    }

    private void AskNext()
    {
        if (!waiting.TryDequeue(out asked)) return;
        var content = asked.Content;
        Write(content.titleContent, title);
        sign.IsActive = title.Item.IsActive;
        Write(content.textContent, message);
        if (content.buttonsContent is { } texts) Write(texts, content.warnsOfFirstButton ? warning : other);
        Show();
    }

    private void Answer(int button)
    {
        if (asked is not { } question) return;
        asked = null;
        var isThere = button is 0 or 1;
        if (!isThere) Log.ErrorFormat("Button index '{0}' is out of bounds.", button);
        Guard.Each(question.Pressed, hearer => hearer(isThere ? button : -1));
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

    private sealed record Question(MessageDialogContent Content, Action<int>? Pressed);
}
