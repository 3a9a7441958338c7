namespace Wordtug.Progression;

/// <summary>What the second and third repetition of a world change: offsets add up, factors multiply.</summary>
public sealed class NewGamePlusProgress
{
    public int gridSizeOffset;
    public float cluesVisibilityOffset;
    public float currencyRewardsFactor = 1;

    /// <summary>By how many grades the chest or booster gets better.</summary>
    public float chestBoosterRewardsOffset;

    public float experienceFactor = 1;

    /// <summary>May be configured, but changes no level.</summary>
    public float wordsDifficultyOffset;

    public float timeFactor = 1;
    public float timeChallengeTimeFactor = 1;
    public float bossTimeFactor = 1;
    public int timeChallengeWordsNumberOffset;

    /// <summary>How far behind the player begins on the rope of a boss fight.</summary>
    public float bossHandicapOffset;
}

/// <summary>
/// A card that is played against the player when the level begins, with a card level for each repetition.
/// </summary>
public sealed class OnBoardEffect
{
    public string card = "";
    public int regularLevel;
    public int ngPlusLevel;
    public int ngPlusPlusLevel;

    /// <summary>The card's level in that repetition of the world.</summary>
    public int LevelIn(int repetition) => repetition switch
    {
        0 => regularLevel,
        1 => ngPlusLevel,
        _ => ngPlusPlusLevel,
    };
}
