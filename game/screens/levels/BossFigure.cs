using System.Collections;
using System.Numerics;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>A boss who blinks now and then, or sleeps once beaten.</summary>
public sealed class BossFigure : FrameBehaviour
{
    private const float BlinkSeconds = 0.08f, ShortestStare = 2, LongestStare = 5;

    /// <summary>What moves when the boss looks around.</summary>
    public SceneItem eyes = null!;

    public SceneItem lids = null!;

    private bool isAsleep;

    /// <summary>Puts a boss into a lair, as large as there is room. None when the boss has no blueprint.</summary>
    public static BossFigure? Build(Boss boss, Placement lair)
    {
        if (Blueprints.Build($"Bosses/{boss.bossID}", lair.Item) is not { } figure) return null;
        var (room, size) = (lair.Size, figure.Placement.Size);
        figure.Placement.LocalScale = new Vector3(Math.Min(room.X / size.X, room.Y / size.Y));
        return figure.Get<BossFigure>();
    }

    public void FallAsleep() => lids.IsActive = isAsleep = true;

    protected override void OnActivated()
    {
        lids.IsActive = isAsleep;
        StartRoutine(Blink());
    }

    private IEnumerator Blink()
    {
        while (!isAsleep)
        {
            yield return Wait.Seconds(Dice.Range(ShortestStare, LongestStare));
            lids.IsActive = true;
            yield return Wait.Seconds(BlinkSeconds);
            lids.IsActive = isAsleep;
        }
    }
}
