using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Walks over the canvases and draws what is visible.</summary>
internal sealed class DrawList
{
    private readonly Painter painter = new();

    public void Paint(Drawing drawing, SKCanvas surface)
    {
        painter.Canvas = surface;
        surface.ResetMatrix();
        surface.Clear(SKColors.Black);
        foreach (var canvas in drawing.Canvases)
        {
            if (!canvas.IsRoot) continue;
            painter.PixelsPerUnit = canvas.PixelsPerUnit;
            Paint(canvas.Item, View.Of(canvas.SeenBy), 1);
        }
    }

    private void Paint(SceneItem item, View view, float alpha)
    {
        if (!item.IsActiveInTree) return;
        var saved = painter.Canvas.Save();
        if (item.Get<CanvasGroup>() is { IsOn: true } group)
            alpha = (group.ignoresParents ? 1 : alpha) * Math.Clamp(group.Alpha, 0, 1);
        foreach (var component in item.Components)
            if (component is Graphic { IsOn: true } graphic) Paint(graphic, view, alpha);
        if (item.Get<Mask>() is { IsOn: true } mask) Clip(mask, view);
        foreach (var child in item.Children)
            Paint(child, view, alpha);
        painter.Canvas.RestoreToCount(saved);
    }

    private void Paint(Graphic graphic, View view, float alpha)
    {
        alpha *= Math.Clamp(graphic.Color.a, 0, 1);
        if (alpha <= 0) return;
        var size = graphic.Placement.Size;
        painter.Size = new SKSize(size.X, size.Y);
        painter.Tint = graphic.Color.WithAlpha(1).ToSkia();
        painter.Canvas.SetMatrix(view.ToPixels(graphic.Placement));
        if (alpha < 1) painter.Canvas.SaveLayer(new SKPaint { ColorF = new SKColorF(0, 0, 0, alpha) });
        graphic.Draw(painter);
        if (alpha < 1) painter.Canvas.Restore();
    }

    private void Clip(Mask mask, View view)
    {
        var size = mask.Placement.Size;
        painter.Canvas.SetMatrix(view.ToPixels(mask.Placement));
        painter.Canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, 0, size.X, size.Y), mask.radius), antialias: true);
    }
}
