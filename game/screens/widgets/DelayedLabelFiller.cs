using System.Collections;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Types a text into the label beside it. All letters have their places from the start.</summary>
public sealed class DelayedLabelFiller : FrameBehaviour
{
    private const int CharactersPerFrame = 3;
    private const string Unseen = "<color=#00000000>", UnseenEnd = "</color>";

    private Label? label;
    private string currentText = "";
    private int typed;
    private IEnumerator? waiting;

    public event Action? OnWritingBegan;
    public event Action? OnWritingEnded;

    /// <summary>A text is being typed, or will be as soon as it can be seen.</summary>
    public bool IsWriting { get; private set; }

    private Label Label => label ??= Item.Get<Label>()
        ?? throw new InvalidOperationException($"'{Item.Name}' has no Label to type into.");

    // Joined letters change with those that follow.
    private static bool IsTypedAtOnce => Core.Locale.ActiveLanguage is { RightToLeft: true };

    public void SetText(string localeKey) => SetTextDirectly(Core.Locale.GetString(localeKey));

    /// <summary>Empties the label, and begins to type a translation after a delay.</summary>
    public void SetText(string localeKey, float delay)
    {
        Replace("");
        Show();
        StartRoutine(waiting = SetLater(localeKey, delay));
    }

    public void SetTextDirectly(string text)
    {
        Replace(text);
        IsWriting = true;
        Label.HasColorTags = true;
        Show();
        if (IsWorking) ReportBegin();
    }

    /// <summary>Shows the whole text at once.</summary>
    public void StopWriting()
    {
        if (!IsWriting) return;
        (typed, IsWriting) = (currentText.Length, false);
        Show();
        Guard.Each(OnWritingEnded, hearer => hearer());
    }

    protected override void OnFrame()
    {
        if (!IsWriting) return;
        typed += CharactersPerFrame;
        if (typed >= currentText.Length || IsTypedAtOnce) StopWriting();
        else Show();
    }

    // It may have got its text before it could be seen.
    protected override void OnActivated()
    {
        if (IsWriting) ReportBegin();
    }

    protected override void OnDeactivated() => StopWriting();

    private void Replace(string text)
    {
        if (waiting is not null) StopRoutine(waiting);
        StopWriting();
        (currentText, typed) = (text, 0);
    }

    private void ReportBegin() => Guard.Each(OnWritingBegan, hearer => hearer());

    private IEnumerator SetLater(string localeKey, float delay)
    {
        yield return Wait.Seconds(delay);
        waiting = null;   // it would stop itself
        SetText(localeKey);
    }

    private void Show() => Label.Text = typed >= currentText.Length
        ? currentText : $"{currentText[..typed]}{Unseen}{currentText[typed..]}{UnseenEnd}";
}
