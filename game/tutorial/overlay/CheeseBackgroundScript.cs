using System.Numerics;
using Trelvane;

namespace Wordtug.Tutorials;

/// <summary>
/// Keeps the two holes of the dimming on their places, each with a rim of rope. A hole is a circle, or stretched to a
/// rectangle with corners of its radius.
/// </summary>
public sealed class CheeseBackgroundScript : FrameBehaviour
{
    // Radii are shares of this height, so that a hole keeps its size beside its target in a window of any shape.
    public const float LayoutHeight = 1920;
    private const float SmallRadius = 0.09f, LargestRim = 0.5f, WidestRim = 1.3f;

    public Graphic image = null!;
    public List<RopeFrame> rims = null!;
    public float rimThickness, smallRimThickness;

    /// <summary>How much a radius changes in a second.</summary>
    public float animationSpeed = 0.5f;

    /// <summary>The seconds in which the first hole glides to a new place.</summary>
    public float animatePositionTime = 0.5f;

    private readonly Material material = new("Holes");
    private readonly Hole[] holes = [new("_Hole0", "_Hole0R", "_Hole0S"), new("_Hole1", "_Hole1R", "_Hole1S")];
    private Material? defaultMaterial;
    private bool isInitialized, areRadiiAnimated;

    /// <summary>The place in the windows' world that covers what a camera sees of a place in its own.</summary>
    public static Func<Vector3> AsSeenBy(Camera camera, Vector3 position) =>
        () => Core.UI.Camera.ViewToWorld(camera.WorldToView(position));

    /// <summary>Remembers, once, how the dimming is drawn without holes.</summary>
    public void Init()
    {
        if (!isInitialized) (isInitialized, defaultMaterial) = (true, image.Material);
    }

    /// <summary>Puts a hole on a place, which it follows from now on.</summary>
    /// <param name="stretch">How far it reaches beyond its radius, to the side and up, in the same shares.</param>
    public void SetPosition(Func<Vector3> place, int hole, Func<Vector2>? stretch = null) =>
        (holes[hole].Place, holes[hole].Reach, holes[hole].Middle, holes[hole].Stretch, holes[hole].Glided) =
            (place, stretch, place(), stretch?.Invoke() ?? default, 1);

    /// <summary>Puts a hole on a place of the screen, from 0 to 1 across and up.</summary>
    public void SetPosition(float x, float y, int hole) =>
        SetPosition(() => Core.UI.Camera.ViewToWorld(new Vector2(x, y)), hole);

    public void SetPosition(Camera camera, Vector3 position, int hole) => SetPosition(AsSeenBy(camera, position), hole);

    public void AnimatePosition(Camera camera, Vector3 position) => AnimatePosition(AsSeenBy(camera, position));

    /// <summary>Lets the first hole glide to a place; a closed one has nowhere to come from.</summary>
    public void AnimatePosition(Func<Vector3> place, Func<Vector2>? stretch = null)
    {
        var hole = holes[0];
        if (hole.currentR <= 0)
        {
            SetPosition(place, 0, stretch);
            return;
        }
        (hole.Place, hole.Reach, hole.Glided) = (place, stretch, 0);
        (hole.lastPosition, hole.lastStretch) = (hole.Middle, hole.Stretch);
    }

    public void SetRadius(float radius, int hole)
    {
        AnimateRadius(radius, hole);
        holes[hole].currentR = radius;
    }

    public void AnimateRadius(float radius, int hole)
    {
        holes[hole].destR = radius;
        StartAnimation();
    }

    /// <summary>Lets both radii go on towards their targets, in every frame in which the dimming is active.</summary>
    public void StartAnimation() => areRadiiAnimated = true;

    /// <summary>Leaves both holes as wide as they are now.</summary>
    public void StopAnimateRadius() => areRadiiAnimated = false;

    /// <summary>Draws the dimming with its holes.</summary>
    public void EnableMaterial()
    {
        Init();
        image.Material = material;
    }

    /// <summary>Closes both holes at once.</summary>
    public void DisableMaterial()
    {
        Init();
        StopAnimateRadius();
        foreach (var hole in holes) (hole.Place, hole.currentR, hole.destR) = (null, 0, 0);
        image.Material = defaultMaterial;
    }

    protected override void OnCreated() => Init();

    protected override void OnLateFrame()
    {
        for (var i = 0; i < holes.Length; i++)
        {
            Advance(holes[i], GameTime.Delta);
            Show(holes[i], rims[i]);
        }
    }

    private void Advance(Hole hole, float delta)
    {
        if (hole.Place is null) return;
        var step = areRadiiAnimated ? animationSpeed * delta : 0;
        hole.currentR += Math.Clamp(hole.destR - hole.currentR, -step, step);
        hole.Glided = Math.Min(1, hole.Glided + delta / animatePositionTime);
        hole.Middle = Vector3.Lerp(hole.lastPosition, hole.Place(), hole.Glided);
        hole.Stretch = Vector2.Lerp(hole.lastStretch, hole.Reach?.Invoke() ?? default, hole.Glided);
    }

    private void Show(Hole hole, RopeFrame rim)
    {
        // Around a hole that is still much wider, the rope would sweep over the whole screen.
        rim.Item.IsActive = hole is { Place: not null, currentR: > 0, destR: > 0 and < LargestRim }
            && hole.currentR <= WidestRim * hole.destR;
        if (rim.Item.IsActive) Lay(rim, hole);
        var camera = Core.UI.Camera;
        var middle = camera.WorldToView(hole.Middle);
        var unit = camera.WorldToView(hole.Middle + Vector3.UnitY * ToWorld(1)).Y - middle.Y;
        var cut = (middle, hole.currentR * unit, hole.Stretch * unit);
        if (cut == hole.Cut) return;
        hole.Cut = cut;
        material.Set(hole._Hole, middle.X, middle.Y);
        material.Set(hole._HoleR, hole.Cut.Radius);
        material.Set(hole._HoleS, hole.Cut.Stretch.X, hole.Cut.Stretch.Y);
    }

    private float ToWorld(float radius) => radius * LayoutHeight * Placement.WorldScale.Y;

    private void Lay(RopeFrame rim, Hole hole)
    {
        var half = hole.Stretch + new Vector2(hole.currentR);
        rim.Thickness = Math.Min(half.X, half.Y) < SmallRadius ? smallRimThickness : rimThickness;
        rim.Placement.Position = hole.Middle;
        rim.Placement.Size = 2 * half * LayoutHeight;
        rim.Radius = hole.currentR * LayoutHeight;
    }

    private sealed class Hole(string placeInput, string radiusInput, string stretchInput)
    {
        public readonly string _Hole = placeInput, _HoleR = radiusInput, _HoleS = stretchInput;
        public Func<Vector3>? Place;
        public Func<Vector2>? Reach;
        public Vector3 lastPosition, Middle;
        public Vector2 lastStretch, Stretch;
        public float currentR, destR, Glided;

        /// <summary>What the material was last told.</summary>
        public (Vector2 Middle, float Radius, Vector2 Stretch) Cut;
    }
}
