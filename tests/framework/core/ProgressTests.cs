/*
 * Checks how progress adds up across nested operations and shares, and how a scene unload reports
 * to it. OperationsProgressTracker keeps a stack of operations, each with a share of the one
 * around it, while CumulativeProgress takes shares one after another. Listeners collect the
 * values, so the order of the calls decides the result.
 */
using Trelvane.States;

namespace Wordtug.Tests.Framework;

/// <summary>The progress of nested operations, and the waits for scenes that feed it.</summary>
public sealed class ProgressTests
{
    [Test]
    public void A_nested_operation_fills_its_share_and_adds_all_of_it_however_far_it_got()
    {
        List<float> heard = [];
        var completions = 0;
        var tracker = new OperationsProgressTracker(heard.Add, () => completions++);
        var root = tracker.RegisterOperation();
        tracker.NextSuboperationMagnitude = 0.5f;
        tracker.RegisterOperation();
        tracker.NextSuboperationMagnitude = 0.5f;
        // The shares multiply: 0.2 of a half of a half is 0.05, the first value heard.
        tracker.RegisterOperation().Progress = 0.2f;
        root.Progress = 0.9f;   // refused while others run
        // Ends the innermost operation, which counts as full whatever it had reached: 0.25. The
        // next call does the same for its parent and gives 0.5.
        tracker.UnregisterOperation();
        tracker.UnregisterOperation();
        // Limited to 1. Ending the root below brings the completion and sets the tracker back to
        // 0, without another progress value.
        root.Progress = 1.5f;
        tracker.UnregisterOperation(root);
        Assert.That(heard, Is.EqualTo(new[] { 0.05f, 0.25f, 0.5f, 1f }).Within(1e-6));
        Assert.That((completions, tracker.Progress), Is.EqualTo((1, 0f)));
    }

    [Test]
    public void Equal_shares_complete_the_whole([Values(3, 7, 10)] int count)
    {
        var whole = new CumulativeProgress();
        var completions = 0;
        whole.Completed += () => completions++;
        // Starting a share finishes the one before it, so a single finish at the end is enough.
        // Ten times 0.1f adds up to slightly more than 1 in float, yet the result must be exactly
        // 1 and complete once.
        for (var i = 0; i < count; i++) whole.StartSubprogress(1f / count);
        whole.FinishSubprogress();
        Assert.That((whole.Progress, completions), Is.EqualTo((1f, 1)));
    }

    [Test]
    public void A_wait_lasts_until_its_scene_is_gone_and_not_at_all_without_one()
    {
        var stage = Stage.Begin();
        stage.Scenes.Create("Pier");
        var wait = new WaitForSceneUnload("Pier");
        List<float> heard = [];
        wait.ProgressChangedTo += heard.Add;
        Assert.That((wait.IsPending, new WaitForSceneUnload("Wreck").IsPending), Is.EqualTo((true, false)));
        stage.Frame(0.02);
        stage.Frame(0.02);
        // Read twice, because asking again after the end must not report the progress a second
        // time.
        Assert.That((wait.IsPending, wait.IsPending), Is.EqualTo((false, false)));
        Assert.That(heard, Is.EqualTo([1f]));
    }
}
