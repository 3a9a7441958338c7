using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A graphic as it stands on the screen.</summary>
internal sealed class Drawn(Graphic graphic)
{
    // A finished picture pays only for a look that lasts at least as many frames.
    private const int FramesToLast = 3;

    // The picture of what is quick to draw pays only for a look that lasts much longer.
    private const int FramesToLastIfQuick = 30;

    // What moves looks right at any quality; two frames after the end it must be sharp.
    private const int FramesToRest = 2;

    // Slower than this, in pixels a frame, jumps from pixel to pixel would be seen.
    private const float Slow = 2;

    // A change of alpha that is seen about as little as a move by one pixel.
    private const float FaintStep = 0.04f;

    // What only swells by this much for a moment is not worth reading a finer picture for.
    private const float Swelling = 1.3f;

    private readonly Look look = new();
    private State last;
    private CanvasGroup? group;
    private Mask? mask;
    private Holes holes;
    private SKSize size;
    private SKMatrix matrix;
    private SKPoint origin;
    private Shape shape;
    private int restsAt, lookSince = -FramesToLast, looks;
    private bool isOnPixels, isCut, isRestless;

    // Changes pile up while it cannot be seen, and are taken over when it can.
    private bool isLookStale = true;

    public Graphic Graphic => graphic;

    public Canvas Canvas { get; private set; } = null!;

    /// <summary>Its place in the drawing order; none when it has left.</summary>
    public int Order { get; private set; } = -1;

    /// <summary>The pixels that it covers; none while it cannot be seen.</summary>
    public SKRectI Bounds { get; private set; }

    /// <summary>Its opacity, with that of all groups above.</summary>
    public float Alpha => last.Alpha;

    /// <summary>The opacity of the groups above alone.</summary>
    public float GroupAlpha => group?.AlphaInTree ?? 1;

    /// <summary>The frame in which it last came into sight.</summary>
    public int CameAt { get; private set; }

    /// <summary>It waits in the <see cref="Wings"/> and is not painted.</summary>
    public bool IsWaiting { get; set; }

    /// <summary>Its finished picture is being made in the background.</summary>
    public bool IsOrdered => look.IsOrdered;

    /// <summary>The size of its whole picture, with what masks and the screen's edge hide.</summary>
    public long Pixels { get; private set; }

    /// <summary>Hides everything below its pixels.</summary>
    public bool IsOpaque => IsSolid && isOnPixels && Alpha >= 1;

    /// <summary>Hides the whole screen, as far as its alpha goes.</summary>
    public bool CoversScreen => IsSolid && Bounds.Contains(new SKRectI(0, 0, Screen.Width, Screen.Height));

    /// <summary>The finished picture and the pixel where its corner lies.</summary>
    public (SKImage Image, SKPoint Corner)? Finished => look.FinishedAt(matrix);

    private bool IsSolid =>
        look.IsOpaque && look.IsFinishedFor(shape) && last.Mask is null && holes.IsEmpty && !IsWaiting;

    /// <summary>Takes a place in the drawing order. False when it was overtaken by what used to lie below it.</summary>
    public bool Join(int order, int highestBefore, Canvas canvas, CanvasGroup? group, Mask? mask)
    {
        var keepsPlace = Order < 0 || Order > highestBefore;
        (Order, Canvas, this.group, this.mask) = (order, canvas, group, mask);
        return keepsPlace;
    }

    /// <summary>Takes the graphic out of the drawing order and frees what was kept for it.</summary>
    public void Leave()
    {
        look.Dispose();
        (Order, Bounds, last, isLookStale, IsWaiting) = (-1, SKRectI.Empty, default, true, false);
    }

    /// <summary>Takes over what changed since the last frame, and adds the pixels that show it.</summary>
    public void Follow(int frame, Painter painter, Damage damage)
    {
        if (look.TryCollect()) damage.Add(Bounds);
        mask?.Follow(Canvas.View);
        var alpha = !graphic.IsOn ? 0
            : Math.Clamp(graphic.Color.a, 0, 1) * Math.Clamp(graphic.Alpha, 0, 1) * GroupAlpha;
        var now = new State(Canvas.View, graphic.Placement.Version, graphic.LookVersion, graphic.Material,
            graphic.Material?.Version ?? 0, mask, mask?.Version ?? 0, alpha);
        var hasSettled = frame == restsAt;
        if (now == last && !hasSettled) return;
        isLookStale |= now.Look != last.Look || now.Material?.Filter != last.Material?.Filter;
        var before = (Bounds, matrix, looks);
        Bounds = alpha > 0 ? TakeOver(now, frame, painter) : SKRectI.Empty;
        if (before.Bounds.IsEmpty && !Bounds.IsEmpty) CameAt = frame;
        var hasMoved = before != (Bounds, matrix, looks);
        var isNew = now with { Place = last.Place, Inputs = last.Inputs, Alpha = last.Alpha } != last
            || before.looks != looks || (hasSettled && !look.IsSharpFor(shape));
        if (isNew || hasMoved || alpha != last.Alpha)
        {
            var drift = isNew ? Damage.Sudden
                : MathF.Max(WayFrom(before.matrix), MathF.Abs(alpha - last.Alpha) / FaintStep);
            damage.Add(before.Bounds, drift);
            damage.Add(Bounds, drift);
        }
        last = now;
        TakeHoles(damage);
    }

