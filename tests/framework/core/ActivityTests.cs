/*
 * Checks the activity service, which blocks the game with a substate while somebody is busy. The
 * setup starts a core with two plain states and the activity substate; the tests enter, leave and
 * switch states and let the core run in between. Callbacks write their name and result into a
 * list, so both order and success can be compared. One test starts the core anew with its own
 * plugins service, which plays a cover from outside.
 */
using Trelvane;
using Trelvane.Plugins;
using Trelvane.States;
using Trelvane.TestPlugins;

namespace Wordtug.Tests.Framework;

public sealed class ActivityTests
{
    private readonly List<string> answers = [];

    [SetUp]
    public void SetUp()
    {
        answers.Clear();
        // Nested types are looked up by their reflection name, with a plus between outer and inner
        // type. The short "+Plain" is widened to that form before the start.
        TestCore.Start("""
            {"states":{"initialState":"menu",
            "states":[{"identifier":"menu","type":"+Plain"},{"identifier":"game","type":"+Plain"}],
            "subStates":[{"key":"activity","type":"Trelvane.States.ActivitySubstate"}]}}
            """.Replace("+", "Wordtug.Tests.Framework.ActivityTests+"),
            typeof(IActivityService), typeof(ActivityService));
    }

    /// <summary>
    /// This asks what the state stack shows now, while IsEntered tells whether an activity is
    /// wanted; before the first state or during a switch the two can differ.
    /// </summary>
    private static bool IsBlocked => Core.States.Active is ActivitySubstate;

    [Test]
    public void It_lasts_until_the_last_one_has_left()
    {
        // The run lets the first state become active, without which an entry would wait
        // unanswered.
        TestCore.Run(30);
        Enter("first");
        Enter("second");
        Exit("one");
        // Two entries need two exits: after the first exit one is still open and the substate
        // stays.
        Assert.That((Core.Activity.IsEntered, IsBlocked), Is.EqualTo((true, true)));
        Exit("two");
        Assert.That((Core.Activity.IsEntered, IsBlocked), Is.EqualTo((false, false)));
        Assert.That(answers, Is.EqualTo(["first True", "second True", "one True", "two True"]));
    }

    [Test]
    public void A_substate_that_somebody_else_entered_is_left_to_them()
    {
        TestCore.Run(30);
        Core.States.EnterSubstate("activity");
        // These steps give the service the chance to remove a substate it did not enter itself; it
        // must stay on the stack.
        TestCore.Run(5);
        Assert.That(Core.States.StateStack.Select(state => state.Identifier), Is.EqualTo(["menu", "activity"]));
        Core.States.ExitCurrentState();
        Assert.That(Core.States.Active?.Identifier, Is.EqualTo("menu"));
    }

    [Test]
    public void What_covers_the_game_from_outside_blocks_it_too()
    {
        // This replaces the core from the setup, so that the plugins service below is the one in
        // use.
        TestCore.Start("""
            {"servicesFacade":{"servicesConfig":{
                "pluginsServiceType":"Wordtug.Tests.Framework.ActivityTests+Outside"}}}
            """, typeof(IActivityService), typeof(ActivityService), typeof(IPluginsService), typeof(Outside));
        var outside = (Outside)Core.Plugins!;

        Core.Activity.Enter();
        // An uncover without a cover before it must not use up the activity that was entered in
        // the line above.
        outside.Uncover();
        Assert.That(Core.Activity.IsEntered, Is.True, "somebody else's activity goes on");
        Core.Activity.Exit();
        // With the own activity left, the cover alone keeps it entered, and the uncover then ends
        // it.
        outside.Cover();
        Assert.That(Core.Activity.IsEntered, Is.True);
        outside.Uncover();
        Assert.That(Core.Activity.IsEntered, Is.False);
    }

    [Test]
    public void It_waits_for_the_first_state_and_comes_back_after_each_switch()
    {
        Enter("early");
        // No state is active yet, so the entry is held back and its callback has not been called.
        Assert.That((answers.Count, IsBlocked), Is.EqualTo((0, false)));
        TestCore.Run(30);
        Assert.That(answers, Is.EqualTo(["early True"]));
        Core.States.SwitchState("game");
        TestCore.Run(30);
        Assert.That((Core.States.CurrentState?.Identifier, IsBlocked), Is.EqualTo(("game", true)));
        // The new state becomes active first and turns inactive when the substate comes back above
        // it. The string is static and grows through the tests, hence the look at its end alone.
        Assert.That(Plain.activations, Does.EndWith("game on,game off"), "the new state was told first");
        Exit("late");
        Assert.That(Core.States.Active?.Identifier, Is.EqualTo("game"));
    }

