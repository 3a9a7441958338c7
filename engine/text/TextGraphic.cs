namespace Wordtug.Engine;

/// <summary>Where a text stands in its rectangle.</summary>
public enum TextAlign
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

/// <summary>Draws a text in the order in which its characters are given.</summary>
public class TextGraphic : Graphic
{
    public Font? font;

    /// <summary>Wraps at the rectangle's width; otherwise the text runs over it.</summary>
    public bool wraps;

    public float lineSpacing = 1;
    public float letterSpacing;

    /// <summary>The font's weight, from 100 to 900.</summary>
    public int weight = 500;

    public float outline;
    public Color outlineColor = Color.Black;

    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value) return;
            field = value;
            MarkChanged();
            Stage.Current.Layout.Request(this);
        }
    } = "";

    public float FontSize
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
            Stage.Current.Layout.Request(this);
        }
    } = 34;

    public TextAlign Align
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
        }
    } = TextAlign.Center;

    protected internal override void Draw(Painter painter) { }
}
