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

    /// <summary>What the boss has stolen, and gives back once beaten.</summary>
    public SceneItem? loot;

    /// <summary>The paint of the barrels that the boss sits behind.</summary>
    public Color barrelColor;

    private Routine? blinking;
    private bool blinksByItself = true;

    public bool IsAsleep { get; private set; }

    public static string BlueprintOf(Boss boss) => $"Bosses/{boss.bossID}";

    /// <summary>Puts a boss into a lair, as large as there is room. None when the boss has no blueprint.</summary>
    public static BossFigure? Build(Boss boss, Placement lair)
    {
        if (Blueprints.Build(BlueprintOf(boss), lair.Item) is not { } figure) return null;
        var (room, size) = (lair.Size, figure.Placement.Size);
        figure.Placement.LocalScale = new Vector3(Math.Min(room.X / size.X, room.Y / size.Y));
        return figure.Get<BossFigure>();
    }

    public void FallAsleep()
    {
        lids.IsActive = IsAsleep = true;
        loot?.IsActive = false;
    }

    /// <summary>Leaves the blinking to whoever calls <see cref="BlinkOnce"/>.</summary>
    public void StopBlinking()
    {
        blinksByItself = false;
        StopRoutine(blinking);
    }

    public IEnumerator BlinkOnce()
    {
        lids.IsActive = true;
        yield return Wait.Seconds(BlinkSeconds);
        lids.IsActive = IsAsleep;
    }

    protected override void OnActivated()
    {
        lids.IsActive = IsAsleep;
        if (blinksByItself) blinking = StartRoutine(Blink());
    }

    private IEnumerator Blink()
    {
        while (!IsAsleep)
        {
            yield return Wait.Seconds(Dice.Looks.Range(ShortestStare, LongestStare));
            yield return BlinkOnce();
        }
    }
}
