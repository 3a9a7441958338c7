namespace Wordtug.Screens;

/// <summary>Gives the graphic beside it the colours of the world, each time that it appears.</summary>
public sealed class WorldPaint : FrameBehaviour
{
    /// <summary>The colour of a text, a picture or a rope.</summary>
    public WorldShade? color;

    /// <summary>The colours of a plate; without one of its own the bottom is like the top.</summary>
    public WorldShade? top, bottom;

    /// <summary>The alpha of a plate.</summary>
    public float alpha = 1;

    /// <summary>Paints it now, for when the world changes while it is seen.</summary>
    public void Apply()
    {
        if (Item.Get<Plate>() is { } plate && top is not null)
            (plate.Top, plate.Bottom) = (top.Color.WithAlpha(alpha), (bottom ?? top).Color.WithAlpha(alpha));
        else if (color is not null && Item.Get<Rope>() is { } rope) rope.Dye(color.Color);
        else if (color is not null && Item.Get<Graphic>() is { } graphic) graphic.Color = color.Color.WithAlpha(alpha);
    }

    protected override void OnActivated() => Apply();
}
