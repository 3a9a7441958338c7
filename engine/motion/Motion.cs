namespace Wordtug.Engine;

/// <summary>Motions of anything that can be read and written, and the end of those that run.</summary>
public static class Motion
{
    /// <summary>Runs a number from one value to another; name an owner unless it may outlive everything.</summary>
    public static Tween Number(float from, float to, float seconds, Action<float> show) =>
        new ValueTween<Action<float>, float, (float From, float To)>(
            show, seconds, _ => 0, (call, value) => call(value), (from, to),
            (_, way, share) => way.From + (way.To - way.From) * share);

    /// <summary>Ends all motions of an item, component or placement: where they are, or at their ends.</summary>
    public static void StopTweens(this SceneItem item, bool complete = false) =>
        Stage.Current.Tweens.Stop(item, complete);

    /// <inheritdoc cref="StopTweens(SceneItem, bool)"/>
    public static void StopTweens(this FrameBehaviour component, bool complete = false) =>
        Stage.Current.Tweens.Stop(component, complete);

    /// <inheritdoc cref="StopTweens(SceneItem, bool)"/>
    public static void StopTweens(this Placement placement, bool complete = false) =>
        Stage.Current.Tweens.Stop(placement, complete);

    /// <summary>Moves any value of a target.</summary>
    /// <param name="way">From the start value and the share of the way to the value there.</param>
    public static Tween Change<TTarget, TValue>(
        this TTarget target, float seconds, Func<TTarget, TValue> read, Action<TTarget, TValue> write,
        Func<TValue, float, TValue> way) where TTarget : class =>
        target.Change(seconds, read, write, way, (start, given, share) => given(start, share));

    /// <summary>The same for what is begun all the time: a way that is told its goal captures nothing.</summary>
    internal static Tween Change<TTarget, TValue, TGoal>(
        this TTarget target, float seconds, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TGoal goal,
        Func<TValue, TGoal, float, TValue> way) where TTarget : class =>
        new ValueTween<TTarget, TValue, TGoal>(target, seconds, read, write, goal, way).OwnedBy(target);
}
