using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>What the computer opponent pays cards with.</summary>
public static class BotMana
{
    /// <summary>How quickly it fills; 1 is the player's usual speed.</summary>
    public static float manaRegenerationFactor { get => Now.Factor; set => Now.Factor = value; }

    public static int currentManaPoints => Pool.Points;

    internal static ManaPool Pool => Now.Pool;

    private static State Now => Stage.Current.Own<State>();

    public static void ConsumeMana(int points) => Pool.Consume(points);

    /// <summary>Adds the mana of one frame.</summary>
    internal static void Regenerate()
    {
        if (!Timer.IsHeld) Pool.Regenerate(GameTime.Delta, manaRegenerationFactor);
    }

    private sealed class State
    {
        public readonly ManaPool Pool = new();
        public float Factor = 1;
    }
}
