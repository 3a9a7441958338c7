using System.Collections;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Types a text into the label beside it. All letters have their places from the start.</summary>
public sealed class DelayedLabelFiller : FrameBehaviour
{
    private const int CharactersPerFrame = 3;

    /// <summary>The colour of what is not typed yet.</summary>
    public Color hiddenColor;

    /// <summary>Seconds for a character. It is only kept: the typing counts frames.</summary>
    public float delayBetweenChars = 0.01f;

    private Label? label;
    private string currentText = "";
    private int typed;
    private Phase phase;
    private IEnumerator? waiting;

    public event Action? OnWritingBegan;
    public event Action? OnWritingEnded;

    private enum Phase { Idle, Pending, Writing }

    public bool IsWriting => phase == Phase.Writing;

    /// <summary>A text will be typed as soon as it can be seen.</summary>
    public bool IsPending => phase == Phase.Pending;

    private Label Label => label ??= Item.Get<Label>()
        ?? throw new InvalidOperationException($"'{Item.Name}' has no Label to type into.");

    // Joined letters change with those that follow.
    private static bool IsTypedAtOnce => Core.Locale.ActiveLanguage is { RightToLeft: true };

    public void SetText(string localeKey) => SetTextDirectly(Core.Locale.GetString(localeKey));

    /// <summary>Empties the label, and begins to type a translation after a delay.</summary>
    public void SetText(string localeKey, float delay)
    {
        Replace("");
        UpdateCurrentText(0);
        StartRoutine(waiting = SetLater(localeKey, delay));
    }

    public void SetTextDirectly(string text)
    {
        Replace(text);
        StartWriting();
    }

    /// <summary>Types the text from its first letter.</summary>
    public void StartWriting()
    {
        StopWriting();
        phase = Phase.Pending;
        Label.HasColorTags = true;
        UpdateCurrentText(0);
        if (IsWorking) Begin();
    }

    /// <summary>Ends the typing where it is, if there is any.</summary>
    public void StopWriting()
    {
        if (IsWriting) ClearAfterStopping();
    }

    /// <summary>Forgets the typing, and tells that it has ended.</summary>
    public void ClearAfterStopping()
    {
        phase = Phase.Idle;
        Guard.Each(OnWritingEnded, listener => listener());
    }

    /// <summary>Shows so many characters.</summary>
    public void UpdateCurrentText(int currentChar)
    {
        typed = currentChar;
        Label.Text = typed >= currentText.Length
            ? currentText : $"{currentText[..typed]}<color={hiddenColor}>{currentText[typed..]}</color>";
    }

    protected override void OnFrame()
    {
        if (!IsWriting) return;
        if (typed + CharactersPerFrame >= currentText.Length || IsTypedAtOnce) Complete();
        else UpdateCurrentText(typed + CharactersPerFrame);
    }

    // It may have got its text before it could be seen.
    protected override void OnActivated()
    {
        if (IsPending) Begin();
    }

    protected override void OnDeactivated() => Complete();

    private void Complete()
    {
        if (typed < currentText.Length) UpdateCurrentText(currentText.Length);
        StopWriting();
    }

    private void Replace(string text)
    {
        if (waiting is not null) StopRoutine(waiting);
        StopWriting();
        currentText = text;
    }

    private void Begin()
    {
        phase = Phase.Writing;
        Guard.Each(OnWritingBegan, listener => listener());
    }

    private IEnumerator SetLater(string localeKey, float delay)
    {
        yield return Wait.Seconds(delay);
        waiting = null;   // it would stop itself
        SetText(localeKey);
    }
}
