using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Draws all canvases, cameras in their order, to the screen at hand. What stands still is kept as finished pictures,
/// and only the parts of the screen where something changed are painted again.
/// </summary>
public sealed class Drawing
{
    // New pictures are finished up to this size in one frame, so that it is not late.
    private const int MostPixels = 400_000;

    private readonly List<Canvas> canvases = [];
    private readonly List<Camera> cameras = [];
    private readonly DrawingOrder order = new();
    private readonly Damage damage = new();
    private readonly Painter painter = new();
    private readonly SKPaint paint = new();
    private readonly List<Drawn> unfinished = [];
    private SKSurface? lastSurface;
    private bool isTreeChanged;
    private int frame;

    /// <summary>Takes the frames; without one nothing is drawn.</summary>
    public IDisplay? Display { get; set; }

    /// <summary>The working canvases in the order in which they are drawn; the last one is on top.</summary>
    public IReadOnlyList<Canvas> Canvases => SortedCanvases();

    /// <summary>The working cameras, the deepest first.</summary>
    public IReadOnlyList<Camera> Cameras => SortedCameras();

    /// <summary>The whole screen is painted anew in the next frame, as after a window was uncovered.</summary>
    public void Repaint() => damage.AddAll();

    public void Draw()
    {
        if (Display is null) return;
        frame++;
        Follow();
        if (damage.IsEmpty || Display.BeginFrame() is not { } surface) return;
        if (surface != lastSurface) damage.AddAll();
        lastSurface = surface;
        Finish();
        foreach (var part in damage.Parts)
            Paint(surface.Canvas, part);
        damage.Clear();
        Display.EndFrame();
    }

    /// <summary>All graphics in the order in which they are drawn, as of the last frame.</summary>
    internal IReadOnlyList<Drawn> Drawn => order.All;

    internal void Join(Canvas canvas) => canvases.Add(canvas);

    internal void Leave(Canvas canvas) => canvases.Remove(canvas);

    internal void Join(Camera camera) => cameras.Add(camera);

    internal void Leave(Camera camera) => cameras.Remove(camera);

    /// <summary>Something changed which items are drawn, or how they lie in each other.</summary>
    internal void TouchTree() => isTreeChanged = true;

    /// <summary>Lets canvases follow the screen and their cameras.</summary>
    internal void FitCanvases()
    {
        foreach (var canvas in canvases)
            canvas.Fit();
    }

    internal List<Camera> SortedCameras()
    {
        Sort(cameras, static (a, b) => a.depth < b.depth);
        return cameras;
    }

    private List<Canvas> SortedCanvases()
    {
        Sort(canvases, static (a, b) => a.ComesBefore(b));
        return canvases;
    }

    private void Follow()
    {
        if (order.Update(SortedCanvases(), isTreeChanged, damage)) isTreeChanged = false;
        foreach (var drawn in order.All)
            drawn.Follow(frame, painter, damage);
    }

    // Drawing shapes and texts is slow, so it is shared out over the processor's cores, and over several frames.
    private void Finish()
    {
        var pixels = 0;
        foreach (var drawn in order.All)
        {
            if (pixels > MostPixels || !damage.Touches(drawn.Bounds) || !drawn.WantsFinish(frame)) continue;
            pixels += drawn.Bounds.Width * drawn.Bounds.Height;
            unfinished.Add(drawn);
        }
        if (unfinished.Count == 0) return;
        if (unfinished.Count < 4) unfinished.ForEach(drawn => drawn.Finish(frame));
        else Parallel.ForEach(unfinished, drawn => drawn.Finish(frame));
        if (Display!.Card is { } card) unfinished.ForEach(drawn => drawn.Upload(card));
        unfinished.Clear();
    }

    private void Paint(SKCanvas canvas, SKRectI part)
    {
        canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(part);
        var first = order.FirstSeenIn(part);
        if (first < 0) canvas.Clear(SortedCameras() is [{ background: { } color }, ..] ? color.ToSkia() : SKColors.Black);
        for (var i = Math.Max(0, first); i < order.All.Count; i++)
            if (order.All[i] is var drawn && drawn.Bounds.IntersectsWith(part)) drawn.Paint(canvas, paint, frame);
        canvas.Restore();
    }

    // Few and nearly always in order, and equals must keep their order: a plain insertion sort without garbage.
    private static void Sort<T>(List<T> list, Func<T, T, bool> comesBefore)
    {
        for (var i = 1; i < list.Count; i++)
            for (var j = i; j > 0 && comesBefore(list[j], list[j - 1]); j--)
                (list[j], list[j - 1]) = (list[j - 1], list[j]);
    }
}
