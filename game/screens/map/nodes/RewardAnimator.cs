using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Keeps a reward on the map shaking.</summary>
public sealed class RewardAnimator : FrameBehaviour
{
    public float duration = 1, strenghtX = 2.5f, strenghtY, randomness = 1;
    public int vibratto = 1;
    public bool fadeout = true;

    /// <summary>Moves by whole units only.</summary>
    public bool snappig;

    /// <summary>Seconds of rest between two shakes.</summary>
    public float pause;

    /// <summary>Begins anew whenever its window comes back; otherwise the first hiding ends it for good.</summary>
    public bool resumes;

    private bool hasBegun;

    protected override void OnActivated()
    {
        if (resumes || !hasBegun) StartRoutine(Shake());
        hasBegun = true;
    }

    private IEnumerator Shake()
    {
        while (true)
        {
            yield return Wait.Seconds(pause);
            yield return Placement.Shake(
                new Vector3(strenghtX, strenghtY, 0), duration, vibratto, randomness, fadeout, snappig);
        }
    }
}
