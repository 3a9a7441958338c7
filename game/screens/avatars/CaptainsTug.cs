using System.Numerics;

namespace Wordtug.Screens;

/// <summary>An open tug with whoever stands at its helm.</summary>
public sealed class CaptainsTug : FrameBehaviour
{
    private const float LandingSeconds = 0.25f, Height = 40;

    public Image face = null!;

    /// <summary>The part of the hull that has its side's colour.</summary>
    public WorldPaint paint = null!;

    /// <summary>Lies on the gunwale while nobody wears it.</summary>
    public SceneItem spareCap = null!;

    public SceneItem wornCap = null!;

    protected override void OnCreated()
    {
        if (face.Picture is null) face.Item.IsActive = wornCap.IsActive = false;
    }

    /// <summary>Shows a captain at the helm, without animation.</summary>
    public void Show(Picture? captain)
    {
        face.Picture = captain;
        face.Item.IsActive = wornCap.IsActive = true;
        spareCap.IsActive = false;
    }

    /// <summary>Paints the hull in another colour than the player's.</summary>
    public void Repaint(Color color)
    {
        paint.IsOn = false;
        paint.Item.Get<Image>()!.Color = color;
    }

    /// <summary>Lets a captain land at the helm and put the cap on.</summary>
    public void TakeAboard(Picture? captain)
    {
        face.Picture = captain;
        spareCap.IsActive = false;
        Land(face.Item, 0);
        Land(wornCap, LandingSeconds);
    }

    private static void Land(SceneItem item, float delay)
    {
        item.StopTweens(complete: true);
        item.IsActive = true;
        item.Placement.LocalPosition += new Vector3(0, Height, 0);
        item.Placement.MoveBy(new Vector3(0, -Height, 0), LandingSeconds).Ease(Easing.OutBack).After(delay);
        item.Placement.LocalScale = Vector3.Zero;
        item.Placement.ScaleTo(1, LandingSeconds / 2).After(delay);
    }
}