    [Test]
    public void Left_and_entered_again_during_a_switch_it_still_blocks()
    {
        TestCore.Run(30);
        Enter("first");
        Core.States.SwitchState("game");
        // Leaving and entering fall into the switch, before the core runs on; the last wish
        // counts, and both calls still get their answer.
        Exit("left");
        Enter("again");
        TestCore.Run(30);
        Assert.That(IsBlocked, Is.True);
        Exit("end");
        Assert.That(IsBlocked, Is.False);
        Assert.That(answers, Is.EqualTo(["first True", "left True", "again True", "end True"]));
    }

    [Test]
    public void Left_before_it_could_begin_it_answers_both()
    {
        Enter("early");
        Exit("left");
        TestCore.Run(30);
        // The entry is told False because it was left before it could begin, the exit True;
        // neither callback is lost.
        Assert.That((answers, IsBlocked), Is.EqualTo((new List<string> { "early False", "left True" }, false)));
    }

    private void Enter(string name) => Core.Activity.Enter(callback: ok => answers.Add($"{name} {ok}"));

    private void Exit(string name) => Core.Activity.Exit(callback: ok => answers.Add($"{name} {ok}"));

    private sealed class Plain : State
    {
        public static string activations = "";

        protected override void BecameActive(IState? previousState) => activations += $",{Identifier} on";

        protected override void BecameInactive(IState? nextState) => activations += $",{Identifier} off";
    }

    /// <summary>
    /// A plugins service that can do little more than raise the two touch events. Members the test
    /// does not need throw, so unexpected use shows up as an error.
    /// </summary>
    [RequiredServices]
    private sealed class Outside : CoreService, IPluginsService, ISystem
    {
        public event Action? Initialized;
        public event Action? DisableAllTouches;
        public event Action? EnableAllTouches;
        /// <summary>
        /// Subscribers are accepted and dropped, as these events are not raised here.
        /// </summary>
        public event Action? BackFromBackground { add { } remove { } }
        public event Action<string>? StartWithShortcutItem { add { } remove { } }

        /// <summary>
        /// One object plays both the service and its system part, so the touch events can be raised
        /// from here.
        /// </summary>
        public ISystem System => this;
        /// <summary>
        /// Tracking is borrowed from the test plugins and made once, where the other parts throw.
        /// </summary>
        public ITracking Tracking { get; } = new TestPluginsService().Tracking;
        public GameState GameState => throw new NotSupportedException();
        public IAds Ads => throw new NotSupportedException();
        public ISocial Social => throw new NotSupportedException();
        public IPushNotification PushNotification => throw new NotSupportedException();
        public ILocalNotification LocalNotification => throw new NotSupportedException();
        public IConfig Config => throw new NotSupportedException();
        public IGameServices GameServices => throw new NotSupportedException();
        public Trelvane.Plugins.Privacy.IPrivacy Privacy => throw new NotSupportedException();

        public void Cover() => DisableAllTouches?.Invoke();

        public void Uncover() => EnableAllTouches?.Invoke();

        public void SetGameState(GameState state) => throw new NotSupportedException();
        public void CopyToClipboard(string text) => throw new NotSupportedException();
        public string GetDeviceLocalization() => throw new NotSupportedException();
        public string GetDeviceLanguage() => throw new NotSupportedException();
        public string GetDeviceTypeString() => throw new NotSupportedException();
        public void Vibrate(VibrationLevel level) => throw new NotSupportedException();
        public void EnableOnDemandVibration() => throw new NotSupportedException();
        public void DisableOnDemandVibration() => throw new NotSupportedException();
        public bool IsOnDemandVibrationEnabled() => throw new NotSupportedException();

        /// <summary>
        /// Raised when the core initializes the service; without subscribers nothing happens.
        /// </summary>
        protected override void Initialize() => Initialized?.Invoke();

        protected override void Deinitialize() { }
    }
}
