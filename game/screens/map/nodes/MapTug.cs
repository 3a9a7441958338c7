using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>The player's tug on the map: it lies beside the next level, and sails on with the rope.</summary>
public sealed class MapTug : FrameBehaviour
{
    private const float SailingSeconds = 1.5f, TurningSeconds = 0.2f;

    /// <summary>What is mirrored when the tug turns round; it is drawn heading to the right.</summary>
    public Placement boat = null!;

    public Image face = null!;

    /// <summary>Puts the tug beside a level, heading for its buoy; without one it is not seen.</summary>
    public void MoorAt(MapGridNode? cell)
    {
        Item.IsActive = cell is not null;
        if (cell is null) return;
        Placement.StopTweens();
        Placement.AnchoredPosition = cell.Position + cell.berth;
        boat.LocalScale = Heading(-cell.berth.X);
    }

    /// <param name="by">A point of the way there, so that it does not cross land.</param>
    public void SailTo(MapGridNode cell, Vector2 by)
    {
        var (from, to) = (Placement.AnchoredPosition, cell.Position + cell.berth);
        Placement.StopTweens();
        boat.ScaleTo(Heading(to.X - from.X), TurningSeconds);
        Motion.Number(0, 1, SailingSeconds, share => Placement.AnchoredPosition =
                Vector2.Lerp(Vector2.Lerp(from, by, share), Vector2.Lerp(by, to, share), share))
            .Ease(Easing.InOutQuad).OwnedBy(Placement)
            .Then(() => boat.ScaleTo(Heading(-cell.berth.X), TurningSeconds));
    }

    protected override void OnCreated() =>
        UntilDestroyed.Add(AvatarsManager.Choice.Watch(_ => face.Picture = AvatarsManager.UserAvatar));

    private static Vector3 Heading(float way) => new(way < 0 ? -1 : 1, 1, 1);
}
