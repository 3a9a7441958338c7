namespace Wordtug.Engine;

/// <summary>Moves one value of a target along a way that starts at what the value is and leads to a goal.</summary>
internal sealed class ValueTween<TTarget, TValue, TGoal>(
    TTarget target,
    double seconds,
    Func<TTarget, TValue> read,
    Action<TTarget, TValue> write,
    TGoal goal,
    Func<TValue, TGoal, float, TValue> way) : Tween(seconds)
{
    private TValue start = default!;

    private protected override void Begin() => start = read(target);

    private protected override void Show(int round, float share) => write(target, way(start, goal, share));
}
