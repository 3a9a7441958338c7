using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The clocks of the round. They stand still while it is paused, and while anybody holds them.</summary>
public static class Timer
{
    /// <summary>Below this share of its time a clock is in danger.</summary>
    public const float dangerLevelProgress = 0.3f;

    /// <summary>The round's time begins to run.</summary>
    public static ISignal<Action> SpareClockStartedCountdown => Now.CountdownStarted;

    /// <summary>What is left of a round's time, in seconds and as a share.</summary>
    public static ISignal<Action<float, float>> TimeChanged => Now.TimeChanged;

    /// <summary>What is left of a word's own time, in seconds and as a share.</summary>
    public static ISignal<Action<float, float>> SingleWordTimeChanged => Now.WordTimeChanged;

    /// <summary>What was left of the word's time has been added to the round's time.</summary>
    public static ISignal<Action<SavedTime>> SavedTimeAdded => Now.SavedTimeAdded;

    /// <summary>Seconds until the round is over.</summary>
    public static float time { get => Now.Master.Left; set => Now.Master.Left = value; }

    /// <summary>The seconds that the round began with.</summary>
    public static float fullTime { get => Now.Master.Whole; set => Now.Master.Whole = value; }

    /// <summary>Seconds until the current word is lost.</summary>
    public static float singleWordTime { get => Now.Word.Left; set => Now.Word.Left = value; }

    /// <summary>The seconds that the current word began with.</summary>
    public static float fullSingleWordTime { get => Now.Word.Whole; set => Now.Word.Whole = value; }

    /// <summary>Whether the round's clock was started and not stopped; it may be paused or held.</summary>
    public static bool IsMasterRunning => Now.Master.IsRunning;

    /// <summary>Whether a word's clock was started, and has neither been stopped nor run out.</summary>
    public static bool IsWordRunning => Now.Word.IsRunning;

    /// <summary>Whole seconds since the round began.</summary>
    public static int timeTracked { get => (int)Now.Tracked; set => Now.Tracked = value; }

    /// <summary>All clocks stand: the round is paused, or <see cref="PauseTimerForTime"/> is not over.</summary>
    public static bool isPaused
    {
        get => Now.IsPaused || GameTime.RealNow < Now.StandsUntil;
        set => Now.IsPaused = value;
    }

    /// <summary>The clock of the game window, while there is one.</summary>
    public static TimerIndicator? timerIndicator
    {
        get => Seat<TimerIndicator>.Taken;
        set => Seat<TimerIndicator>.Taken = value;
    }

    /// <summary>Whether the scenario has paused the round's clock; that of a word goes on.</summary>
    public static bool isMasterPaused => Now.IsMasterPaused;

    /// <summary>Whether anybody holds both clocks.</summary>
    public static bool IsHeld => Now.Holds.IsLocked;

    /// <summary>The tutorial's hold on the clocks.</summary>
    public static bool IsPausedByTutorial { get => Now.Tutorial.IsHolding; set => Now.Tutorial.IsHolding = value; }

    /// <summary>The consent dialog's hold on the clocks.</summary>
    public static bool constentShown { get => Now.Consent.IsHolding; set => Now.Consent.IsHolding = value; }

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Stops both clocks until the returned ending: no time is lost, but the round lasts longer.</summary>
    public static IDisposable Hold() => Now.Holds.Hold();

    /// <summary>Counts the round's time down. At 0 it waits until it is resumed.</summary>
    public static void StartCountdownTimer(float seconds, Action<float> updated, float floor = -1)
    {
        Now.Master.Start(seconds, updated, floor);
        ResetTimer();
        Now.CountdownStarted.Listeners?.Invoke();
        Now.TimeChanged.Listeners?.Invoke(seconds, 1);
    }

    public static void StartSingleWordTimer(float seconds, Action<float> updated)
    {
        Now.Word.Start(seconds, updated);
        Now.WordTimeChanged.Listeners?.Invoke(seconds, 1);
        updated(seconds);
    }

    public static void StartTrackingTimer()
    {
        ResetTimer();
        timeTracked = 0;
    }

    /// <summary>Ends the scenario's pause and a timed one. A hold ends only by whoever took it.</summary>
    public static void ResetTimer()
    {
        (Now.IsMasterPaused, Now.StandsUntil) = (false, 0);
        timerIndicator?.SecondTimerEnable(false);
    }

    public static void StopTimer()
    {
        Now.Master.Stop();
        Now.Word.Stop();
        ClockSounds.StopSounds();
    }

    public static void StopSingleWordTimer() => Now.Word.Stop();

    /// <summary>Pauses the round's clock. For scenarios only; every other cause uses <see cref="Hold"/>.</summary>
    public static void PauseMasterTimer() => Now.IsMasterPaused = true;

    public static void ResumeMasterTimer() => Now.IsMasterPaused = false;

    /// <summary>Stops all clocks for so many real seconds; a shorter stop does not cut a longer one short.</summary>
    public static void PauseTimerForTime(float seconds) =>
        Now.StandsUntil = Math.Max(Now.StandsUntil, GameTime.RealNow + seconds);

    public static void AddTime(int seconds) => time += seconds;

    /// <summary>Adds what is left of the word's time to that of the round, up to what that began with.</summary>
    /// <param name="animationSeconds">How long the clocks take to show it.</param>
    public static void AddSavedTime(float animationSeconds)
    {
        var (master, word) = (Now.Master, Now.Word);
        var before = master.Share;
        master.Left = Math.Min(master.Whole, master.Left + word.Left);
        Now.SavedTimeAdded.Listeners?.Invoke(
            new SavedTime(before, master.Share, word.Share, master.Left, animationSeconds));
    }

    internal static void Advance(float delta)
    {
        var now = Now;
        if (isPaused) return;
        now.Tracked += delta;
        if (IsHeld) return;
        if (!now.IsMasterPaused) Advance(now.Master, delta, now.TimeChanged);
        if (now.Master is { IsRunning: true, Left: <= 0 }) PauseMasterTimer();
        Advance(now.Word, delta, now.WordTimeChanged);
        if (now.Word.Left <= 0) StopSingleWordTimer();
    }

    private static void Advance(Countdown clock, float delta, Signal<Action<float, float>> changed)
    {
        if (!clock.IsRunning) return;
        clock.Advance(delta);
        changed.Listeners?.Invoke(clock.Left, clock.Share);
    }

    private sealed class State
    {
        public readonly Signal<Action> CountdownStarted = new();
        public readonly Signal<Action<float, float>> TimeChanged = new(), WordTimeChanged = new();
        public readonly Signal<Action<SavedTime>> SavedTimeAdded = new();
        public readonly Semaphore Holds = new();
        public readonly Countdown Master = new(), Word = new();
        public float Tracked;
        public double StandsUntil;
        public bool IsPaused, IsMasterPaused;

        public Holder Tutorial => field ??= new Holder(Holds);

        public Holder Consent => field ??= new Holder(Holds);
    }
}

/// <summary>Time that a quick word won back: the round's share before and after, and the word's share.</summary>
public readonly record struct SavedTime(float From, float To, float Word, float SecondsLeft, float AnimationSeconds);
