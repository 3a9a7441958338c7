using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// What a graphic looks like: the commands that it drew, and a finished picture of them at the size and angle in which
/// it stands on the screen. The picture then lies pixel on pixel, which costs next to nothing.
/// </summary>
internal sealed class Look : IDisposable
{
    private static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    private SKPicture? commands;
    private SKColorFilter? filter;
    private SKImage? finished;
    private Shape finishedShape;
    private SKPointI corner;

    /// <summary>Where something is drawn, in the graphic's own units.</summary>
    public SKRect Reach => commands?.CullRect ?? SKRect.Empty;

    /// <summary>The finished picture hides everything below it.</summary>
    public bool IsOpaque { get; private set; }

    /// <summary>Replaces the drawing commands, which makes the finished picture stale.</summary>
    public void Take(SKPicture newCommands, Material? material)
    {
        Dispose();
        (commands, filter) = (newCommands, material?.Filter);
    }

    public (SKImage Image, SKPoint Corner)? FinishedAt(SKMatrix matrix) => IsFinishedFor(Shape.Of(matrix))
        ? (finished!, new SKPoint(corner.X + matrix.TransX, corner.Y + matrix.TransY))
        : null;

    public bool IsFinishedFor(Shape shape) => finished is not null && finishedShape == shape;

    /// <summary>Whether the finished picture fits this shape without being stretched.</summary>
    public bool IsSharpFor(Shape shape) => finished is null || finishedShape == shape;

    /// <summary>The finished picture is good enough to be stretched for a while.</summary>
    public bool CanStretchTo(Shape shape) =>
        finished is not null && finishedShape.Size >= shape.Size * 0.95f && finishedShape.Size <= shape.Size * 2.5f;

    /// <summary>
    /// Lets go of the finished picture. Only the main thread may free one that is on a graphics card.
    /// </summary>
    public void Drop()
    {
        finished?.Dispose();
        (finished, IsOpaque) = (null, false);
    }

    /// <summary>Makes a finished picture, on any thread, once the last one was dropped.</summary>
    public void Finish(Shape shape)
    {
        finishedShape = shape;
        var matrix = shape.ToMatrix();
        var place = SKRectI.Ceiling(matrix.MapRect(Reach), outwards: true);
        if (place.Width <= 0 || place.Height <= 0) return;
        // A surface would leave much more garbage behind.
        using var bitmap = new SKBitmap(new SKImageInfo(place.Width, place.Height));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = filter is null ? null : new SKPaint { ColorFilter = filter })
        {
            canvas.Clear();
            canvas.Translate(-place.Left, -place.Top);
            canvas.DrawPicture(commands, matrix, paint);
        }
        using (var pixels = bitmap.PeekPixels())
            IsOpaque = pixels.ComputeIsOpaque();
        bitmap.SetImmutable();   // else the image would be a copy
        finished = SKImage.FromBitmap(bitmap);
        corner = place.Location;
    }

    /// <summary>Moves the finished picture to the graphics card.</summary>
    public void Upload(GRContext card)
    {
        if (finished is null || finished.IsTextureBacked) return;
        var uploaded = finished.ToTextureImage(card);
        finished.Dispose();
        finished = uploaded;
    }

    /// <summary>Draws on a canvas whose units are pixels; of the paint only the alpha counts.</summary>
    public void Paint(SKCanvas canvas, SKMatrix matrix, SKPaint paint, bool mayStretch)
    {
        var (shape, isSolid) = (Shape.Of(matrix), paint.Color.Alpha == 255);
        if (FinishedAt(matrix) is var (image, place))
        {
            canvas.DrawImage(image, place, IsWhole(place) ? exact : smooth, isSolid ? null : paint);
        }
        else if (mayStretch && CanStretchTo(shape) && finishedShape.ToMatrix().TryInvert(out var toUnits))
        {
            canvas.Save();
            canvas.Concat(matrix.PreConcat(toUnits));
            canvas.DrawImage(finished, corner.X, corner.Y, smooth, isSolid ? null : paint);
            canvas.Restore();
        }
        else if (commands is not null)
        {
            paint.ColorFilter = filter;
            canvas.DrawPicture(commands, matrix, isSolid && filter is null ? null : paint);
            paint.ColorFilter = null;
        }
    }

    private static bool IsWhole(SKPoint place) => place.X == MathF.Floor(place.X) && place.Y == MathF.Floor(place.Y);

    public void Dispose()
    {
        Drop();
        commands?.Dispose();
        commands = null;
    }
}
