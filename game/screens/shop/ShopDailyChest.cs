using System.Numerics;

namespace Wordtug.Screens;

/// <summary>
/// The free chest in its porthole: the rope around it is the time left, and its covers part at the end.
/// </summary>
public sealed class ShopDailyChest : FrameBehaviour
{
    private const float OpeningSeconds = 1, AjarShare = 0.35f;
    private const int PointsAround = 96;

    public Rope timer = null!;
    public ContainerPicture chest = null!;

    private bool? isOpen;

    /// <param name="share">Of the whole wait.</param>
    public void SetTimer(float share)
    {
        var steps = (int)MathF.Ceiling(Math.Clamp(share, 0, 1) * PointsAround);
        timer.Item.IsActive = steps > 0;
        if (steps == 0 || timer.points.Count == steps + 1) return;
        var radius = timer.Placement.Size.X / 2;
        timer.points = [.. Enumerable.Range(0, steps + 1).Select(step => MathF.SinCos(MathF.Tau * step / PointsAround))
            .Select(at => new Vector2(-at.Sin, at.Cos) * radius)];
        timer.Redraw();
    }

    public void LockChest()
    {
        if (isOpen != false) chest.Show(DefinedStrings.chest_timed);
        isOpen = false;
    }

    public void UnlockChest()
    {
        if (isOpen == true) return;
        LockChest();
        SetTimer(0);
        chest.Open(AjarShare, OpeningSeconds);
        isOpen = true;
    }
}
