using Wordtug.Progression;

namespace Wordtug.Cards;

/// <summary>What the player pays cards with.</summary>
public static class Mana
{
    public const float fullRegenerationTime = 35;
    public const int fullManaPoints = 10;

    public static ISignal<Action<int>> manaPointsChanged => Now.PointsChanged;

    public static ISignal<Action<float>> manaProgressChanged => Now.ProgressChanged;

    /// <summary>The bar is to show nothing, whatever is stored.</summary>
    public static ISignal<Action> BarReset => Now.BarReset;

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public static float currentManaProgress { get => Now.Pool.Progress; set => Now.Pool.Progress = value; }

    /// <summary>The whole points. They follow the progress again as soon as that changes.</summary>
    public static int currentManaPoints
    {
        get => Now.Points;
        set
        {
            if (value != 0 && value == Now.Points) return;
            Now.Points = value;
            Now.PointsChanged.Listeners?.Invoke(value);
        }
    }

    /// <summary>
    /// How quickly the bar fills: 0 halts it, less drains it. What is set here counts while no card holds a factor.
    /// </summary>
    public static float manaRegenerationFactor
    {
        get => Now.HeldFactors.Last?.Value ?? Now.Factor;
        set => Now.Factor = value;
    }

    /// <summary>A full bar rests, unless it is halted or drained.</summary>
    public static bool isRegenerating => Now.Flow.IsRunning && (currentManaProgress < 1 || manaRegenerationFactor <= 0);

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Sets the factor until the returned ending. Of several, the latest counts.</summary>
    public static IDisposable HoldFactor(float factor)
    {
        var factors = Now.HeldFactors;
        var held = factors.AddLast(factor);
        return new Ending(() => factors.Remove(held));
    }

    /// <summary>Shows the bar empty; the stored mana stays.</summary>
    public static void ResetMana() => Now.BarReset.Listeners?.Invoke();

    /// <summary>Lets the bar fill from empty.</summary>
    public static void RestartManaRegeneration()
    {
        currentManaProgress = 0;
        StartManaRegeneration();
    }

    public static void ResumeManaRegeneration()
    {
        if (!isRegenerating) StartManaRegeneration();
    }

    /// <summary>Lets the bar fill until the round ends.</summary>
    public static void StartManaRegeneration() => Now.Flow.Start();

    public static void StopManaRegeneration() => Now.Flow.Stop();

    public static void ConsumeMana(int points)
    {
        Now.Pool.Consume(points);
        ResumeManaRegeneration();
    }

    /// <summary>Leaves nothing of the last round's mana.</summary>
    internal static void Empty()
    {
        StopManaRegeneration();
        (currentManaProgress, currentManaPoints, manaRegenerationFactor) = (0, 0, 1);
    }

    private sealed class State
    {
        public readonly Signal<Action<int>> PointsChanged = new();
        public readonly Signal<Action<float>> ProgressChanged = new();
        public readonly Signal<Action> BarReset = new();
        public readonly ManaPool Pool = new();
        public readonly LinkedList<float> HeldFactors = [];
        public readonly ManaFlow Flow;
        public float Factor = 1;
        public int Points;

        public State()
        {
            // A beginner does not have to wait so long.
            Flow = new ManaFlow(Pool, () => manaRegenerationFactor + (Tutorial.IsFinished ? 0 : 1));
            Pool.ProgressChanged += progress =>
            {
                currentManaPoints = Pool.Points;
                ProgressChanged.Listeners?.Invoke(progress);
            };
        }
    }
}
