namespace Wordtug.Cards;

/// <summary>Finds cards in the catalogue, and keeps what they do to the rope of a duel.</summary>
public static class CardsManager
{
    public static CardsConfig cardsConfig => WSResourcesManager.cardsConfig;

    /// <summary>How many places a word of either side pulls the rope.</summary>
    public static int scoreMultiplier { get => Now.ScoreMultiplier; set => Now.ScoreMultiplier = value; }

    /// <summary>The multiplier's card has ended; it still counts for the current word.</summary>
    public static bool shouldResetScoreMultipier { get => Now.IsMultiplierSpent; set => Now.IsMultiplierSpent = value; }

    /// <summary>The opponent's words do not move the rope.</summary>
    public static bool isGuardianAngelActive { get => Now.HasAngel; set => Now.HasAngel = value; }

    private static State Now => Stage.Current.Own<State>();

    public static Card? GetCard(string cardID) => CardCatalogue.GetCard(cardID);

    public static void ResetScoreMultiplier() => (scoreMultiplier, shouldResetScoreMultipier) = (1, false);

    private sealed class State
    {
        public int ScoreMultiplier = 1;
        public bool IsMultiplierSpent, HasAngel;
    }
}
