namespace Wordtug.Engine;

/// <summary>Draws all canvases, cameras in their order, to the screen at hand.</summary>
public sealed class Drawing
{
    private readonly List<Canvas> canvases = [];
    private readonly List<Camera> cameras = [];
    private readonly DrawList list = new();

    /// <summary>Takes the frames; without one nothing is drawn.</summary>
    public IDisplay? Display { get; set; }

    /// <summary>The working canvases in the order in which they are drawn; the last one is on top.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            Sort(canvases, static (a, b) => a.ComesBefore(b));
            return canvases;
        }
    }

    /// <summary>The working cameras, the deepest first.</summary>
    public IReadOnlyList<Camera> Cameras
    {
        get
        {
            Sort(cameras, static (a, b) => a.depth < b.depth);
            return cameras;
        }
    }

    /// <summary>A graphic looks different from now on.</summary>
    public void Touch(Graphic graphic) { }

    /// <summary>Something changed which items are drawn, or how they lie in each other.</summary>
    internal void TouchTree() { }

    public void Draw()
    {
        if (Display?.BeginFrame() is not { } surface) return;
        list.Paint(this, surface.Canvas);
        Display.EndFrame();
    }

    internal void Join(Canvas canvas) => canvases.Add(canvas);

    internal void Leave(Canvas canvas) => canvases.Remove(canvas);

    internal void Join(Camera camera) => cameras.Add(camera);

    internal void Leave(Camera camera) => cameras.Remove(camera);

    /// <summary>Lets canvases follow the screen and their cameras.</summary>
    internal void FitCanvases()
    {
        foreach (var canvas in canvases)
            canvas.Fit();
    }

    // Few and nearly always in order, and equals must keep their order: a plain insertion sort without garbage.
    private static void Sort<T>(List<T> list, Func<T, T, bool> comesBefore)
    {
        for (var i = 1; i < list.Count; i++)
            for (var j = i; j > 0 && comesBefore(list[j], list[j - 1]); j--)
                (list[j], list[j - 1]) = (list[j - 1], list[j]);
    }
}
