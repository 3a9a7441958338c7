using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Progression;

public enum LevelType
{
    TimeChallenge = 0,
    Classic = 1,
    BossFight = 2,
}

/// <summary>
/// A level as it is configured. The capitalised properties give what is played: harder with each repetition of its
/// world, and with times that adapt to the player.
/// </summary>
public sealed class Level
{
    public const char levelWorldSeparator = '-';

    /// <summary>The identifier of its node; the world stands before the separator.</summary>
    public string levelId = "";

    /// <summary>The level's analytics number, with the repetition in front.</summary>
    public int exponeaNumber;

    public LevelType levelType;
    public WordsearchSetup wordsearchSetup = new();
    public int numberOfWords;
    public CluesVisibility cluesVisibility;
    public bool hintsAvailable;

    /// <summary>Seconds until the list shows one more letter of a hidden word; 0 never does.</summary>
    public float timeToNextLetter;

    public List<OnBoardEffect> onBoardEffects = [];

    // Seconds a word.
    public float timeForTwoStar;
    public float timeForThreeStar;
    public float timeChallengeTime;
    public float bossFirstBarrierTime = 15;

    [BossSelector] public string? bossID;
    public int bossBarriersNumber = 5;
    public float bossLastBarrierFactor = 0.5f;
    public TOWSetup bossTOWSetup = new();
    public bool isFinalBoss;
    public int bribeValue;

    /// <summary>The world that opens when the level is won.</summary>
    [WorldSelector] public string? unlockedWorldID;

    public int experienceForLevel;
    public int[] currencyForLevel = [0, 0, 0];
    public string[] currencyID = CoinsForEveryStar;
    [SagaRewardItemSelector] public string itemReward = "chest_00";

    public NewGamePlusProgress newGamePlusProgress = new();

    // What the rewards were worked out from; no rule reads it.
    public int[] worldCurrencyForLevel = [];
    public int worldExperienceForLevel;
    public float experienceMultiplier = 1, rewardsMultiplier = 1;
    public bool overrideRewards;

    public static string[] CoinsForEveryStar =>
        [.. Enumerable.Repeat(DefinedStrings.softCurrency, GameConstants.MAX_STARS)];

    public string? WorldID => levelId.Length == 0 ? null : levelId.Split(levelWorldSeparator)[0];

    /// <summary>The columns and rows of its board.</summary>
    public int GridSize =>
        WordsearchUtil.CapGridSize(wordsearchSetup.gridSize + newGamePlusProgress.gridSizeOffset * Repetition);

    public CluesVisibility CluesVisibility => (CluesVisibility)Math.Min((int)CluesVisibility.NoClues,
        (int)cluesVisibility + (int)MathF.Ceiling(newGamePlusProgress.cluesVisibilityOffset * Repetition));

    public int NumberOfWords => levelType == LevelType.TimeChallenge
        ? numberOfWords + newGamePlusProgress.timeChallengeWordsNumberOffset * Repetition
        : numberOfWords;

    public float TimeForTwoStar => timeForTwoStar * StarTimeFactor;

    public float TimeForThreeStar => timeForThreeStar * StarTimeFactor;

    public float TimeChallengeTime => timeChallengeTime * SagaTweaker.config.globalManualOneWordAtATimeTweakFactor
        * SagaTweaker.CurrentSpeedingFactor * EachTime(newGamePlusProgress.timeChallengeTimeFactor);

    public float BossFirstBarrierTime => bossFirstBarrierTime * SagaTweaker.config.globalManualBossTweakFactor
        * SagaTweaker.BossSpeedingFactor * EachTime(newGamePlusProgress.timeFactor);

    /// <summary>How much longer than configured the boss looks for a word.</summary>
    public float BossTimeFactor => EachTime(newGamePlusProgress.bossTimeFactor);

    public int BossHandicap => (int)MathF.Ceiling(newGamePlusProgress.bossHandicapOffset * Repetition);

    /// <summary>The cards that the level plays against the player.</summary>
    public IReadOnlyList<PlayerCard> Obstacles =>
        [.. onBoardEffects.Select(obstacle =>
            new PlayerCard(obstacle.card, obstacle.LevelIn(Repetition), cardsCollected: 0, isAvailable: true))];

    public int ExperienceForLevel => (int)(experienceForLevel * newGamePlusProgress.experienceFactor);

    /// <summary>The level's chest or booster, of a better grade in later repetitions.</summary>
    public string ItemReward
    {
        get
        {
            var steps = newGamePlusProgress.chestBoosterRewardsOffset * Repetition;
            if (steps <= 0.5f || itemReward.Length == 0) return itemReward;
            var kind = DefinedStrings.IsChestID(itemReward) ? "chest" : "booster";
            return steps <= 1.5f && itemReward == $"{kind}_00" ? $"{kind}_01" : $"{kind}_02";
        }
    }

    private int Repetition => GameSave.GetWorldRepetition(WorldID);

    private float StarTimeFactor => SagaTweaker.config.globalManualClassicTweakFactor
        * SagaTweaker.CurrentSpeedingFactor * EachTime(newGamePlusProgress.timeFactor);

    /// <param name="star">From 0 for the first star.</param>
    public int GetCurrencyForLevel(int star) =>
        (int)(currencyForLevel[star] * EachTime(newGamePlusProgress.currencyRewardsFactor));

    public string GetCurrencyIDForStar(int star) =>
        star < currencyID.Length ? currencyID[star] : DefinedStrings.softCurrency;

    private float EachTime(float factor) => MathF.Pow(factor, Repetition);
}
