using Trelvane.UI.Configuration;

namespace Trelvane.UI;

/// <summary>Keeps all windows on one canvas, the visible ones in the order in which they lie.</summary>
public sealed class TransformHierarchy : Hierarchy
{
    private readonly WindowCanvas canvas;

    public TransformHierarchy(SceneItem uiRoot, Camera? camera, UIConfigNode node)
    {
        canvas = new WindowCanvas(node.mainCanvas, uiRoot, camera, node);
        IsShrankToSafeArea = canvas.SafeArea.IsShrunk;
    }

    protected internal override void AssignWindow(Window window)
    {
        window.Item.SetParent(canvas.WindowsRoot);
        window.Canvas = canvas.Canvas;
    }

    protected internal override SafeArea SafeAreaOf(Window window) => canvas.SafeArea;

    protected override void SortWindow(Window window, int index) => Arrange();

    protected override void Park(Window window) => Arrange();

    // All of them, because one can leave in the middle of another's way out. What is hidden lies behind the last.
    private void Arrange()
    {
        for (var i = 0; i < VisibleWindows.Count; i++)
            if (VisibleWindows[i].Item is var item && item.SiblingIndex != i) item.SiblingIndex = i;
    }
}
