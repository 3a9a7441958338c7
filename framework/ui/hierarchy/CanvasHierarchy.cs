using Trelvane.UI.Configuration;

namespace Trelvane.UI;

/// <summary>
/// Spreads windows over several canvases: neighbours that want the same kind of canvas share one, and all are drawn in
/// the order in which the windows lie.
/// </summary>
public sealed class CanvasHierarchy : Hierarchy
{
    private readonly Dictionary<string, Kind> kinds = [];
    private readonly int distance;
    private List<WindowCanvas> used = [];

    public CanvasHierarchy(SceneItem uiRoot, Camera? camera, UIConfigNode node)
    {
        distance = node.orderInLayerRelativeDistance;
        foreach (var configuration in (CanvasConfiguration[])[node.mainCanvas, .. node.alternativeCanvases])
            if (kinds.ContainsKey(configuration.name))
                Log.ErrorFormat("There is a duplicate Canvas under '{0}' name in the Config Node.", configuration.name);
            else
                kinds[configuration.name] = new Kind(
                    () => new WindowCanvas(configuration, uiRoot, camera, node), !node.disableInactiveCanvas);
        IsShrankToSafeArea = kinds[CanvasConfiguration.MainName].ForHidden.SafeArea.IsShrunk;
    }

    protected internal override void AssignWindow(Window window) => Put(window, KindOf(window).ForHidden);

    protected internal override SafeArea SafeAreaOf(Window window) => KindOf(window).ForHidden.SafeArea;

    protected override void SortWindow(Window window, int index) => Arrange();

    protected override void Park(Window window)
    {
        if (window.Item.IsAlive()) Put(window, KindOf(window).ForHidden);
        Arrange();
    }

    private static void Put(Window window, WindowCanvas canvas)
    {
        window.Item.SetParent(canvas.WindowsRoot);
        window.Canvas = canvas.Canvas;
    }

    private void Arrange()
    {
        var former = used;
        used = [];
        foreach (var window in VisibleWindows)
        {
            var kind = KindOf(window);
            if (used.Count == 0 || used[^1].Name != kind.ForHidden.Name)
            {
                // Where a window already lies it can stay, unless others were there first.
                var canvas = former.Find(canvas => canvas.Canvas == window.Canvas) ?? kind.Free.Get();
                former.Remove(canvas);
                canvas.Canvas.sortOrder = used.Count * distance;
                used.Add(canvas);
            }
            Put(window, used[^1]);
            window.Item.SiblingIndex = int.MaxValue;
        }
        foreach (var canvas in former)
            kinds[canvas.Name].Free.Release(canvas);
    }

    private Kind KindOf(Window window)
    {
        var name = window.alternativeCanvas.Length == 0 ? CanvasConfiguration.MainName : window.alternativeCanvas;
        if (kinds.TryGetValue(name, out var kind)) return kind;
        Log.WarningFormat("The canvas {0} can't be found. Make sure it is defined in config.", name);
        return kinds[CanvasConfiguration.MainName];
    }

    private sealed class Kind
    {
        public Kind(Func<WindowCanvas> make, bool keepsHiddenOn)
        {
            Free = new ObjectPool<WindowCanvas>(make, elementResetter: PutBehind);
            PutBehind(ForHidden = make());
            ForHidden.Canvas.Item.IsActive = keepsHiddenOn;
        }

        public WindowCanvas ForHidden { get; }
        public ObjectPool<WindowCanvas> Free { get; }

        private static void PutBehind(WindowCanvas canvas) => canvas.Canvas.sortOrder = -1;
    }
}
