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
            if (color == value) return;
            color = value;
            MarkChanged();
        }
    }

    /// <summary>A named way of drawing with inputs of its own; none draws plainly.</summary>
    public Material? Material
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>
    /// Draws with the item's rectangle as the place; y points down, as in every picture. It may reach beyond the
    /// rectangle. What it draws is kept until <see cref="MarkChanged"/> or another size.
    /// </summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>What was kept of the drawing is stale.</summary>
    protected void MarkChanged() => Stage.Current.Drawing.Touch(this);

    protected override void OnActivated() => MarkChanged();

    protected override void OnDeactivated() => MarkChanged();
}
