/*
 * Keeps the computer's mana in a State owned by the current stage, where a flow fills a pool at
 * the pace of a factor. The static members only pass calls on to that State.
 */
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>What the computer opponent pays cards with.</summary>
public static class BotMana
{
    public static ISignal<Action<int>> manaPointsChanged => Now.PointsChanged;

    /// <summary>How quickly it fills; 1 is the player's usual speed.</summary>
    public static float manaRegenerationFactor { get => Now.Factor; set => Now.Factor = value; }

    /// <summary>From 0 to 1.</summary>
    public static float currentManaProgress { get => Now.Pool.Progress; set => Now.Pool.Progress = value; }

    public static int currentManaPoints
    {
        get => Now.Pool.Points;
        set
        {
            // Points that already match leave the progress untouched. The cast keeps the division
            // from dropping the fraction.
            if (value != currentManaPoints) currentManaProgress = (float)value / Mana.fullManaPoints;
        }
    }

    /// <summary>
    /// A full pool counts as not regenerating even while the flow runs, so ResumeManaRegeneration
    /// then calls Start again.
    /// </summary>
    public static bool isRegenerating => Now.Flow.IsRunning && currentManaProgress < 1;

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Lets it fill from what the opponent begins a round with.</summary>
    public static void RestartManaRegeneration()
    {
        // Set before the flow starts, so that filling begins from this share.
        currentManaProgress = Bot.botStartMana;
        StartManaRegeneration();
    }

    public static void ResumeManaRegeneration()
    {
        if (!isRegenerating) StartManaRegeneration();
    }

    public static void StartManaRegeneration() => Now.Flow.Start();

    public static void StopManaRegeneration() => Now.Flow.Stop();

    public static void ConsumeMana(int points)
    {
        Now.Pool.Consume(points);
        ResumeManaRegeneration();
    }

    private sealed class State
    {
        public readonly Signal<Action<int>> PointsChanged = new();
        public readonly ManaPool Pool = new();
        public readonly ManaFlow Flow;
        public float Factor = 1;

        public State()
        {
            // Passed as a function so the flow can read a factor set later; the bare value would
            // stay 1.
            Flow = new ManaFlow(Pool, () => Factor);
            Pool.PointsChanged += points => PointsChanged.Listeners?.Invoke(points);
        }
    }
}
