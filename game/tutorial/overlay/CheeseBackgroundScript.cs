using System.Numerics;
using Trelvane;

namespace Wordtug.Tutorials;

/// <summary>Keeps the two holes of the dimming on their places, each with a rim of rope.</summary>
public sealed class CheeseBackgroundScript : FrameBehaviour
{
    // Radii are shares of this height, so that a hole keeps its size beside its target in a window of any shape.
    private const float LayoutHeight = 1920;
    private const float SmallRadius = 0.09f, LargestRim = 0.5f, WidestRimScale = 1.3f;

    public Graphic image = null!;
    public List<Rope> rims = null!;
    public float rimThickness, smallRimThickness;

    /// <summary>How much a radius changes in a second.</summary>
    public float animationSpeed = 0.5f;

    /// <summary>The seconds in which the first hole glides to a new place.</summary>
    public float animatePositionTime = 0.5f;

    private readonly Material material = new("Holes");
    private readonly Hole[] holes = [new("_Hole0", "_Hole0R"), new("_Hole1", "_Hole1R")];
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

    /// <summary>How long a radius is in the world.</summary>
    public float ToWorld(float radius) => radius * LayoutHeight * Placement.WorldScale.Y;

    /// <summary>Puts a hole on a place, which it follows from now on.</summary>
    public void SetPosition(Func<Vector3> place, int hole) =>
        (holes[hole].Place, holes[hole].Middle, holes[hole].Glided) = (place, place(), 1);

    /// <summary>Puts a hole on a place of the screen, from 0 to 1 across and up.</summary>
    public void SetPosition(float x, float y, int hole) =>
        SetPosition(() => Core.UI.Camera.ViewToWorld(new Vector2(x, y)), hole);

    public void SetPosition(Camera camera, Vector3 position, int hole) => SetPosition(AsSeenBy(camera, position), hole);

    public void AnimatePosition(Camera camera, Vector3 position) => AnimatePosition(AsSeenBy(camera, position));

    /// <summary>Lets the first hole glide to a place; a closed one has nowhere to come from.</summary>
    public void AnimatePosition(Func<Vector3> place)
    {
        var hole = holes[0];
        if (hole.currentR > 0) (hole.Place, hole.lastPosition, hole.Glided) = (place, hole.Middle, 0);
        else SetPosition(place, 0);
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
        if (radius >= LargestRim) return;
        // Laid once at its final size and scaled on the way, for a rope is dear to draw.
        var rim = rims[hole];
        rim.Thickness = radius < SmallRadius ? smallRimThickness : rimThickness;
        rim.Placement.Size = new Vector2(2 * radius * LayoutHeight + rim.Thickness);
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
    }

    private void Show(Hole hole, Rope rim)
    {
        // Around a hole that is still much wider, the scaled rope would be a hawser.
        rim.Item.IsActive = hole is { Place: not null, currentR: > 0, destR: > 0 and < LargestRim }
            && hole.currentR <= WidestRimScale * hole.destR;
        if (rim.Item.IsActive)
        {
            rim.Placement.Position = hole.Middle;
            rim.Placement.LocalScale = new Vector3(hole.currentR / hole.destR);
        }
        var camera = Core.UI.Camera;
        var middle = camera.WorldToView(hole.Middle);
        var top = camera.WorldToView(hole.Middle + Vector3.UnitY * ToWorld(hole.currentR));
        var cut = new Vector3(middle, top.Y - middle.Y);
        if (cut == hole.Cut) return;
        hole.Cut = cut;
        material.Set(hole._Hole, cut.X, cut.Y);
        material.Set(hole._HoleR, cut.Z);
    }

    private sealed class Hole(string placeInput, string radiusInput)
    {
        public readonly string _Hole = placeInput, _HoleR = radiusInput;
        public Func<Vector3>? Place;
        public Vector3 lastPosition, Middle;
        public float currentR, destR, Glided;

        /// <summary>What the material was last told: the middle on the screen, and the radius.</summary>
        public Vector3 Cut;
    }
}
