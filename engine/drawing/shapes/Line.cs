using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A line of even thickness through points, with round ends and corners. Two points make a capsule.</summary>
public class Line : Graphic
{
    /// <summary>
    /// Counted from the item's pivot, y up; call <see cref="Redraw"/> after a change. Without points the line runs
    /// through the middle of the rectangle, along its longer side.
    /// </summary>
    public List<Vector2> points = [];

    /// <summary>Joins the last point with the first.</summary>
    public bool isClosed;

    /// <summary>Bends softly through the points instead of breaking at them.</summary>
    public bool isSmooth;

    /// <summary>The line's thickness; 0 takes the rectangle's shorter side.</summary>
    public float Thickness { get; set => Change(ref field, value); }

    public void Redraw() => MarkChanged();

    protected internal override void Draw(Painter painter)
    {
        var pen = painter.Pen(Width(painter), painter.Tint);
        if (points.Count == 2)   // it follows a drag, and a path for each frame would be garbage
        {
            painter.Canvas.DrawLine(Point(0), Point(1), pen);
            return;
        }
        using var path = Path(painter);
        painter.Canvas.DrawPath(path, pen);
    }

    protected float Width(Painter painter) =>
        Thickness > 0 ? Thickness : Math.Min(painter.Size.Width, painter.Size.Height);

    protected virtual SKPath Path(Painter painter)
    {
        var path = painter.NewPath();
        if (points.Count == 0)
        {
            var (rect, isWide) = (painter.Rect, painter.Size.Width >= painter.Size.Height);
            path.MoveTo(isWide ? rect.Left : rect.MidX, isWide ? rect.MidY : rect.Top);
            path.LineTo(isWide ? rect.Right : rect.MidX, isWide ? rect.MidY : rect.Bottom);
            return path.Detach();
        }
        path.MoveTo(Point(0));
        var last = isClosed ? points.Count : points.Count - 1;
        for (var i = 0; i < last; i++)
            if (isSmooth) path.CubicTo(Bend(i, 1), Bend(i + 1, -1), Point(i + 1));
            else path.LineTo(Point(i + 1));
        if (isClosed) path.Close();
        return path.Detach();
    }

    private SKPoint Point(int index)
    {
        var count = points.Count;
        return ToPaper(points[isClosed ? (index + count) % count : Math.Clamp(index, 0, count - 1)]);
    }

    // A sixth of the way between its neighbours lets the curve leave a point in the direction in which it came.
    private SKPoint Bend(int at, int direction)
    {
        var (before, here, after) = (Point(at - 1), Point(at), Point(at + 1));
        return new SKPoint(here.X + direction * (after.X - before.X) / 6,
            here.Y + direction * (after.Y - before.Y) / 6);
    }
}
