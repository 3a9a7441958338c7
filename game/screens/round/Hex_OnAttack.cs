using System.Collections;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Plays an avatar's attack sound when the animator beside it strikes.</summary>
public sealed class Hex_OnAttack : FrameBehaviour
{
    /// <summary>The clip with the blow, and the seconds until it lands.</summary>
    public string clip = "attack";

    public float attackSoundDelay = 0.3f;

    protected override void OnActivated()
    {
        if (Item.Get<Animator>() is not { } animator) return;
        animator.Entered += Hear;
        UntilDeactivated.Add(() => animator.Entered -= Hear);
    }

    private void Hear(string entered)
    {
        if (entered == clip) Stage.Current.Routines.Start(Strike(attackSoundDelay));
    }

    // It is heard even if the avatar is gone by then.
    private static IEnumerator Strike(float delay)
    {
        yield return Wait.Seconds(delay);
        Core.Audio.Play("avatar_attack");
    }
}
