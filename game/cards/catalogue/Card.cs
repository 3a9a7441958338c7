using Wordtug.Progression;

namespace Wordtug.Cards;

public enum CardType
{
    Help = 0,
    Attack = 1,
    Defence = 2,
}

/// <summary>A card as it is configured. Lists have an entry for each level, the first for level 0.</summary>
public sealed class Card
{
    public string ID = "";
    public bool isEnabled = true;
    public CardType type;
    public Rarity group;
    public int manaCost;

    /// <summary>The next word of either side ends the effect, which runs without a countdown.</summary>
    public bool isStoppedByWordFound;

    /// <summary>The next word of either side ends the effect before its time.</summary>
    public bool isInterruptedByWordFound;

    public bool isAffectingBothPlayers;

    /// <summary>The effect begins only after its duration.</summary>
    public bool isDurationDelay;

    /// <summary>How long the effect lasts on each level, in seconds. Meanwhile the card rests.</summary>
    public float[] effectDuration = [];

    /// <summary>Its seconds count also where a level lays the card out, for nobody can find a word under it.</summary>
    public bool keepsTimeLimit;

    /// <summary>Tells what those seconds are, for a card whose effect ends at another time.</summary>
    public string durationName = "";

    /// <summary>Whether the card's parameter is its mana cost.</summary>
    public bool isParameterManaCost;

    public float[] parameter = [];
    public string parameterName = "";
    public string parameterUnit = "";

    public float botWordSearchingSpeedModifier = 1;
    public float botWordSearchingAdditionalSpeedModifierForEveryLevel;

    /// <summary>The seconds that the card adds to the bot's search for a word.</summary>
    public float botWordSearchingTimeAdded = 1;

    /// <summary>The class that performs the card on the player's side.</summary>
    public string effectTypeName => $"{ID}Effect";

    /// <summary>The class that performs the card on the computer opponent's side.</summary>
    public string botEffectTypeName => $"{ID}BotEffect";

    /// <summary>Whether the card acts to the end of a level that lays it out.</summary>
    public bool LastsWholeLevel => !isStoppedByWordFound && !isInterruptedByWordFound && !keepsTimeLimit;

    /// <summary>Whether a play of the card acts on the other side.</summary>
    public bool CrossesOver => isAffectingBothPlayers || type == CardType.Attack;

    /// <summary>Whether a play of the card acts on its holder's side.</summary>
    public bool StaysAtHome => isAffectingBothPlayers || type != CardType.Attack;

    /// <summary>The level itself, or the nearest one that the card has.</summary>
    public int NearestLevel(int level) => Math.Clamp(level, 0, effectDuration.Length - 1);

    public Card GetClone() => (Card)MemberwiseClone();

    public void SetManaCost(int cost) => manaCost = cost;

    public int GetManaCost(int level) =>
        isParameterManaCost && level >= 0 && level < parameter.Length ? (int)parameter[level] : manaCost;
}
