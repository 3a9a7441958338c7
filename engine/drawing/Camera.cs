using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Looks straight at the world; cameras with more depth draw later.</summary>
public class Camera : FrameBehaviour
{
    /// <summary>Half of the height that it sees, in world units.</summary>
    public float halfHeight = 5;

    public int depth;
    public float near = -10, far = 10;

    /// <summary>The layers that the camera sees, one bit for each.</summary>
    public int layers = -1;

    /// <summary>Drawn behind everything; none keeps what earlier cameras drew.</summary>
    public Color? background;

    /// <summary>The first working camera that sees the lowest layer.</summary>
    public static Camera? Main => Seeing(0);

    /// <summary>
    /// Shows what was drawn up to this camera through a material: "Blur", "Hidden/Magnifier" or "Hidden/Xray". An
    /// unknown one changes nothing.
    /// </summary>
    public Material? Pass { get; set; }

    /// <summary>The first working camera that sees a layer.</summary>
    public static Camera? Seeing(int layer)
    {
        foreach (var camera in Stage.Current.Drawing.WorkingCameras.All)
            if (camera.Sees(layer)) return camera;
        return null;
    }

    public bool Sees(int layer) => (layers >> layer & 1) != 0;

    /// <summary>
    /// Converts a world point to the view, which runs from 0, 0 at the lower left to 1, 1 at the upper right.
    /// </summary>
    public Vector2 WorldToView(Vector3 world)
    {
        var place = world - Placement.Position;
        var half = HalfSize;
        return new Vector2(place.X / half.X + 1, place.Y / half.Y + 1) / 2;
    }

    public Vector3 ViewToWorld(Vector2 view)
    {
        var half = HalfSize;
        var offset = (view * 2 - Vector2.One) * half;
        return Placement.Position + new Vector3(offset, 0);
    }

    /// <summary>Converts pixels from the lower left of the screen to a world point.</summary>
    public Vector3 ScreenToWorld(Vector2 pixels) => ViewToWorld(pixels / new Vector2(Screen.Width, Screen.Height));

    protected override void OnActivated() => Stage.Current.Drawing.WorkingCameras.Join(this);

    protected override void OnDeactivated() => Stage.Current.Drawing.WorkingCameras.Leave(this);

    private Vector2 HalfSize => new(halfHeight * Screen.Width / Screen.Height, halfHeight);
}
