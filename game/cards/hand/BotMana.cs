using System.Collections;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>What the computer opponent pays cards with. It fills by the round's steps, so a pause holds it.</summary>
public static class BotMana
{
    public static ISignal<Action<int>> manaPointsChanged => Now.PointsChanged;

    /// <summary>How quickly it fills; 1 is the player's usual speed.</summary>
    public static float manaRegenerationFactor { get => Now.Factor; set => Now.Factor = value; }

    /// <summary>From 0 to 1.</summary>
    public static float currentManaProgress { get => Now.Pool.Progress; set => Now.Pool.Progress = value; }

    public static int currentManaPoints => Now.Pool.Points;

    public static bool isRegenerating => Now.Regeneration is { IsDone: false };

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Lets it fill from what the opponent begins a round with.</summary>
    public static void RestartManaRegeneration()
    {
        currentManaProgress = Bot.botStartMana;
        StartManaRegeneration();
    }

    public static void ResumeManaRegeneration()
    {
        if (!isRegenerating) StartManaRegeneration();
    }

    public static void StartManaRegeneration()
    {
        StopManaRegeneration();
        Now.Regeneration = GameManager.Steps.Start(Regenerate());
    }

    public static void StopManaRegeneration() => Now.Regeneration?.Stop();

    public static void ConsumeMana(int points) => Now.Pool.Consume(points);

    private static IEnumerator Regenerate()
    {
        while (true)
        {
            yield return null;
            if (!Timer.IsHeld) Now.Pool.Regenerate(GameTime.Delta, manaRegenerationFactor);
        }
    }

    private sealed class State
    {
        public readonly Signal<Action<int>> PointsChanged = new();
        public readonly ManaPool Pool = new();
        public float Factor = 1;
        public Routine? Regeneration;

        public State() => Pool.PointsChanged += points => PointsChanged.Listeners?.Invoke(points);
    }
}
