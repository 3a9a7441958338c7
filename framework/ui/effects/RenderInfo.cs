namespace Trelvane.Effects.Internal;

/// <summary>Reaches the look of an item, whatever it is that shows it.</summary>
public abstract class RenderInfo
{
    public abstract Color Color { get; set; }
    public abstract float Alpha { get; set; }

    /// <summary>The item's material; without one it is drawn plainly.</summary>
    public abstract Material? Material { get; }

    /// <summary>The render info of an item; null for one that shows nothing.</summary>
    public static RenderInfo? Of(SceneItem item)
    {
        if (item.Get<CanvasGroup>() is { } group) return new CanvasGroupRenderInfo(group);
        return item.Get<Graphic>() is { } graphic ? new GraphicRenderInfo(graphic) : null;
    }

    public abstract void Enable();

    public abstract void Disable();
}

/// <summary>An item that is seen together with all below it: it can fade, and that is all.</summary>
public sealed class CanvasGroupRenderInfo(CanvasGroup group) : RenderInfo
{
    public override Color Color
    {
        get => Color.White;
        set => Log.ErrorFormat("Can't set color {0} for Canvas Group", value);
    }

    public override float Alpha
    {
        get => group.Alpha;
        set => group.Alpha = value;
    }

    public override Material? Material
    {
        get
        {
            Log.Error("Canvas Group does not support material sharing!");
            return null;
        }
    }

    public override void Enable() => Log.Warning("Could not enable renderer of CanvasGroup");

    public override void Disable() => Log.Warning("Could not disable renderer of CanvasGroup");
}

public sealed class GraphicRenderInfo(Graphic graphic) : RenderInfo
{
    public override Color Color
    {
        get => graphic.Color;
        set => graphic.Color = value;
    }

    public override float Alpha
    {
        get => graphic.Color.a;
        set => graphic.Color = graphic.Color.WithAlpha(value);
    }

    public override Material? Material => graphic.Material;

    public override void Enable() => graphic.IsOn = true;

    public override void Disable() => graphic.IsOn = false;
}
