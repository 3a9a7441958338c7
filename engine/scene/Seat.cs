namespace Wordtug.Engine;

/// <summary>Where the one component of a type is found on the current stage.</summary>
public sealed class Seat<T> where T : FrameBehaviour
{
    private T? taken;

    /// <summary>None when the seat was never taken, or its component is destroyed.</summary>
    public static T? Taken
    {
        get => Stage.Current.Own<Seat<T>>().taken is { IsDestroyed: false } one ? one : null;
        set => Stage.Current.Own<Seat<T>>().taken = value;
    }
}
