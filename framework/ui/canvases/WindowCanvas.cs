/*
 * Builds a sleeping canvas item from its configuration, puts an inset child for the windows below
 * it, and wakes it under the root only once all is set.
 */
using System.Numerics;

namespace Trelvane.UI.Configuration;

/// <summary>A canvas with the part of it that windows live in.</summary>
public sealed class WindowCanvas
{
    public WindowCanvas(CanvasConfiguration configuration, SceneItem root, Camera? camera, UIConfigNode node)
    {
        Name = configuration.name;
        SafeArea = SafeArea.Of(configuration, node, Screen.Shape);
        var item = SceneItem.Asleep($"Canvas {configuration.name}");
        item.Layer = node.uiLayer;
        Canvas = item.Add<Canvas>();
        Canvas.camera = camera;
        Canvas.mode = configuration.renderMode;
        Canvas.match = configuration.screenMatchMode;
        Canvas.widthOrHeight = configuration.matchWidthOrHeight;
        // An upright 1080 by 1920 design on a 1080 by 2400 screen, if past the trigger threshold,
        // gains 480 units and becomes 1080 by 2400.
        Canvas.referenceSize = SafeArea.Start + SafeArea.End
            + new Vector2(configuration.referenceResolutionWidth, configuration.referenceResolutionHeight);
        WindowsRoot = new SceneItem("SafeArea", item) { Layer = node.uiLayer };
        WindowsRoot.Placement.Fill();
        WindowsRoot.Placement.OffsetMin = SafeArea.Start;
        // Negated because a positive offset would reach beyond the upper right corner; with both
        // insets the windows keep the design's size.
        WindowsRoot.Placement.OffsetMax = -SafeArea.End;
        if (!configuration.graphicRaycaster) WindowsRoot.Add<CanvasGroup>().blocksTouches = false;
        item.Awaken(root);
    }

    public Canvas Canvas { get; }
    public SceneItem WindowsRoot { get; }
    public SafeArea SafeArea { get; }

    /// <summary>The name of its configuration.</summary>
    public string Name { get; }
}
