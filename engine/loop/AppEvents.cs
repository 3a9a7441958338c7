namespace Wordtug.Engine;

/// <summary>What happens to the program as a whole.</summary>
public static class AppEvents
{
    /// <summary>True when the window was minimised, false when it is back.</summary>
    public static event Action<bool>? Paused;

    /// <summary>True when the window gained the keyboard, false when it lost it.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The program is about to end; everything still lives.</summary>
    public static event Action? Quitting;

    public static bool IsPaused { get; private set; }

    public static bool HasFocus { get; private set; } = true;

    /// <summary>Asked for by the game; the window closes at the end of the frame.</summary>
    public static bool IsQuitRequested { get; private set; }

    /// <summary>No frames are done: the window is minimised, and nobody has asked to stay awake.</summary>
    internal static bool IsAsleep => IsPaused && MayRest;

    /// <summary>Nobody has asked to stay awake.</summary>
    internal static bool MayRest => Stage.Current.Own<Wakers>().Count == 0;

    internal static bool IsFreshStartRequested { get; private set; }

    /// <summary>Keeps the frames coming while the window is minimised, until the returned ending.</summary>
    public static IDisposable StayAwake()
    {
        var wakers = Stage.Current.Own<Wakers>();
        wakers.Count++;
        return new Ending(() => wakers.Count--);
    }

    public static void RequestQuit() => IsQuitRequested = true;

    /// <summary>Starts the game again after this frame. Nothing of the present run is saved any more.</summary>
    public static void RequestFreshStart() => IsFreshStartRequested = true;

    internal static void Reset()
    {
        Paused = null;
        FocusChanged = null;
        Quitting = null;
        IsPaused = IsQuitRequested = IsFreshStartRequested = false;
        HasFocus = true;
    }

    internal static void RaisePaused(bool isPaused)
    {
        if (IsPaused == isPaused) return;
        IsPaused = isPaused;
        Guard.Each(Paused, listener => listener(isPaused));
    }

    internal static void RaiseFocusChanged(bool hasFocus)
    {
        if (HasFocus == hasFocus) return;
        HasFocus = hasFocus;
        Guard.Each(FocusChanged, listener => listener(hasFocus));
    }

    internal static void RaiseQuitting() => Guard.Each(Quitting, listener => listener());

    private sealed class Wakers
    {
        public int Count;
    }
}
