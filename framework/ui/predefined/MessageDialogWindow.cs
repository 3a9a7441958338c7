using System.Collections;
using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>
/// Asks one question after another. Each is answered once: by a press, or with its default when the dialog is hidden.
/// </summary>
public class MessageDialogWindow : ModalWindow, IMessageDialogWindow
{
    private const int MostButtons = 3;
    private const string OkKey = "okText";

    public Label title = null!;
    public Label message = null!;

    /// <summary>Carries the title; a question without one needs none.</summary>
    public SceneItem sign = null!;

    /// <summary>What the player is most likely to want: the last button, or the only one.</summary>
    public Button main = null!;

    /// <summary>Stands before the main button; the second one warns of what it does.</summary>
    public Button other = null!, warning = null!;

    /// <summary>The second of three buttons.</summary>
    public Button middle = null!;

    /// <summary>Holds all buttons.</summary>
    public CanvasGroup choices = null!;

    /// <summary>How long a new question takes no click, so that a double click does not answer two.</summary>
    public float readingSeconds = 0.3f;

    private readonly Queue<Question> waiting = new();
    private Button[] buttons = [];
    private Question? asked;
    private Routine? reading;

    public event Action<int>? ButtonPressed;

    /// <summary>The buttons of the question, by their index.</summary>
    protected IReadOnlyList<Button> Buttons => buttons;

    private Button[] AllButtons => [other, warning, middle, main];

    private bool IsThereOrDue => IsShowing || IsVisible || IsRegisteredInShowQueue;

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
        Answer(TakeQuestion(), button);
        if (asked is null) Hide();
    }

    internal override void WillDrop()
    {
        // One that can be seen is answered by its hide.
        if (!IsShowing && !IsVisible) AnswerByDefault(TakeQuestion());
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var button in AllButtons)
            button.Click += Press;
    }

    protected override void Deinitialize()
    {
        foreach (var button in AllButtons)
            button.Click -= Press;
        base.Deinitialize();
    }

    protected internal override void Hide(HideCallArgs args)
    {
        var unanswered = TakeQuestion();   // first, or the show that this hide cancels would be tried again
        base.Hide(args);
        AnswerByDefault(unanswered);
    }

    /// <summary>Runs when a new question has been written, before it shows.</summary>
    protected virtual void OnContentChanged(MessageDialogContent content) { }

    private void Press(Button button) => Press(Array.IndexOf(buttons, button));

    private void AskNext()
    {
        if (!waiting.TryDequeue(out asked)) return;
        var content = asked.Content;
        Write(content.titleContent, title);
        sign.IsActive = title.Item.IsActive;
        Write(content.textContent, message);
        Write(content.buttonsContent is [_, ..] texts ? texts : [new LocalizedText(OkKey)],
            content.warnsOfFirstButton ? warning : other);
        main.Item.Get<PriceTag>()?.IsOn = content.isPurchase;
        OnContentChanged(content);
        StopRoutine(reading);
        if (IsHidden) choices.interactable = true;   // no window takes a click while it comes
        else reading = Stage.Current.Routines.Start(LetRead());
        Bring();
    }

    private IEnumerator LetRead()
    {
        choices.interactable = false;
        yield return Wait.RealSeconds(readingSeconds);
        choices.interactable = true;
    }

    // The queue of windows may drop a show in favour of later wishes; the question must be asked all the same.
    private void Bring()
    {
        if (IsThereOrDue && !IsRegisteredInHideQueue) return;
        Show(cancelled: () =>
        {
            if (asked is not null && IsInitialized && this.IsAlive() && !IsThereOrDue) Bring();
        });
    }

    private Question? TakeQuestion()
    {
        var question = asked;
        asked = null;
        return question;
    }

    private void AnswerByDefault(Question? question) =>
        Answer(question, question?.Content.buttonToPressWhenHiding ?? 0);

    private void Answer(Question? question, int button)
    {
        if (question is not null)
        {
            var isThere = button is >= 0 and < MostButtons;
            if (!isThere) Log.ErrorFormat("Button index '{0}' is out of bounds.", button);
            Guard.Each(question.Pressed, listener => listener(isThere ? button : -1));
            Guard.Each(ButtonPressed, listener => listener(button));
        }
        if (asked is null) AskNext();   // unless the answer itself has led to another question
    }

    private void Write(LocalizedText[] texts, Button first)
    {
        if (texts.Length > MostButtons)
            Log.ErrorFormat("A dialog has {0} buttons; '{1}' gets none.", MostButtons, texts[MostButtons].Value);
        buttons = texts.Length switch { 1 => [main], 2 => [first, main], _ => [first, middle, main] };
        foreach (var button in AllButtons)
            button.Item.IsActive = buttons.Contains(button);
        foreach (var (text, button) in texts.Zip(buttons))
            Write(text, button.Item.GetAll<Label>(alsoInactive: true).First());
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
