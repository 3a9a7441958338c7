using System.Numerics;

namespace Wordtug.Screens;

/// <summary>The three pictures of a chest or a booster.</summary>
public sealed record RewardsContainerSprites(string ID)
{
    public Picture? bottomSprite => Resources.Picture($"art/{ID}-bottom");
    public Picture? leftSprite => Resources.Picture($"art/{ID}-left");
    public Picture? rightSprite => Resources.Picture($"art/{ID}-right");
}

/// <summary>Shows a chest or a booster, whose two covers can slide apart.</summary>
public sealed class ContainerPicture : FrameBehaviour
{
    public Image bottom = null!, left = null!, right = null!;
    public CoverPlaces chest = new(), booster = new();

    /// <summary>How far open covers tip outwards, in degrees.</summary>
    public float tilt;

    private CoverPlaces places = new();

    /// <summary>Shows it closed.</summary>
    public void Show(string containerID)
    {
        var sprites = AtlassedResourcesManager.Current.GetContainerSprites(containerID);
        places = DefinedStrings.IsBoosterID(containerID) ? booster : chest;
        Put(bottom, sprites?.bottomSprite, Vector2.Zero);
        Put(left, sprites?.leftSprite, places.left);
        Put(right, sprites?.rightSprite, places.right);
    }

    /// <param name="share">0 closes the covers, 1 opens them all the way.</param>
    public void Open(float share, float seconds)
    {
        Slide(left.Placement, places.left with { X = float.Lerp(places.left.X, places.openLeft, share) }, tilt);
        Slide(right.Placement, places.right with { X = float.Lerp(places.right.X, places.openRight, share) }, -tilt);

        void Slide(Placement cover, Vector2 to, float degrees)
        {
            cover.StopTweens();
            cover.MoveAnchoredTo(to, seconds).Ease(Easing.OutBack).InRealTime();
            cover.TurnTo(new Vector3(0, 0, degrees * share), seconds).InRealTime();
        }
    }

    private static void Put(Image part, Picture? picture, Vector2 place)
    {
        part.Placement.StopTweens();
        part.Picture = picture;
        part.UseNativeSize();
        (part.Placement.AnchoredPosition, part.Placement.LocalAngles) = (place, Vector3.Zero);
    }
}

/// <summary>Where the middles of the covers lie while they are closed, and how far to the sides they open.</summary>
public sealed class CoverPlaces
{
    public Vector2 left, right;
    public float openLeft, openRight;
}
