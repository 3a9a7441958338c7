using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Draws all canvases, cameras in their order, to the screen at hand. What is painted often is kept as finished
/// pictures, and only the parts of the screen where something changed are painted again.
/// </summary>
public sealed class Drawing
{
    // What can wait is finished up to this size in one frame, so that it is not late.
    private const int MostPixels = 400_000;

    // Below this size the cores would wait for each other longer than they finish.
    private const int FewPixels = 50_000;

    // A larger picture alone can take longer than a frame.
    private const int LargePicture = 150_000;

    // Scenery that only drifts is painted less often, as long as it moves by no more than a pixel at a time.
    private const float LongestStepSeconds = 0.055f;

    private readonly Sorted<Canvas> canvases = new(static (a, b) => a.ComesBefore(b));
    private readonly Sorted<Camera> cameras = new(static (a, b) => a.depth < b.depth);
    private readonly DrawingOrder order = new();
    private readonly Damage damage = new();
    private readonly Painter painter = new();
    private readonly Brushes brushes = new();
    private readonly List<Drawn> unfinished = [];
    private readonly PassStage pass = new();
    private readonly Wings wings = new();

    // Half of the cores: the others paint.
    private readonly TaskScheduler printer = new ConcurrentExclusiveSchedulerPair(
        TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;
    private Action<int>? finishOne;
    private SKSurface? lastSurface;
    private Ground ground;
    private bool isTreeChanged;
    private int frame, framesWaited;

    /// <summary>The display that receives the frames; without one nothing is drawn.</summary>
    public IDisplay? Display { get; set; }

    /// <summary>The colour around the game's picture, in a window of another shape.</summary>
    public Color Surround
    {
        get;
        set
        {
            if (value != field) Repaint();
            field = value;
        }
    } = Color.Black;

    /// <summary>The working canvases in the order in which they are drawn; the last one is on top.</summary>
    public IReadOnlyList<Canvas> Canvases => canvases.All;

    /// <summary>All graphics in the order in which they are drawn, as of the last frame.</summary>
    internal IReadOnlyList<Drawn> Drawn => order.All;

    /// <summary>Pixels a second of the quickest thing that has moved in the last frame.</summary>
    internal float Speed { get; private set; }

    /// <summary>Whether pictures of a new screen are still being finished beside the frames.</summary>
    internal bool IsPreparing => wings.AreBusy;

    internal Sorted<Canvas> WorkingCanvases => canvases;

    /// <summary>In the order in which they draw.</summary>
    internal Sorted<Camera> WorkingCameras => cameras;

    /// <summary>The whole screen is painted anew in the next frame, as after a window was uncovered.</summary>
    public void Repaint() => damage.AddAll();

    /// <summary>Copies what the last frame left on the screen; none while nobody can see it.</summary>
    internal SKImage? TakePicture(ref SKData? memory) =>
        lastSurface is not null && Display?.BeginFrame() == lastSurface ? lastSurface.Picture(ref memory) : null;

    public void Draw()
    {
        if (Display is null || AppEvents.IsPaused) return;   // a minimised window may wait for ever to be shown
        if (lastSurface is null)
        {
            if (Display.BeginFrame() is null) return;   // until it can be seen, nobody needs to know what changes
            damage.AddAll();
        }
        frame++;
        Follow();
        Speed = pass.IsStale ? Damage.Sudden : damage.Drift / GameTime.RealDelta;
        if (!pass.IsStale && (damage.IsEmpty || TryWait())) return;
        framesWaited = 0;
        var surface = Display.BeginFrame();
        if (surface != lastSurface)
        {
            damage.AddAll();
            brushes.Take(surface);
            lastSurface = surface;
        }
        if (surface is null) return;
        var painted = Freeze(surface);
        Finish();
        if (pass.IsOn) PaintThroughPass(surface.Canvas);
        else brushes.Paint(Lowest(order.All.Count, painted));
        Display.EndFrame(damage.Parts);
        damage.Clear();
        wings.Order(frame, printer);
    }

    /// <summary>
    /// Lets go of all pictures. Those on a graphics card must not outlive it, and no other thread may free them.
    /// </summary>
    internal void End()
    {
        order.Update([], isTreeChanged: true, damage);
        brushes.Take(null);
        pass.Dispose();
    }

    /// <summary>Notes that the set of drawn items, or their nesting, has changed.</summary>
    internal void TouchTree() => isTreeChanged = true;

    /// <summary>Lets canvases follow the screen and their cameras.</summary>
    internal void FitCanvases()
    {
        foreach (var canvas in canvases.All)
            canvas.Fit();
    }

    private void Follow()
    {
        if (order.Update(canvases.All, isTreeChanged, damage)) isTreeChanged = false;
        foreach (var drawn in order.All)
            drawn.Follow(frame, painter, damage);
        wings.Follow(order.All, frame, Display!, damage);
        var groundBefore = ground;
        ground = Ground.Of(cameras.All, order);
        if (pass.Follow(cameras.All, order) || ground != groundBefore) damage.AddAll();
    }

    private bool TryWait()
    {
        var step = ++framesWaited + 1;
        return Display!.IsLive && step * GameTime.RealDelta <= LongestStepSeconds && step * damage.Drift <= 1;
    }

    // What lies below a new frozen screen is painted first, and photographed. Tells how many graphics that were.
    private int Freeze(SKSurface surface)
    {
        var painted = 0;
        foreach (var drawn in order.All)
        {
            if (drawn.Graphic is not FrozenScreen { IsEmpty: true } frozen) continue;
            damage.AddAll();
            brushes.Paint(Lowest(drawn.Order, painted));
            painted = drawn.Order;
            using (var screen = surface.Glimpse())
                frozen.Take(screen, Display!.Card);
            drawn.Follow(frame, painter, damage);
        }
        return painted;
    }

    // Drawing shapes and texts is slow, so it is shared out over the processor's cores.
    private void Finish()
    {
        var (pixels, card) = (0L, Display!.Card);
        // What was opened last lies on top and is looked at.
        for (var i = order.All.Count - 1; i >= 0; i--)
        {
            var drawn = order.All[i];
            if (drawn.IsWaiting || !damage.Touches(drawn.Bounds) || !drawn.WantsFinish(frame)) continue;
            if (Display.IsLive && card is null && drawn.Pixels > LargePicture)
            {
                drawn.FinishLater(frame, printer);
                continue;
            }
            if (pixels > MostPixels && drawn.TryPutOff(frame)) continue;
            pixels += drawn.Pixels;
            drawn.BeginFinish(frame);
            unfinished.Add(drawn);
        }
        if (pixels > FewPixels) Crew.Shared.Do(unfinished.Count, finishOne ??= i => unfinished[i].Finish());
        else
            foreach (var drawn in unfinished) drawn.Finish();
        if (card is not null)
            foreach (var drawn in unfinished) drawn.Upload(card);
        unfinished.Clear();
    }

    private void PaintThroughPass(SKCanvas screen)
    {
        var (card, whole) = (Display!.Card, new SKRectI(0, 0, Screen.Width, Screen.HeightWithFoot));
        pass.Open(card).Paint(Lowest(pass.Count));
        pass.Show(screen, card);
        new Brush(screen, whole).PaintOver(order, pass.Count, frame);
        damage.AddAll();   // a pass spreads every change
    }

    private Stroke Lowest(int count, int painted = 0) => new(damage, order, painted, count, ground, frame);
}
