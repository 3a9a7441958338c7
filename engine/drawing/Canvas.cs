using System.Numerics;

namespace Wordtug.Engine;

public enum CanvasMode
{
    /// <summary>Over everything, whatever cameras there are; it lies where the main camera looks.</summary>
    Overlay = 0,
    /// <summary>Fills what a camera sees.</summary>
    Camera = 1,
    /// <summary>
    /// Stands in the world like any item. Unless it is scaled, its units are as large as those of the others.
    /// </summary>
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
    // What a screen shows when no camera says otherwise; moves are told in these world units everywhere.
    internal const float PlainHalfHeight = 5;

    private const float WorldUnit = 2 * PlainHalfHeight / 1920;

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

    /// <summary>The camera that shows it; none for an overlay without any camera.</summary>
    public Camera? SeenBy => mode switch
    {
        CanvasMode.Camera when camera.IsAlive() => camera,
        CanvasMode.World => Camera.Seeing(Item.Layer),
        _ => Camera.Main,
    };

    /// <summary>The world's point that a pixel shows, counted from the lower left of the screen.</summary>
    public Vector3 ScreenToWorld(Vector2 pixels) => SeenBy?.ScreenToWorld(pixels)
        ?? new Vector3(pixels - new Vector2(Screen.Width, Screen.Height) / 2, 0)
        * (2 * PlainHalfHeight / Screen.Height);

    /// <summary>How the world lies on the screen as this canvas is drawn.</summary>
    internal View View { get; private set; }

    /// <summary>Whether no canvas lies above this one; a nested canvas is part of the outer one.</summary>
    internal bool IsRoot => Item.Parent?.GetAbove<Canvas>() is null;

    /// <summary>Gives the item the place, size and scale at which it covers the screen.</summary>
    internal void Fit()
    {
        if (!IsRoot) return;
        var seenBy = SeenBy;
        View = View.Of(seenBy);
        var halfHeight = seenBy?.halfHeight ?? PlainHalfHeight;
        if (mode == CanvasMode.World)
        {
            PixelsPerUnit = MathF.Abs(Placement.WorldScale.Y) * Screen.Height / (2 * halfHeight);
            return;
        }
        var screen = new Vector2(Screen.Width, Screen.Height);
        PixelsPerUnit = ScaleFor(screen / referenceSize);
        var size = screen / PixelsPerUnit;
        var center = (seenBy?.Placement.Position ?? Vector3.Zero) + new Vector3(0, 0, planeDistance);
        var scale = new Vector3(2 * halfHeight / size.Y);
        if (Placement.Size != size) Placement.Size = size;
        if (IsFar(Placement.WorldScale, scale) || IsFar(Placement.Position, center))
            Placement.WorldPose = new Pose(center, Quaternion.Identity, scale);
    }

    /// <summary>Whether a camera sees the canvas; the layer of its item decides for everything on it.</summary>
    internal bool IsSeen => mode == CanvasMode.Overlay || SeenBy is not { } seenBy || seenBy.Sees(Item.Layer);

    /// <summary>The depth of the camera that shows it; overlays lie above all.</summary>
    internal int DepthOfView => mode == CanvasMode.Overlay ? int.MaxValue : SeenBy?.depth ?? 0;

    internal bool ComesBefore(Canvas other)
    {
        var (own, its) = (DepthOfView, other.DepthOfView);
        return own != its ? own < its : sortOrder < other.sortOrder;
    }

    protected override void OnActivated()
    {
        Stage.Current.Drawing.WorkingCanvases.Join(this);
        if (mode == CanvasMode.World && Placement.LocalScale == Vector3.One)
            Placement.LocalScale = new Vector3(WorldUnit);
        Fit();
    }

    protected override void OnDeactivated() => Stage.Current.Drawing.WorkingCanvases.Leave(this);

    // A rounding error is no reason to move everything below.
    private static bool IsFar(Vector3 from, Vector3 to) => Vector3.DistanceSquared(from, to) > 1e-10f;

    private float ScaleFor(Vector2 ratio) => match switch
    {
        CanvasMatch.SmallerRatio => MathF.Min(ratio.X, ratio.Y),
        CanvasMatch.LargerRatio => MathF.Max(ratio.X, ratio.Y),
        _ => MathF.Pow(ratio.X, 1 - widthOrHeight) * MathF.Pow(ratio.Y, widthOrHeight),
    };
}
