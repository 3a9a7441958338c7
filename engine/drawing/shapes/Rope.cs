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
        using var pen = Painter.Pen(Width(painter), painter.Tinted(Core));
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
        using var measure = new SKPathMeasure(path);
        var thickness = pen.StrokeWidth;
        var length = measure.Length;
        if (length <= 0) return;
        var pitch = Math.Max(thickness * Pitch, length / MostStrands);
        // A closed rope needs whole groups of three, or two tracers would meet.
        var count = isClosed ? 3 * (int)MathF.Round(length / (pitch * 3))
            : Math.Max(1, (int)MathF.Round(length / pitch));
        using SKPathBuilder strands = new(), tracers = new();
        for (var i = 0; i < count; i++)
        {
            if (!measure.GetPositionAndTangent((i + 0.5f) * length / count, out var middle, out var along)) continue;
            var (sin, cos) = MathF.SinCos(MathF.Atan2(along.Y, along.X) + 1.05f);
            var half = new SKPoint(cos * thickness * 0.3f, sin * thickness * 0.3f);
            var group = i % 3 == 0 ? tracers : strands;
            group.MoveTo(middle - half);
            group.LineTo(middle + half);
        }
        pen.StrokeWidth = thickness * 0.46f;
        DrawAll(painter, strands, pen, Strand);
        DrawAll(painter, tracers, pen, Tracer);
    }

    private static void DrawAll(Painter painter, SKPathBuilder strands, SKPaint pen, Color color)
    {
        using var path = strands.Detach();
        pen.Color = painter.Tinted(color);
        painter.Canvas.DrawPath(path, pen);
    }
}
