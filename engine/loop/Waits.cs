namespace Wordtug.Engine;

/// <summary>Something a routine can wait for: asked at once, then once in each frame.</summary>
public interface IPending
{
    bool IsPending { get; }
}

/// <summary>The plain waits that a routine may yield; null waits for the next frame.</summary>
public sealed class Wait
{
    /// <summary>Until this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new(WaitKind.EndOfFrame, 0);

    /// <summary>Until the next fixed step of game time.</summary>
    public static readonly Wait FixedStep = new(WaitKind.FixedStep, 0);

    private Wait(WaitKind kind, float seconds) => (Kind, Length) = (kind, seconds);

    internal WaitKind Kind { get; }
    internal float Length { get; }

    /// <summary>Seconds of game time; 0 still costs a frame.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.GameSeconds, seconds);

    /// <summary>Seconds of real time; 0 still costs a frame.</summary>
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);
}

internal enum WaitKind
{
    NextFrame,
    GameSeconds,
    RealSeconds,
    EndOfFrame,
    FixedStep,
    Pending,
    Routine,
}
