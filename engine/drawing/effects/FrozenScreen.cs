using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>All that was below when this became active, blurred and dimmed: what lies behind a dialog.</summary>
public class FrozenScreen : Graphic
{
    // The blur leaves no more than so many pixels can show, and its time grows with their number.
    private const int BlurredWidth = 135;

    private SKImage? picture;
    private SKRect aboveFoot;

    /// <summary>In canvas units.</summary>
    public float Blur { get; set => Change(ref field, value); } = 14;

    public Color Dim { get; set => Change(ref field, value); } = Paints.InkDeep.WithAlpha(0.55f);

    /// <summary>Whether the picture is still missing; it is taken at the first drawing.</summary>
    internal bool IsEmpty => picture is null;

    internal void Take(SKImage screen, GRContext? card)
    {
        picture = Blurring.Of(screen, Blur, card, shrink: Math.Max(1, screen.Width / BlurredWidth));
        if (picture.IsTextureBacked)   // finished pictures are made without the card
            using (var onCard = picture) picture = onCard.ToRasterImage(ensurePixelData: true);
        aboveFoot = new SKRect(0, 0, picture.Width, (float)picture.Height * Screen.Height / Screen.HeightWithFoot);
        MarkChanged();
    }

    protected override void OnDeactivated()
    {
        picture?.Dispose();
        picture = null;
    }

    protected internal override void Draw(Painter painter)
    {
        if (picture is null)
        {
            painter.Canvas.DrawRect(painter.Rect, painter.Paint(Dim.ToSkia()));
            return;
        }
        // Dimmed while it is small, it takes one pass over the screen instead of two.
        using var small = SKSurface.Create(picture.Info.WithAlphaType(SKAlphaType.Opaque));
        small.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, null);
        small.Canvas.DrawPaint(painter.Paint(Dim.ToSkia()));
        using var dimmed = small.Snapshot();
        painter.Canvas.DrawImage(dimmed, aboveFoot, painter.Rect, new SKSamplingOptions(SKFilterMode.Linear), null);
    }
}
