using System.Numerics;

namespace Wordtug.Screens;

/// <summary>The animations with which an item appears and leaves.</summary>
public static class Entrance
{
    private const float Seconds = 0.25f;

    /// <summary>Lets an item appear with a bounce; one that is shown already stays as it is.</summary>
    public static void SpringUp(this SceneItem item, float delay = 0)
    {
        if (item.IsActive) return;
        item.IsActive = true;
        item.Placement.LocalScale = Vector3.Zero;
        item.Placement.ScaleTo(1, Seconds).Ease(Easing.OutBack).After(delay);
    }

    /// <summary>Lets an item shrink and go.</summary>
    public static void ShrinkAway(this SceneItem item)
    {
        if (!item.IsActive) return;
        item.Placement.StopTweens();
        item.Placement.ScaleTo(0, Seconds).Ease(Easing.InBack).Then(() => item.IsActive = false);
    }

    /// <summary>Lets an item appear or go, also while it is on its way to the opposite.</summary>
    public static void SetShown(this SceneItem item, bool isShown)
    {
        item.StopTweens();
        if (!isShown) item.ShrinkAway();
        else if (item.IsActive) item.Placement.ScaleTo(1, Seconds);
        else item.SpringUp();
    }
}
