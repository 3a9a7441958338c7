using System.Numerics;

namespace Trelvane.UI.Configuration;

/// <summary>A canvas with the part of it that windows live in.</summary>
public sealed class WindowCanvas
{
    public WindowCanvas(CanvasConfiguration configuration, SceneItem root, Camera? camera, UIConfigNode node)
    {
        var area = SafeArea.Of(configuration, node, Screen.Shape);
        IsShrunk = area.IsShrunk;
        var item = SceneItem.Asleep($"Canvas {configuration.name}");
        item.Layer = node.uiLayer;
        Canvas = item.Add<Canvas>();
        Canvas.camera = camera;
        Canvas.mode = configuration.renderMode;
        Canvas.match = configuration.screenMatchMode;
        Canvas.widthOrHeight = configuration.matchWidthOrHeight;
        Canvas.referenceSize = area.Start + area.End
            + new Vector2(configuration.referenceResolutionWidth, configuration.referenceResolutionHeight);
        WindowsRoot = new SceneItem("SafeArea", item) { Layer = node.uiLayer };
        WindowsRoot.Placement.Fill();
        WindowsRoot.Placement.OffsetMin = area.Start;
        WindowsRoot.Placement.OffsetMax = -area.End;
        item.Awaken(root);
    }

    public Canvas Canvas { get; }
    public SceneItem WindowsRoot { get; }
    public bool IsShrunk { get; }
}
