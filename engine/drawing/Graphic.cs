using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A component that draws something into its item's rectangle.</summary>
public abstract class Graphic : FrameBehaviour
{
    /// <summary>Whether the pointer can hit it. Decoration leaves this off.</summary>
    public bool catchesTouches;

    private Color color = Color.White;

    /// <summary>Tints what is drawn.</summary>
    public Color Color
    {
        get => color;
        set
        {
            // Its alpha is applied to the finished picture.
            var isNewTint = color.WithAlpha(1) != value.WithAlpha(1);
            color = value;
            if (isNewTint) MarkChanged();
        }
    }

    /// <summary>Fades it without touching its colour.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>A named way of drawing with inputs of its own; none draws plainly.</summary>
    public Material? Material { get; set; }

    /// <summary>
    /// Whether the graphic looks different in every frame, so that no finished picture is worth keeping.
    /// </summary>
    internal virtual bool ChangesAlways => false;

    /// <summary>Whether it is drawn about as quickly as a picture is copied, while it stands upright.</summary>
    internal virtual bool IsQuick => false;

    /// <summary>Raised when what was kept of the drawing is stale.</summary>
    internal int LookVersion { get; private set; }

    internal Drawn? Drawn { get; set; }

    /// <summary>Gets ready to be drawn this large. True when the kept drawing is too coarse for that.</summary>
    internal virtual bool Sharpen(SKSize size, float pixelsPerUnit) => false;

    /// <summary>Gives away a finished picture of the whole screen, when it has a new one; that is not drawn.</summary>
    internal virtual SKImage? HandOver() => null;

    /// <summary>
    /// Draws with the item's rectangle as the place; y points down, as in every picture. It may reach beyond the
    /// rectangle. What it draws is kept until <see cref="MarkChanged"/> or another size.
    /// </summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>
    /// Converts from the item's units, counted up from its pivot, to the painter's, counted down from the corner.
    /// </summary>
    protected SKPoint ToPaper(Vector2 point)
    {
        var rect = Placement.Rect;
        return new SKPoint(point.X - rect.Min.X, rect.Max.Y - point.Y);
    }

    /// <summary>Marks the kept drawing as stale, so that the graphic draws again.</summary>
    protected void MarkChanged() => LookVersion++;

    /// <summary>Sets what a drawing depends on: <c>set => Change(ref field, value)</c>.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkChanged();
    }

    protected override void OnActivated() => Stage.Current.Drawing.TouchTree();
}
