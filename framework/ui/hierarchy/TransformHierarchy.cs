using Trelvane.UI.Configuration;

namespace Trelvane.UI;

/// <summary>Keeps all windows on one canvas, the visible ones in the order in which they lie.</summary>
public sealed class TransformHierarchy : Hierarchy
{
    private readonly SceneItem root;

    public TransformHierarchy(SceneItem uiRoot, Camera? camera, UIConfigNode node)
    {
        var canvas = new WindowCanvas(node.mainCanvas, uiRoot, camera, node);
        IsShrankToSafeArea = canvas.IsShrunk;
        root = canvas.WindowsRoot;
    }

    protected internal override void AssignWindow(Window window) => window.Item.SetParent(root);

    protected override void SortWindow(Window window, int index) => window.Item.SiblingIndex = index;

    protected override void Park(Window window)
    {
        if (window.Item.IsAlive()) window.Item.SiblingIndex = VisibleWindows.Count;
    }
}
