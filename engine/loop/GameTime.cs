namespace Wordtug.Engine;

/// <summary>
/// Game time, which can be slowed, stopped and suspended, and real time, which always runs. <see cref="Haste"/>
/// quickens both; only what is called unhurried keeps to the clock on the wall.
/// </summary>
public static class GameTime
{
    public const float FixedStep = 0.02f;

    // A long load is no jump in the game.
    private const double LongestStep = 0.33;

    private const double LongestLook = 0.1;

    private static State state = new();

    /// <summary>Game seconds that the current frame covers.</summary>
    public static float Delta => (float)state.Delta;

    /// <summary>Real seconds that the current frame covers.</summary>
    public static float RealDelta => (float)state.RealDelta;

    /// <summary>Game seconds since the start.</summary>
    public static double Now => state.Now;

    /// <summary>Real seconds since the start.</summary>
    public static double RealNow => state.RealNow;

    /// <summary>Real seconds that the current frame took without any <see cref="Haste"/>: for what is heard.</summary>
    public static float UnhurriedDelta => (float)state.UnhurriedDelta;

    /// <summary>Real seconds since the start without any <see cref="Haste"/>: for the pauses between adverts.</summary>
    public static double UnhurriedNow => state.UnhurriedNow;

    /// <summary>Unhurried seconds with something new to see: of a long frame only the first part counts.</summary>
    public static double SeenNow => state.SeenNow;

    public static int FrameCount => state.FrameCount;

    /// <summary>How fast game time runs; 0 stops it.</summary>
    public static float Scale { get => state.Scale; set => state.Scale = Math.Max(0, value); }

    /// <summary>
    /// How many times faster time passes, real time too: what is under way happens in its order, only sooner.
    /// </summary>
    public static float Haste { get => state.Haste; set => state.Haste = Math.Max(1, value); }

    public static bool IsSuspended => state.Suspensions > 0;

    /// <summary>Stops game time and sound until the returned ending; frames and real time go on.</summary>
    public static IDisposable Suspend()
    {
        var suspended = state;
        suspended.Suspensions++;
        return new Ending(() => suspended.Suspensions--);
    }

    internal static void Reset() => state = new State();

    internal static void BeginFrame(double realSeconds)
    {
        state.UnhurriedDelta = realSeconds;
        state.UnhurriedNow += realSeconds;
        state.SeenNow += Math.Min(realSeconds, LongestLook);
        realSeconds = Math.Max(realSeconds, Math.Min(realSeconds * state.Haste, LongestStep));
        state.FrameCount++;
        state.RealDelta = realSeconds;
        state.RealNow += realSeconds;
        state.Delta = IsSuspended ? 0 : Math.Min(realSeconds, LongestStep) * state.Scale;
        state.Now += state.Delta;
        state.FixedDebt += state.Delta;
    }

    internal static bool TakeFixedStep()
    {
        if (state.FixedDebt < FixedStep) return false;
        state.FixedDebt -= FixedStep;
        return true;
    }

    private sealed class State
    {
        public double Delta, RealDelta, UnhurriedDelta, Now, RealNow, UnhurriedNow, SeenNow, FixedDebt;
        public int FrameCount, Suspensions;
        public float Scale = 1, Haste = 1;
    }
}
