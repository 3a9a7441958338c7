using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Where a text stands in its rectangle.</summary>
public enum TextAlign
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

/// <summary>
/// Draws a text in the order in which its characters are given; <see cref="Bidi"/> brings right-to-left texts into it.
/// </summary>
public class TextGraphic : Graphic, ILayoutElement, ISided
{
    private TextStyle? style;
    private TextBlock? block;

    public virtual string Text { get; set => Reset(ref field, value ?? ""); } = "";

    /// <summary>The default font where none is set.</summary>
    public Font? Font { get; set => Reset(ref field, value); }

    public float FontSize { get; set => Reset(ref field, value); } = 34;

    /// <summary>From 100 to 900.</summary>
    public int Weight { get; set => Reset(ref field, value); } = 500;

    /// <summary>Added between characters, but never between joined letters.</summary>
    public float LetterSpacing { get; set => Reset(ref field, value); }

    /// <summary>The distance of lines, as a share of the font's own.</summary>
    public float LineSpacing { get; set => Reset(ref field, value); } = 1;

    /// <summary>All digits take the same room, so that a running number does not tremble.</summary>
    public bool HasEvenDigits { get; set => Reset(ref field, value); }

    /// <summary>Breaks lines between words at the rectangle's width; otherwise they run over it.</summary>
    public bool Wraps { get; set => Reset(ref field, value); }

    /// <summary>Reads <c>&lt;color=#RRGGBB&gt;</c> and <c>&lt;/color&gt;</c> instead of showing them.</summary>
    public bool HasColorTags { get; set => Reset(ref field, value); }

    public TextAlign Align { get; set => Change(ref field, value); } = TextAlign.Center;

    /// <summary>Left and right change places in languages that are read from the right.</summary>
    public bool Mirrors { get; set => Change(ref field, value); } = true;

    /// <summary>How far a rim reaches beyond the letters; 0 for none.</summary>
    public float Outline { get; set => Change(ref field, value); }

    public Color OutlineColor { get; set => Change(ref field, value); } = Color.Black;

    /// <summary>All that decides about sizes; measuring with it agrees with what is drawn.</summary>
    public TextStyle Style => style ??= new TextStyle(Font ?? Font.Default, FontSize, Weight)
    {
        LetterSpacing = LetterSpacing,
        LineSpacing = LineSpacing,
        HasEvenDigits = HasEvenDigits,
    };

    /// <summary>The width of the longest line, not wrapped.</summary>
    public virtual float PreferredWidth => Block(float.PositiveInfinity).Size.Width;

    /// <summary>The height of all lines at the rectangle's width.</summary>
    public virtual float PreferredHeight => Block(Placement.Size.X).Size.Height;

    /// <summary>The text as it stands in its rectangle, and the side that it keeps to in this language.</summary>
    internal (TextBlock Block, TextAlign Align) Setting => (
        Arrange(new SKSize(Placement.Size.X, Placement.Size.Y)),
        Mirrors && Stage.Current.Layout.IsMirrored ? Align + 2 - (int)Align % 3 * 2 : Align);

    internal override bool IsQuick => Text.Length == 1 && Outline == 0;

    protected internal override void Draw(Painter painter)
    {
        var (text, align) = Setting;
        if (Outline > 0)
            text.DrawOutline(painter.Canvas, painter.Rect, align, painter.Pen(2 * Outline, OutlineColor.ToSkia()));
        text.Draw(painter.Canvas, painter.Rect, align, painter.Paint(painter.Tint));
    }

    /// <summary>The text as it stands in a room.</summary>
    protected virtual TextBlock Arrange(SKSize room) => Block(room.Width);

    /// <summary>Drops the measured sizes after a change that affects them.</summary>
    protected virtual void ForgetSizes()
    {
        (style, block) = (null, null);
        Stage.Current.Layout.Request(this);
    }

    /// <summary>Swaps left and right after the language's direction has changed.</summary>
    public void ChangeSides() => MarkChanged();

    private TextBlock Block(float width)
    {
        if (!Wraps) width = float.PositiveInfinity;
        return block?.Width == width ? block : block = new TextBlock(Text, Style, width, HasColorTags);
    }

    // An equal value asks for nothing, so layouts that set texts come to rest.
    private void Reset<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        Change(ref field, value);
        ForgetSizes();
    }
}
