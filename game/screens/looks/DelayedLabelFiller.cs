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

    public event Action? OnWritingBegan;
    public event Action? OnWritingEnded;

    /// <summary>A text is being typed, or will be as soon as it can be seen.</summary>
    public bool IsWriting { get; private set; }

    private Label Label => label ??= Item.Get<Label>()
        ?? throw new InvalidOperationException($"'{Item.Name}' has no Label to type into.");

    // Joined letters change with those that follow.
    private static bool IsTypedAtOnce => Core.Locale.ActiveLanguage is { RightToLeft: true };

    public void SetText(string localeKey) => SetTextDirectly(Core.Locale.GetString(localeKey));

    public void SetTextDirectly(string text)
    {
        StopWriting();
        (currentText, typed, IsWriting) = (text, 0, true);
        Label.HasColorTags = true;
        Show();
        Guard.Each(OnWritingBegan, hearer => hearer());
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

    protected override void OnDeactivated() => StopWriting();

    private void Show() => Label.Text = typed >= currentText.Length
        ? currentText : $"{currentText[..typed]}{Unseen}{currentText[typed..]}{UnseenEnd}";
}
