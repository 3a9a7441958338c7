using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A loop of rope along the edge of its item's rectangle.</summary>
public sealed class RopeFrame : Rope
{
    public RopeFrame() => (isClosed, Pitch) = (true, 0.8f);

    /// <summary>Rounds the corners.</summary>
    public float Radius { get; set => Change(ref field, value); }

    protected override SKPath Path(Painter painter)
    {
        var path = painter.NewPath();
        path.AddRoundRect(painter.Rect, Radius, Radius);
        return path.Detach();
    }
}
