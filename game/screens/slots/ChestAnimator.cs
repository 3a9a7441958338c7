using System.Collections;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Lets a waiting chest jump, a hatching one rattle and a ready one wobble its covers.</summary>
public sealed class ChestAnimator : FrameBehaviour
{
    private const float Elasticity = 0.8f;

    public ContainerPicture picture = null!;

    private readonly List<Tween> moves = [];
    private Routine? repeating;

    private Placement Left => picture.left.Placement;
    private Placement Right => picture.right.Placement;

    public void JumpChest() => Repeat(2, () => [Placement.Punch(new Vector3(0, 26, 0), 1, vibrato: 5, Elasticity)]);

    public void HatchChest() => Repeat(3, () =>
    [
        Left.Punch(new Vector3(-8, 0, 0), 2, vibrato: 0, Elasticity),
        Right.Punch(new Vector3(8, 0, 0), 2, vibrato: 0, Elasticity),
    ]);

    public void OpenChest() => Repeat(2, () =>
    [
        Left.PunchTurn(new Vector3(0, 0, 10), 1, vibrato: 0),
        Right.PunchTurn(new Vector3(0, 0, -10), 1, vibrato: 0),
    ]);

    /// <summary>Ends the animation, and puts the chest back as it was.</summary>
    public void StopAnimate()
    {
        StopRoutine(repeating);
        moves.ForEach(move => move.Complete());
        moves.Clear();
    }

    private void Repeat(float everySeconds, Func<Tween[]> move)
    {
        StopAnimate();
        if (IsWorking) repeating = StartRoutine(Moving());

        IEnumerator Moving()
        {
            while (true)
            {
                yield return Wait.RealSeconds(everySeconds / 2);
                moves.Clear();
                moves.AddRange(move().Select(tween => tween.InRealTime()));
                yield return Wait.RealSeconds(everySeconds / 2);
            }
        }
    }
}