    /// <summary>Whether a finished picture is missing and worth making.</summary>
    public bool WantsFinish(int frame)
    {
        if (graphic.ChangesAlways || look.IsOrdered || look.IsFinishedFor(shape)) return false;
        if (Pixels > 2L * Screen.Width * Screen.Height) return false;
        if (isRestless && frame - lookSince < FramesToLast) return false;
        var standsUpright = frame >= restsAt && shape is { SkewX: 0, SkewY: 0 };
        if (graphic.IsQuick && looks > 1 && (standsUpright || frame - lookSince < FramesToLastIfQuick)) return false;
        return frame >= restsAt || !look.CanStretchTo(shape);
    }

    /// <summary>Keeps the old finished picture for one more frame, if it can be stretched.</summary>
    public bool TryPutOff(int frame)
    {
        if (!look.CanStretchTo(shape)) return false;
        restsAt = frame + 1;
        return true;
    }

    public void BeginFinish(int frame) => look.BeginFinish(WantedShape(frame));

    /// <summary>Makes the finished picture; several graphics can do so side by side.</summary>
    public void Finish() => look.Finish();

    /// <summary>Has the finished picture made in the background, and is painted without it until then.</summary>
    public void FinishLater(int frame, TaskScheduler printer) => look.Order(WantedShape(frame), printer);

    public void Upload(GRContext card) => look.Upload(card);

    public void Paint(SKCanvas canvas, SKPaint paint, int frame)
    {
        if (IsWaiting) return;
        if (isCut)
        {
            canvas.Save();
            mask!.Cut(canvas);
        }
        paint.ColorF = new SKColorF(0, 0, 0, last.Alpha);
        var mayStretch = frame < restsAt;
        if (holes.IsEmpty) look.Paint(canvas, matrix, paint, mayStretch);
        else holes.PaintAround(canvas, look, matrix, paint, mayStretch);
        if (isCut) canvas.Restore();
    }

    // While it grows or turns, one upright picture serves all the way.
    private Shape WantedShape(int frame) =>
        frame >= restsAt ? shape : Shape.Upright(MathF.Max(shape.Size, Canvas.PixelsPerUnit));

    /// <summary>How far its corners have moved, in pixels along either axis.</summary>
    private float WayFrom(SKMatrix old)
    {
        var change = new SKMatrix(matrix.ScaleX - old.ScaleX, matrix.SkewX - old.SkewX, matrix.TransX - old.TransX,
            matrix.SkewY - old.SkewY, matrix.ScaleY - old.ScaleY, matrix.TransY - old.TransY, 0, 0, 1);
        var ways = change.MapRect(look.Reach);
        return MathF.Max(MathF.Max(-ways.Left, ways.Right), MathF.Max(-ways.Top, ways.Bottom));
    }

    // Where holes come and go, the rest of what dims the screen stays as it is.
    private void TakeHoles(Damage damage)
    {
        var newHoles = Holes.Of(last.Material);
        if (newHoles == holes) return;
        holes.Touch(damage);
        newHoles.Touch(damage);
        holes = newHoles;
    }

    private SKRectI TakeOver(State now, int frame, Painter painter)
    {
        var isFirst = last.View == default;
        var area = graphic.Placement.Size;
        var newSize = new SKSize(area.X, area.Y);
        var to = now.View.ToPixels(graphic.Placement);
        isLookStale |= graphic.Sharpen(newSize, SharpnessFor(Shape.Of(to), isFirst));
        if (isLookStale || newSize != size)
        {
            (size, isLookStale) = (newSize, false);
            look.Take(painter.Record(graphic, size, Canvas.PixelsPerUnit), graphic.Material);
            looks++;
            isRestless = frame - lookSince < FramesToLast;
            lookSince = frame;
        }
        Move(to, frame, isFirst);
        if (graphic.HandOver() is { } picture) look.Keep(new Print(picture, shape, SKPointI.Empty, IsOpaque: true));
        var place = SKRectI.Ceiling(matrix.MapRect(look.Reach), outwards: true);
        Pixels = (long)place.Width * place.Height;
        isCut = mask is not null && !mask.Covers(place);
        if (mask is not null) place = SKRectI.Intersect(place, mask.Bounds);
        // What draws nothing has a place too, and would be painted with all that lies around it.
        return place.Width > 0 && place.Height > 0 ? place : SKRectI.Empty;
    }

    private float SharpnessFor(Shape next, bool isFirst) =>
        MathF.Max(Canvas.PixelsPerUnit, isFirst || next == shape ? next.Size : next.Size / Swelling);

    // What comes in small and faint is about to grow: a picture of its first size would serve for one frame only.
    private bool PopsUp(Shape first) => GroupAlpha < 1 && first.Size < Canvas.PixelsPerUnit;

    private void Move(SKMatrix to, int frame, bool isFirst)
    {
        var way = MathF.Max(MathF.Abs(to.TransX - origin.X), MathF.Abs(to.TransY - origin.Y));
        if (isFirst ? PopsUp(Shape.Of(to)) : way > 0 || Shape.Of(to) != shape) restsAt = frame + FramesToRest;
        origin = new SKPoint(to.TransX, to.TransY);
        shape = Shape.Of(to);
        // Pixel on pixel: sharp, and the cheapest way to draw.
        isOnPixels = frame >= restsAt || way > Slow;
        if (isOnPixels) (to.TransX, to.TransY) = (OnPixel(to.TransX), OnPixel(to.TransY));
        matrix = to;
    }

    // From 0.4 on it is the next pixel to the right or below. Sizes are rounded too, and what ends at the screen's edge
    // must not end a pixel before it; so of two neighbours the upper one needs to reach some units below the other.
    private static float OnPixel(float place) => MathF.Floor(place + 0.6f);

    /// <summary>All that can change between two frames while the tree stays as it is.</summary>
    private readonly record struct State(
        View View, int Place, int Look, Material? Material, int Inputs, Mask? Mask, int Opening, float Alpha);
}
