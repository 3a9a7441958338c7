using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The planks of a quay, with a joint and its nails in each row.</summary>
public class Planks : Graphic
{
    /// <summary>Where each row is joined, from the left; rows beyond the last begin anew.</summary>
    public float[] joints = [270, 812, 268];

    public Color Wood { get; set => Change(ref field, value); } = Color.White;

    public Color Seam { get; set => Change(ref field, value); } = new(0.604f, 0.353f, 0.078f, 0.2f);

    public Color Nail { get; set => Change(ref field, value); } = new(0.51f, 0.29f, 0.055f, 0.35f);

    /// <summary>A plank with the seam below it.</summary>
    public float RowHeight { get; set => Change(ref field, value); } = 92;

    protected internal override void Draw(Painter painter)
    {
        const float SeamWidth = 6, NailSize = 9;
        using var paint = new SKPaint { Color = painter.Tinted(Wood) };
        painter.Canvas.DrawRect(painter.Rect, paint);   // on whole pixels, like a plate with straight edges
        paint.IsAntialias = true;
        painter.Canvas.ClipRect(painter.Rect);
        for (var row = 0; row * RowHeight < painter.Size.Height; row++)
        {
            var (top, joint) = (row * RowHeight, joints.Length == 0 ? -100 : joints[row % joints.Length]);
            paint.Color = painter.Tinted(Seam);
            painter.Canvas.DrawRect(0, top + RowHeight - SeamWidth, painter.Size.Width, SeamWidth, paint);
            painter.Canvas.DrawRect(joint, top, SeamWidth, RowHeight - SeamWidth, paint);
            paint.Color = painter.Tinted(Nail);
            painter.Canvas.DrawCircle(joint - 11.5f, top + 24.5f, NailSize / 2, paint);
            painter.Canvas.DrawCircle(joint + 17.5f, top + 24.5f, NailSize / 2, paint);
        }
    }
}
