using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A loop of rope thrown around everything between two points, such as the letters of a word.</summary>
public class RopeLoop : Rope
{
    public RopeLoop() => (isClosed, Pitch) = (true, 0.8f);

    /// <summary>Counted from the item's pivot, y up.</summary>
    public Vector2 From { get; set => Change(ref field, value); }

    public Vector2 To { get; set => Change(ref field, value); }

    /// <summary>From the line between the points to the middle of the rope.</summary>
    public float HalfWidth { get; set => Change(ref field, value); } = 38.5f;

    protected override SKPath Path(Painter painter)
    {
        var (from, to) = (ToPaper(From), ToPaper(To));
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        var along = way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way);
        var side = new SKPoint(-along.Y * HalfWidth, along.X * HalfWidth);
        var path = painter.NewPath();
        path.MoveTo(from + side);
        path.LineTo(to + side);
        path.ArcTo(HalfWidth, HalfWidth, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise,
            to.X - side.X, to.Y - side.Y);
        path.LineTo(from - side);
        path.ArcTo(HalfWidth, HalfWidth, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, from.X + side.X,
            from.Y + side.Y);
        path.Close();
        return path.Detach();
    }
}
