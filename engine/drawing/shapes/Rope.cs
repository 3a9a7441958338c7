using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A laid rope through points: a dark core and light strands across it, every third one a tracer.</summary>
public class Rope : Line
{
    // Far more than the longest rope shows; a very thin one would have millions.
    private const float MostStrands = 3000;

    public Color Core { get; set => Change(ref field, value); } = Paints.RopeCore;

    public Color Strand { get; set => Change(ref field, value); } = Paints.RopeStrand;

    public Color Tracer { get; set => Change(ref field, value); } = Paints.RopeTracer;

    /// <summary>How far below the rope its shadow lies.</summary>
    public float ShadowDrop { get; set => Change(ref field, value); }

    /// <summary>From one strand to the next, as a share of the thickness.</summary>
    public float Pitch { get; set => Change(ref field, value); } = 0.78f;

    /// <summary>Dyes the rope in the colour of one side.</summary>
    public void Dye(Color side) => (Core, Strand, Tracer) = (Color.Mix(side, Paints.InkDeep, 0.4f), side, Color.White);

    protected internal override void Draw(Painter painter)
    {
        if (Width(painter) <= 0) return;
        using var path = Path(painter);
        var pen = painter.Pen(Width(painter), painter.Tinted(Core));
        if (ShadowDrop != 0)
        {
            pen.Color = Paints.InkDeep.WithAlpha(0.2f).ToSkia();
            painter.Canvas.Translate(0, ShadowDrop);
            painter.Canvas.DrawPath(path, pen);
            painter.Canvas.Translate(0, -ShadowDrop);
        }
        pen.Color = painter.Tinted(Core);
        painter.Canvas.DrawPath(path, pen);
        DrawStrands(painter, path, pen);
    }

    private void DrawStrands(Painter painter, SKPath path, SKPaint pen)
    {
        var measure = painter.Measure(path);
        var thickness = pen.StrokeWidth;
        var length = measure.Length;
        if (length <= 0) return;
        var pitch = Math.Max(thickness * Pitch, length / MostStrands);
        // A closed rope needs whole groups of three, or two tracers would meet.
        var count = isClosed ? 3 * (int)MathF.Round(length / (pitch * 3))
            : Math.Max(1, (int)MathF.Round(length / pitch));
        var (strand, tracer) = (painter.Tinted(Strand), painter.Tinted(Tracer));
        pen.StrokeWidth = thickness * 0.46f;
        for (var i = 0; i < count; i++)
        {
            if (!measure.GetPositionAndTangent((i + 0.5f) * length / count, out var middle, out var along)) continue;
            var (sin, cos) = MathF.SinCos(MathF.Atan2(along.Y, along.X) + 1.05f);
            var half = new SKPoint(cos * thickness * 0.3f, sin * thickness * 0.3f);
            pen.Color = i % 3 == 0 ? tracer : strand;
            painter.Canvas.DrawLine(middle - half, middle + half, pen);
        }
    }
}
