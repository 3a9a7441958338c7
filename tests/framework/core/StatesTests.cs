/*
 * Checks the state service: switching, substates, progress, scene ownership, reloading and
 * stopping. SetUp starts a framework with three configured states, runs frames until "one" is
 * active and then empties the shared list, so a test sees just its own events. The nested states
 * write their callbacks into that list under their configured identifier. Switches between states
 * take frames, so tests call RunUntilReady after asking for one, whereas the substate here is
 * entered and left within the call.
 */
using System.Collections;
using Trelvane;
using Trelvane.States;

namespace Wordtug.Tests.Framework;

public sealed class StatesTests
{
    /// <summary>
    /// Start puts this in place of each plus sign, so "+One" in a configuration becomes the full
    /// name of the nested class.
    /// </summary>
    private const string Prefix = "Wordtug.Tests.Framework.StatesTests+";

    private static readonly List<string> seen = [];

    /// <summary>
    /// Asks Core at each use, because a test may start the framework anew and a kept reference
    /// would go stale.
    /// </summary>
    private static IStateService States => Core.States;

    [SetUp]
    public void SetUp()
    {
        Start("""
            {"identifier":"one","type":"+One"},
            {"identifier":"two","type":"+Two","substatesConfig":[{"key":"kept"}]},
            {"identifier":"failing","type":"+Failing"}
            """);
        RunUntilReady();
        // Drops what state "one" noted while it was entered.
        seen.Clear();
    }

    [Test]
    public void A_switch_tells_the_old_state_and_then_the_new_one()
    {
        States.ActiveStateChanged += (last, next) => seen.Add($"{last?.Identifier} to {next?.Identifier}");
        States.SwitchState("two", state => seen.Add("done with " + state.Identifier));
        Assert.That(States.IsSwitchingState, Is.True);
        RunUntilReady();
        // The old state is inactive before it is exited, and the new one, with its configured
        // substate, is loaded before ActiveStateChanged is raised. The callback of the switch
        // comes last.
        Assert.That(seen, Is.EqualTo([
            "one inactive", "one exited", "two loading", "kept loading", "one to two",
            "two entered", "two active", "done with two"]));
    }

    [Test]
    public void A_request_during_a_switch_is_refused()
    {
        States.SwitchState("two");
        // This and the next two requests come before a frame has run, so the switch to "two" is
        // still on and they must leave no trace, not even a queued one.
        States.SwitchState("one");
        States.EnterSubstate("kept");
        States.ExitCurrentState();
        RunUntilReady();
        Assert.That(States.StateStack.Select(state => state.Identifier), Is.EqualTo(["two"]));
    }

    [Test]
    public void A_state_may_ask_for_the_next_one_as_soon_as_it_is_active()
    {
        // SwitchState returns the state before it is active, which leaves time to subscribe. The
        // handler then asks from within the activation, when a service that still counted itself
        // as switching would refuse.
        States.SwitchState<Two>()!.Activated += _ => States.SwitchState("one");
        RunUntilReady();
        Assert.That(States.Active, Is.TypeOf<One>());
    }

    [Test]
    public void A_state_that_fails_in_every_step_is_entered_and_left_all_the_same()
    {
        // Failing throws while loading, entering, becoming inactive and unloading, so the way in
        // and the way out both meet errors.
        States.SwitchState("failing");
        RunUntilReady();
        Assert.That(States.Active?.Identifier, Is.EqualTo("failing"));
        States.SwitchState("one");
        RunUntilReady();
        Assert.That(States.Active?.Identifier, Is.EqualTo("one"));
    }

    [Test]
    public void Progress_runs_from_0_to_1_without_steps_back()
    {
        List<float> progress = [];
        States.ProgressChangedTo += progress.Add;
        States.SwitchState("two");
        RunUntilReady();
        Assert.That(progress, Is.Ordered.And.Not.Empty);
        // The last value told is 1, while the property is already back at 0; that return is not
        // announced, or the list would not be ordered.
        Assert.That((progress[^1], States.Progress), Is.EqualTo((1f, 0f)));
    }

