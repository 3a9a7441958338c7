/*
 * Plays two clips on an Animator and checks the values they give an item, the order in which they
 * are entered and what is put back when one gives way to another. The animator sits on a sleeping
 * item, so its clips can be set before Awaken starts the first.
 */
namespace Wordtug.Tests;

public sealed class AnimatorTests
{
    [Test]
    public void Clips_move_from_where_things_stand_and_give_way_to_the_next()
    {
        Stage.Begin();
        var arm = new SceneItem("arm");
        arm.Placement.AnchoredPosition = new(10, 0);
        var animator = SceneItem.Asleep("captain").Add<Animator>();
        animator.clips =
        [
            Clip("idle", MotionValue.X, "0 0 10, 1 10 10"),
            Clip("attack", MotionValue.Scale, "0 1, 0.5 2"),
        ];
        animator.clips[0].loops = true;
        animator.clips[1].next = "idle";
        List<string> entered = [];
        animator.Entered += entered.Add;

        animator.Item.Awaken();
        Run(1.2f);
        // The looping curve rises by 10 a second and is added to the starting 10: 1.2 seconds are
        // 0.2 into the second round, so 10 + 2.
        Assert.That(arm.Placement.AnchoredPosition.X, Is.EqualTo(12).Within(0.01f));
        animator.Play("attack");
        Run(0.4f);
        // The attack has no track for X, so X returns to where it stood before idle.
        Assert.That(arm.Placement.AnchoredPosition.X, Is.EqualTo(10));
        // 0.4 of 0.5 seconds is a share of 0.8; between flat ends that gives 3 x 0.64 - 2 x 0.512
        // = 0.896 of the way from 1 to 2.
        Assert.That(arm.Placement.LocalScale.X, Is.EqualTo(1.896f).Within(0.01f));
        Run(0.2f);
        Assert.That(arm.Placement.LocalScale.X, Is.EqualTo(1));
        Assert.That(entered, Is.EqualTo(new[] { "idle", "attack", "idle" }));

        MotionClip Clip(string name, MotionValue value, string curve) => new()
        {
            name = name,
            tracks = [new MotionTrack { item = arm, value = value, curve = Curve.FromText(curve, arm)! }],
        };
    }

    private static void Run(float seconds)
    {
        for (var frame = 0; frame < MathF.Round(seconds * 10); frame++)
            Stage.Current.Frame(0.1);
    }
}
