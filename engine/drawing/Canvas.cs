using System.Numerics;

namespace Wordtug.Engine;

public enum CanvasMode
{
    /// <summary>Over everything, without a camera.</summary>
    Overlay = 0,
    /// <summary>Fills what a camera sees.</summary>
    Camera = 1,
    /// <summary>Stands in the world like any item.</summary>
    World = 2,
}

/// <summary>How a canvas is scaled to the screen.</summary>
public enum CanvasMatch
{
    WidthOrHeight = 0,
    SmallerRatio = 1,
    LargerRatio = 2,
}

/// <summary>The root of a tree of graphics. Canvases draw by sort order; inside one, parents before children.</summary>
public class Canvas : FrameBehaviour
{
    public CanvasMode mode = CanvasMode.Camera;
    public Camera? camera;
    public int sortOrder;
    public float planeDistance;
    public Vector2 referenceSize = new(1080, 1920);
    public CanvasMatch match = CanvasMatch.SmallerRatio;

    /// <summary>0 follows the width, 1 the height.</summary>
    public float widthOrHeight;

    /// <summary>Pixels of the screen that one canvas unit covers.</summary>
    public float PixelsPerUnit { get; private set; } = 1;
}