    [Test]
    public void A_scene_goes_with_its_last_holder_a_frame_after_it_has_stopped_being_the_active_one()
    {
        var all = Stage.Current.Scenes;
        all.Active = all.Create("Pier");
        var scenes = new RequiredScenes(new OperationsProgressTracker(_ => { }, () => seen.Add("complete")));
        // Naming the scene twice makes two holders, so one release must not unload it.
        scenes.LockScenes(["Pier", "Pier"]);
        // The array is built before the first round and so holds Pier and then the framework's
        // scene. After the first release Pier stays active; after the second the framework's scene
        // takes over, but Pier can still be found.
        foreach (var active in new[] { all.Active, Core.Scene })
        {
            scenes.ReleaseScenes(["Pier"]);
            StateLoader.Run(() => scenes.Update(null, clearsMemory: false));
            Assert.That((all.Active, all.Find("Pier") is null), Is.EqualTo((active, false)));
            // Gives the unloading its frames; after the first round they show that a scene with a
            // holder left survives them.
            for (var frame = 0; frame < 5; frame++) Stage.Current.Frame(0.02);
        }
        Assert.That(all.Find("Pier"), Is.Null);
        Assert.That(seen, Is.EqualTo(["complete", "complete"]));
    }

    [Test]
    public void A_substate_stands_on_the_state_until_it_leaves()
    {
        States.EnterSubstate("kept", _ => seen.Add("callback"));
        Assert.That((States.Active?.Identifier, States.CurrentState?.Identifier), Is.EqualTo(("kept", "one")));
        States.ExitCurrentState();
        Assert.That(States.Active?.Identifier, Is.EqualTo("one"));
        // The callback comes on leaving, just before the exit, and not on entering. A substate is
        // exited before it turns inactive, the reverse of a switched state.
        Assert.That(seen, Is.EqualTo([
            "kept loading", "one inactive", "kept entered", "kept active",
            "callback", "kept exited", "kept inactive", "one active"]));
    }

    [Test]
    public void A_switch_takes_substates_away_and_their_callbacks_with_them()
    {
        States.EnterSubstate("kept", _ => seen.Add("callback"));
        States.SwitchState("two");
        RunUntilReady();
        States.EnterSubstate("kept");
        // Leaves the second visit, which had no callback. The callback of the first visit must not
        // turn up here either.
        States.ExitCurrentState();
        Assert.That(seen, Has.No.Member("callback"));
        // State "two" lists "kept" in its configuration, so the instance loaded under "one" is
        // carried over instead of being loaded again.
        Assert.That(seen.Count(line => line == "kept loading"), Is.EqualTo(1), "the second state keeps it");
    }

    [Test]
    public void Scenes_stay_while_a_state_needs_them()
    {
        Start("""
            {"identifier":"one","type":"+One","scenes":["shared","own"]},
            {"identifier":"two","type":"+Two","scenes":["shared"]}
            """);
        // Created after the start but before a frame runs, so the scenes are there while state
        // "one" loads.
        Stage.Current.Scenes.Create("shared");
        Stage.Current.Scenes.Create("own");
        Stage.Current.Scenes.Create("foreign");
        List<string> unloaded = [];
        Stage.Current.Scenes.Unloaded += scene => unloaded.Add(scene.Name);
        RunUntilReady();
        // The first scene in the state's list becomes the active one.
        Assert.That(Stage.Current.Scenes.Active.Name, Is.EqualTo("shared"));
        States.SwitchState("two");
        RunUntilReady();
        // Both states list "shared", so it stays, and "foreign" stays because no state lists it.
        Assert.That(unloaded, Is.EqualTo(["own"]));
        States.ExitCurrentState();
        RunUntilReady();
        Assert.That(unloaded, Is.EqualTo(["own", "shared"]));
        Assert.That(Stage.Current.Scenes.Active, Is.EqualTo(Core.Scene));
    }

    /// <summary>
    /// The setting moves the destruction of the old state from before the release of its scenes to
    /// after it. In both cases "unloaded" follows the loss of the scene.
    /// </summary>
    [TestCase("false", "destroyed, scene gone, unloaded")]
    [TestCase("true", "scene gone, unloaded, destroyed")]
    public void A_state_is_told_that_it_is_unloaded_when_its_scenes_are_gone(string releasesFirst, string expected)
    {
        Start($$"""
            {"identifier":"one","type":"+One","scenes":["own","Core"],
             "releaseScenesBeforeLoadingNewState":{{releasesFirst}}},
            {"identifier":"two","type":"+Two"}
            """);
        Stage.Current.Scenes.Create("own");
        RunUntilReady();
        List<string> heard = [];
        Stage.Current.Scenes.Unloaded += _ => heard.Add("scene gone");
        States.Active!.Unloaded += () => heard.Add("unloaded");
        States.Active.Destroyed += () => heard.Add("destroyed");
        States.SwitchState("two");
        RunUntilReady();
        Assert.That(string.Join(", ", heard), Is.EqualTo(expected), "the framework's own scene stays");
    }

