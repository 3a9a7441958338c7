/*
 * Draws the plate through its base class, then a dashed seam on top that runs parallel to the
 * edge. The constructor only presets the plate's colours and sizes.
 */
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A panel of sailcloth with a stitched hem.</summary>
public class SailPanel : Plate
{
    private static readonly SKSize dash = new(12, 8);

    public SailPanel()
    {
        (Top, Bottom, Radius) = (Paints.Sail, Paints.SailShade, 36);
        (LipHeight, Lip) = (8, Paints.InkDeep.WithAlpha(0.22f));
        (ShadowDrop, ShadowBlur, Shadow) = (20, 30, Paints.InkDeep.WithAlpha(0.16f));
    }

    public Color Stitching { get; set => Change(ref field, value); } = Paints.Stitching.WithAlpha(0.75f);

    /// <summary>How far the hem lies inside the edge.</summary>
    public float Hem { get; set => Change(ref field, value); } = 12;

    public float StitchWidth { get; set => Change(ref field, value); } = 4;

    protected internal override void Draw(Painter painter)
    {
        base.Draw(painter);
        // Skia strokes a width of 0 as a hairline, so no stitching needs an early return.
        if (StitchWidth <= 0) return;
        // Hem reaches to the thread's outer side: 12 + 4 / 2 puts the path 14 inside, with a
        // corner radius of 36 - 14 = 22.
        var inset = Hem + StitchWidth / 2;
        var seam = painter.NewPath();
        seam.AddRoundRect(new SKRoundRect(SKRect.Inflate(painter.Rect, -inset, -inset), Math.Max(0, Radius - inset)));
        using var path = seam.Detach();
        var measure = painter.Measure(path);
        // The last stitch must meet the first one.
        var step = dash.Width + dash.Height;
        // A seam of 1008 holds 50.4 steps of 20, rounded to 50, so dash and gap both grow by 1008
        // / 1000.
        var stretch = measure.Length / (MathF.Round(measure.Length / step) * step);
        using var dashes = SKPathEffect.CreateDash([dash.Width * stretch, dash.Height * stretch], 0);
        // Butt ends keep the stitches at their dash length, as other caps would reach into the
        // gaps.
        var thread = painter.Pen(StitchWidth, painter.Tinted(Stitching));
        (thread.PathEffect, thread.StrokeCap) = (dashes, SKStrokeCap.Butt);
        painter.Canvas.DrawPath(path, thread);
    }
}
