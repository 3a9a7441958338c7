namespace Wordtug.Play;

/// <summary>The clocks of the round. They stand still while it is paused.</summary>
public static class Timer
{
    private static Countdown? master, word;
    private static float tracked;

    /// <summary>What is left of a round's time, in seconds and as a share.</summary>
    public static event Action<float, float>? TimeChanged;

    /// <summary>What is left of a word's own time, in seconds and as a share.</summary>
    public static event Action<float, float>? SingleWordTimeChanged;

    /// <summary>Seconds until the round is over.</summary>
    public static float time => master?.Left ?? 0;

    /// <summary>Seconds until the current word is lost.</summary>
    public static float singleWordTime => word?.Left ?? 0;

    /// <summary>Whole seconds since the round began.</summary>
    public static int timeTracked => (int)tracked;

    /// <summary>The round's time stands still; that of a word goes on.</summary>
    public static bool IsMasterPaused { get; private set; }

    /// <summary>Counts the round's time down. At 0 it waits until it is resumed.</summary>
    public static void StartCountdownTimer(float seconds, Action<float> updated, float floor = -1)
    {
        master = new Countdown(seconds, updated, floor);
        IsMasterPaused = false;
    }

    public static void StartSingleWordTimer(float seconds, Action<float> updated) =>
        word = new Countdown(seconds, updated);

    public static void StartTrackingTimer() => tracked = 0;

    public static void StopTimer() => master = word = null;

    public static void StopSingleWordTimer() => word = null;

    public static void PauseMasterTimer() => IsMasterPaused = true;

    public static void ResumeMasterTimer() => IsMasterPaused = false;

    public static void AddTime(int seconds) => master?.Left += seconds;

    internal static void Advance(float delta)
    {
        tracked += delta;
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
