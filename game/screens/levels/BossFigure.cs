using System.Collections;

namespace Wordtug.Screens;

/// <summary>A boss who blinks now and then, or sleeps once beaten.</summary>
public sealed class BossFigure : FrameBehaviour
{
    private const float BlinkSeconds = 0.08f, ShortestStare = 2, LongestStare = 5;

    /// <summary>What moves when the boss looks around.</summary>
    public SceneItem eyes = null!;

    public SceneItem lids = null!;

    private bool isAsleep;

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