    [Test]
    public void A_reloaded_state_goes_on_but_is_made_anew_the_next_time()
    {
        var first = States.Active!;
        first.Destroyed += () => seen.Add("destroyed");
        States.ReloadCurrentState();
        RunUntilReady();
        // The reload raises Destroyed on the very instance that remains active; the next switch
        // then has to create another.
        Assert.That((States.Active, seen.Contains("destroyed")), Is.EqualTo((first, true)));
        Assert.That(States.SwitchState<One>(), Is.Not.Null.And.Not.SameAs(first));
    }

    [Test]
    public void Without_a_first_state_the_idle_one_is_active_at_once()
    {
        // No frame is run here, so the idle state has to be in place when the start returns.
        TestCore.Start("""{"states":{}}""");
        Assert.That((States.Active is CoreIdleState, States.IsSwitchingState), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_framework_stops_during_a_switch_and_starts_again()
    {
        States.SwitchState("two");
        var isStopped = false;
        // Asked for in the middle of the switch, which must not keep the framework from stopping.
        Core.Deinitialize(() => isStopped = true);
        TestCore.Run(30);
        Assert.That((isStopped, Core.IsInitialized), Is.EqualTo((true, false)));
        Assert.That(Core.GetService<IStateService>(), Is.Null);
        SetUp();
        Assert.That(States.Active?.Identifier, Is.EqualTo("one"));
    }

    /// <summary>
    /// The states go in before the plus signs are replaced, so theirs are expanded too. The texts
    /// passed in must therefore hold no other plus sign.
    /// </summary>
    private static void Start(string states) => TestCore.Start("""
        {"states":{"initialState":"one","states":[STATES],"subStates":[{"key":"kept","type":"+Kept"}]}}
        """.Replace("STATES", states).Replace("+", Prefix));

    private static void RunUntilReady()
    {
        // Runs no frame when no switch is on. The limit of 100 turns a switch that hangs into a
        // failed assertion instead of an endless loop.
        for (var frames = 0; States.IsSwitchingState && frames < 100; frames++)
            Stage.Current.Frame(0.1);
        Assert.That(States.IsSwitchingState, Is.False);
    }

    /// <summary>
    /// An iterator, so the line is noted when the loader first advances it and not when ProcessLoad
    /// is called. The single yield makes loading last beyond that first step.
    /// </summary>
    private static IEnumerator Note(string line)
    {
        seen.Add(line);
        yield return null;
    }

    private class One : State
    {
        public override IEnumerator ProcessLoad() => Note(Identifier + " loading");

        protected override void OnEnter(IState? previousState) => seen.Add(Identifier + " entered");

        protected override void OnExit(IState? nextState) => seen.Add(Identifier + " exited");

        protected override void BecameActive(IState? previousState) => seen.Add(Identifier + " active");

        protected override void BecameInactive(IState? nextState) => seen.Add(Identifier + " inactive");
    }

    /// <summary>
    /// Adds nothing but a type of its own, which the configuration and SwitchState&lt;Two&gt; need
    /// to tell it from One.
    /// </summary>
    private sealed class Two : One;

    private sealed class Kept : SubState
    {
        public override IEnumerator ProcessLoad()
        {
            seen.Add(Identifier + " loading");
            // Ends without yielding, so loading asks for no extra frame; the substate tests assert
            // right after EnterSubstate.
            yield break;
        }

        protected override void OnEnter(IState? previousState) => seen.Add(Identifier + " entered");

        protected override void OnExit(IState? nextState) => seen.Add(Identifier + " exited");

        protected override void BecameActive(IState? previousState) => seen.Add(Identifier + " active");

        protected override void BecameInactive(IState? nextState) => seen.Add(Identifier + " inactive");
    }

    private sealed class Failing : State
    {
        /// <summary>
        /// Throws at the call itself, before there is an enumerator to advance.
        /// </summary>
        public override IEnumerator ProcessLoad() => throw new InvalidOperationException("expected");

        public override IEnumerator ProcessUnload(IState? nextState) => throw new InvalidOperationException("expected");

        protected override void OnEnter(IState? previousState) => throw new InvalidOperationException("expected");

        protected override void BecameInactive(IState? nextState) => throw new InvalidOperationException("expected");
    }
}
