using Trelvane;

namespace Wordtug.Cards;

/// <summary>All cards, and what it takes to upgrade them.</summary>
public sealed class CardsConfig : ConfigNode
{
    public const string ConfigKey = "Cards", defaultNodeFileName = "CardsConfig";

    /// <summary>The highest card level, counted from 0.</summary>
    public int maximumLevel;

    /// <summary>The copies that must have been collected to leave a level.</summary>
    public int[] levellingThresholds = [0, 1, 2, 4, 8, 16, 32, 64, 128, 256, 512, 1024, 2048];

    // The coins that reaching a level takes.
    public int[] levellingNormalCardCosts = [0, 500, 1500, 4000, 8000, 16000, 40000, 60000, 80000];
    public int[] levellingRareCardCosts = [0, 5000, 12000, 32000, 55000, 80000, 160000, 240000, 400000];
    public int[] levellingEpicCardCosts = [0, 40000, 150000, 320000, 425000, 800000, 2000000, 3000000, 4000000];

    public List<Card> cards = [];

    /// <summary>Accepted from configurations; no rule reads them.</summary>
    public bool isNewCardsLimiterEnabled = true;
    public float averageCardLevelToExceedToGetNewCard = 1.5f;
    public float additionalChanceToGetNewCard = 0.1f;

    public override string Key => ConfigKey;
}
