namespace Wordtug.Play;

/// <summary>What came out of one round. Analytics name these fields.</summary>
public sealed class GameResults
{
    /// <summary>"win", "lose" or "quit".</summary>
    public string result = "";

    /// <summary>How long the round took, in whole seconds without pauses.</summary>
    public int levelDuration;

    public int? xpGained;
    public int wordsFound;
    public int? wordsFoundEnemy;
    public int? stars;
    public int mysteryPointsGained;
    public int coinsReceived;
    public int gemsReceived;
    public bool chestReceived;
    public string? chestType;
    public bool boosterReceived;
    public string? boosterType;
    public int hintsUsed;

    /// <summary>How often each card of the deck was played.</summary>
    public int[]? playerCardsUseCount;

    public int[]? opponentCardsUseCount;
    public bool newHighscoreAchieved;
}
