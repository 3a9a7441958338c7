namespace Wordtug.Play;

/// <summary>The clocks of the round. They stand still while it is paused.</summary>
public static class Timer
{
    private static Countdown? master, word;
    private static float tracked;
    private static double heldUntil;

    /// <summary>The round's time begins to run.</summary>
    public static event Action? SpareClockStartedCountdown;

    /// <summary>What is left of a round's time, in seconds and as a share.</summary>
    public static event Action<float, float>? TimeChanged;

    /// <summary>What is left of a word's own time, in seconds and as a share.</summary>
    public static event Action<float, float>? SingleWordTimeChanged;

    /// <summary>The word's time went over to that of the round.</summary>
    public static event Action<SavedTime>? SavedTimeAdded;

    /// <summary>Seconds until the round is over.</summary>
    public static float time => master?.Left ?? 0;

    /// <summary>The seconds that the round began with.</summary>
    public static float fullTime => master?.Whole ?? 0;

    /// <summary>Seconds until the current word is lost.</summary>
    public static float singleWordTime => word?.Left ?? 0;

    /// <summary>The seconds that the current word began with.</summary>
    public static float fullSingleWordTime => word?.Whole ?? 0;

    /// <summary>Whole seconds since the round began.</summary>
    public static int timeTracked => (int)tracked;

    /// <summary>The round's time stands still; that of a word goes on.</summary>
    public static bool IsMasterPaused { get; private set; }

    /// <summary>A lesson explains something: no time is lost, but the round lasts longer.</summary>
    public static bool IsPausedByTutorial { get; set; }

    /// <summary>A question about the player's data lies over the round, with the same effect.</summary>
    public static bool IsConsentShown { get; set; }

    /// <summary>Counts the round's time down. At 0 it waits until it is resumed.</summary>
    public static void StartCountdownTimer(float seconds, Action<float> updated, float floor = -1)
    {
        master = new Countdown(seconds, updated, floor);
        IsMasterPaused = false;
        SpareClockStartedCountdown?.Invoke();
    }

    public static void StartSingleWordTimer(float seconds, Action<float> updated) =>
        word = new Countdown(seconds, updated);

    public static void StartTrackingTimer() => (tracked, heldUntil) = (0, 0);

    public static void StopTimer() => master = word = null;

    public static void StopSingleWordTimer() => word = null;

    public static void PauseMasterTimer() => IsMasterPaused = true;

    public static void ResumeMasterTimer() => IsMasterPaused = false;

    /// <summary>Holds all clocks for so many real seconds.</summary>
    public static void PauseTimerForTime(float seconds) => heldUntil = GameTime.RealNow + seconds;

    public static void AddTime(int seconds) => master?.Left += seconds;

    /// <summary>Adds what is left of the word's time to that of the round, which never exceeds what it began with.</summary>
    /// <param name="animationSeconds">How long the clocks take to show it.</param>
    public static void AddSavedTime(float animationSeconds)
    {
        if (master is null || word is null) return;
        var before = master.Share;
        master.Left = Math.Min(master.Whole, master.Left + word.Left);
        SavedTimeAdded?.Invoke(new SavedTime(before, master.Share, word.Share, master.Left, animationSeconds));
    }

    /// <summary>Begins a run of the program.</summary>
    internal static void Reset()
    {
        StopTimer();
        StartTrackingTimer();
        IsMasterPaused = IsPausedByTutorial = IsConsentShown = false;
    }

    internal static void Advance(float delta)
    {
        if (GameTime.RealNow < heldUntil) return;
        tracked += delta;
        if (IsPausedByTutorial || IsConsentShown) return;
        if (!IsMasterPaused) Advance(master, delta, TimeChanged);
        if (master is { Left: <= 0 }) IsMasterPaused = true;
        Advance(word, delta, SingleWordTimeChanged);
        if (word is { Left: <= 0 }) word = null;
    }

    private static void Advance(Countdown? clock, float delta, Action<float, float>? changed)
    {
        if (clock is null) return;
        clock.Advance(delta);
        changed?.Invoke(clock.Left, clock.Share);
    }
}

/// <summary>Time that a quick word won back: the round's share before and after, and the word's share that is gone.</summary>
public readonly record struct SavedTime(float From, float To, float Word, float SecondsLeft, float AnimationSeconds);
