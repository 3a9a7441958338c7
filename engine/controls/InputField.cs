using System.Collections;
using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Takes a line of text from the keyboard while it is selected.</summary>
public class InputField : Control, ITextTyped, IKeyPress
{
    private const float BlinkSeconds = 0.5f;

    /// <summary>Shows the text; it stands at the left of its parent.</summary>
    public TextGraphic label = null!;

    /// <summary>Seen while there is no text.</summary>
    public SceneItem? placeholder;

    public SceneItem? caret, selection;

    /// <summary>The most characters that can be typed; 0 sets no limit.</summary>
    public int maximumLength;

    private readonly LineEditor editor = new();
    private Routine? blinking;

    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Entered;

    /// <summary>The field's text; setting it raises no event.</summary>
    public string Text
    {
        get => editor.Text;
        set
        {
            editor.Begin(value);
            Show();
        }
    }

    private static bool Selects => Stage.Current.Input.IsHeld(Key.Shift);

    private bool IsEdited => Stage.Current.Input.Selected == Item;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button != 0 || !IsInteractable) return;
        editor.MoveTo(PlaceAt(pointer.PositionIn(label.Placement).X - label.Placement.Rect.Min.X), Selects);
        Show();
    }

    public override void OnSelected(bool isSelected)
    {
        base.OnSelected(isSelected);
        blinking?.Stop();
        blinking = isSelected ? StartRoutine(Blink()) : null;
        Show();
    }

    public void OnTextTyped(string text)
    {
        if (IsInteractable) Edit(() => editor.Type(text, maximumLength > 0 ? maximumLength : int.MaxValue));
    }

    public void OnKeyPress(KeyPress press)
    {
        // Letters are being typed: they are no shortcuts now.
        press.IsUsed = press.Key is not (Key.Escape or Key.Tab);
        if (!IsInteractable) return;
        switch (press.Key)
        {
            case Key.Backspace or Key.Delete:
                Edit(() => editor.Erase(press.Key == Key.Delete));
                break;
            case Key.Left or Key.Right:
                Edit(() => editor.Step(press.Key == Key.Left ? -1 : 1, Selects));
                break;
            case Key.Home or Key.End:
                Edit(() => editor.MoveTo(press.Key == Key.Home ? 0 : Text.Length, Selects));
                break;
            case Key.A when Stage.Current.Input.IsHeld(Key.Control):
                editor.MoveTo(0, selects: false);
                Edit(() => editor.MoveTo(Text.Length, selects: true));
                break;
            case Key.Enter:
                Stage.Current.Input.Selected = null;
                Guard.Each(Entered, listener => listener(Text));
                break;
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Show();
    }

    protected override void OnStarted()
    {
        label.Mirrors = false;   // the caret is counted from the left
        Show();
    }

    private void Edit(Action change)
    {
        var before = Text;
        change();
        Show();
        if (Text != before) Guard.Each(Changed, listener => listener(Text));
    }

    private void Show()
    {
        if (!HasStarted) return;
        label.Text = Text;
        if (placeholder is not null) placeholder.IsActive = Text.Length == 0;
        var (from, to) = editor.Selection;
        var (start, end) = (WidthOf(from), WidthOf(to));
        Stretch(selection, start, end - start, IsEdited && from != to);
        Stretch(caret, WidthOf(editor.Caret), null, IsEdited);
    }

    private static void Stretch(SceneItem? mark, float start, float? width, bool isSeen)
    {
        if (mark is null) return;
        mark.IsActive = isSeen;
        mark.Placement.AnchoredPosition = mark.Placement.AnchoredPosition with { X = start };
        if (width is { } length) mark.Placement.Size = new Vector2(length, mark.Placement.Size.Y);
    }

    private IEnumerator Blink()
    {
        while (caret.IsAlive())
        {
            yield return Wait.RealSeconds(BlinkSeconds);
            caret.IsActive = !caret.IsActive;
        }
    }

    private int PlaceAt(float x)
    {
        var place = 0;
        while (place < Text.Length && (WidthOf(place) + WidthOf(place + 1)) / 2 < x) place++;
        return place;
    }

    private float WidthOf(int characters)
    {
        var width = 0f;
        foreach (var character in Text.AsSpan(0, characters))
            width += label.Style.Advance(character);
        return width;
    }
}
