/*
 * Checks that holding a RoutineGroup stops the clock of its waits, and that disposing it ends them
 * for good.
 */
namespace Wordtug.Tests.Engine;

public sealed class RoutineGroupTests
{
    [Test]
    public void The_seconds_of_a_wait_stand_still_while_the_group_is_held([Values] bool inRealTime)
    {
        var (stage, group, steps) = (Stage.Begin(), new RoutineGroup(), 0);
        group.After(inRealTime ? Wait.RealSeconds(0.3f) : Wait.Seconds(0.3f), () => steps++);
        stage.Frame(0.1);
        group.IsHeld = true;
        for (var i = 0; i < 10; i++) stage.Frame(0.1);
        group.IsHeld = false;
        // One frame before the hold and this one make 0.2 of the 0.3 seconds; the ten held frames
        // count for nothing, even in real time.
        stage.Frame(0.1);
        Assert.That(steps, Is.Zero);
        stage.Frame(0.1);
        Assert.That(steps, Is.EqualTo(1));
    }

    [Test]
    public void An_ended_group_takes_no_more_steps()
    {
        var (stage, group, steps) = (Stage.Begin(), new RoutineGroup(), 0);
        group.After(Wait.Seconds(0), () => steps++);
        group.Dispose();
        // A group that is disposed still answers with a routine, but one that is done already.
        var late = group.After(Wait.Seconds(0), () => steps++);
        stage.Frame(0.1);
        stage.Frame(0.1);
        Assert.That((steps, late.IsDone), Is.EqualTo((0, true)));
    }
}
