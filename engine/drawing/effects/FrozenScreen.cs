using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The screen as it was when this became active, blurred and dimmed: what lies behind a dialog.</summary>
public class FrozenScreen : Graphic
{
    private SKImage? picture;

    /// <summary>In canvas units.</summary>
    public float Blur { get; set => Change(ref field, value); } = 14;

    public Color Dim { get; set => Change(ref field, value); } = Paints.InkDeep.WithAlpha(0.55f);

    protected override void OnActivated()
    {
        base.OnActivated();
        picture?.Dispose();
        picture = Stage.Current.Drawing.TakeBlurred(Blur);
        MarkChanged();
    }

    protected override void OnDeactivated()
    {
        picture?.Dispose();
        picture = null;
    }

    protected internal override void Draw(Painter painter)
    {
        if (picture is not null)
            painter.Canvas.DrawImage(picture, painter.Rect, new SKSamplingOptions(SKFilterMode.Linear), null);
        using var paint = new SKPaint { Color = Dim.ToSkia() };
        painter.Canvas.DrawRect(painter.Rect, paint);
    }
}
