using System.Threading.Tasks;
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
    private Sheet sheet;
    private PrintOrder? order;

    /// <summary>Where something is drawn, in the graphic's own units.</summary>
    public SKRect Reach => commands?.CullRect ?? SKRect.Empty;

    /// <summary>The finished picture hides everything below it.</summary>
    public bool IsOpaque { get; private set; }

    /// <summary>A finished picture is being made in the background.</summary>
    public bool IsOrdered => order is not null;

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
        finished is not null && finishedShape.Size >= shape.Size * 0.95f && finishedShape.Size <= shape.Size * 2.5f
        && finishedShape.Area >= shape.Area * 0.9f;

    /// <summary>Exchanges the finished picture for an empty sheet, on the main thread.</summary>
    public void BeginFinish(Shape shape)
    {
        Drop();
        sheet = Sheet.For(commands!, shape);
    }

    /// <summary>Makes the finished picture on that sheet, on any thread.</summary>
    public void Finish()
    {
        using (sheet) Keep(Print.Of(commands!, filter, sheet));
        sheet = default;
    }

    /// <summary>Has a finished picture made in the background; the last one serves until it is collected.</summary>
    public void Order(Shape shape, TaskScheduler printer) => order = new PrintOrder(commands!, filter, shape, printer);

    /// <summary>Takes over a finished picture.</summary>
    public void Keep(Print print) => (finished, finishedShape, corner, IsOpaque) = print;

    /// <summary>Takes the ordered picture if it is done.</summary>
    public bool TryCollect()
    {
        if (order?.Result is not { } print) return false;
        order = null;
        Drop();
        Keep(print);
        return print.Image is not null;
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
        else if ((mayStretch || IsOrdered) && CanStretchTo(shape) && finishedShape.ToMatrix().TryInvert(out var back))
        {
            canvas.Save();
            canvas.Concat(matrix.PreConcat(back));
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

    // Only the main thread may free a picture that is on a graphics card.
    private void Drop()
    {
        finished?.Dispose();
        (finished, IsOpaque) = (null, false);
    }

    private static bool IsWhole(SKPoint place) => place.X == MathF.Floor(place.X) && place.Y == MathF.Floor(place.Y);

    public void Dispose()
    {
        Drop();
        if (order is null) commands?.Dispose();
        else order.Cancel();
        (commands, order) = (null, null);
    }
}
