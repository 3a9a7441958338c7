using System.Runtime.CompilerServices;
using Trelvane;
using Wordtug.Cards;

namespace Wordtug.Progression;

/// <summary>
/// The player's saved progress and choices, and the unsaved values that one screen leaves for the next.
/// </summary>
public static class GameSave
{
    private const int Repetitions = 3;

    public static bool IsInitialOpen { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    public static bool IsFirstChestOpened { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    /// <summary>Whether the player has bought the removal of adverts.</summary>
    public static bool NoAdsBought { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    /// <summary>The main tutorial was played to its end or skipped.</summary>
    public static bool TutorialIsFinished { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    public static bool WasRateUs { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    public static bool VibrationsEnabled { get => Kept(true).Value; set => Kept(true).Value = value; }

    /// <summary>Whether vibrations are on, for switches to watch.</summary>
    public static IReadonlySmartProperty<bool> VibrationsChoice => Kept(true, nameof(VibrationsEnabled));

    /// <summary>The level that was started last; none before the first.</summary>
    public static string? lastSagaLevelID { get => Kept<string?>().Value; set => Kept<string?>().Value = value; }

    /// <summary>The last repetition of the story of whose beginning the player has been told.</summary>
    public static int announcedRepetition { get => Kept<int>().Value; set => Kept<int>().Value = value; }

    public static int noAdsPopupLevelEndTries { get => Kept<int>().Value; set => Kept<int>().Value = value; }

    public static int rateUsPopupLevelEndTries { get => Kept<int>().Value; set => Kept<int>().Value = value; }

    /// <summary>One entry for each completed level and repetition; their number is the player's level.</summary>
    public static IReadOnlyList<string> levelsCompleted
    {
        get => Kept<List<string>>([]).Value;
        set => Kept<List<string>>([]).Value = [.. value];
    }

    /// <summary>The endless scheme whose high score is meant.</summary>
    public static string LevelID { get => Now.LevelID; set => Now.LevelID = value; }

    public static int Highscore { get => HighscoreOf(LevelID); set => KeptHighscore(LevelID).Value = value; }

    /// <summary>The world that is meant by the next three; whatever names a world sets it.</summary>
    public static string WorldID { get => Now.WorldID; set => Now.WorldID = value; }

    public static bool UnlockedWorld { get => OfWorld<bool>().Value; set => OfWorld<bool>().Value = value; }

    public static bool SeenWorld { get => OfWorld<bool>().Value; set => OfWorld<bool>().Value = value; }

    public static int WorldRepetition { get => OfWorld<int>().Value; set => OfWorld<int>().Value = value; }

    // Not saved: what one screen hands on to the next.

    /// <summary>The level that the level window shows.</summary>
    public static Level? currentLevel { get => Now.Level; set => Now.Level = value; }

    /// <summary>What to do once the chest that is being opened is closed.</summary>
    public static Action? afterChestAction { get => Now.AfterChest; set => Now.AfterChest = value; }

    /// <summary>Shows a reward as soon as the menu is there.</summary>
    public static Action? rewardsContainerToOpenAction { get => Now.OpenReward; set => Now.OpenReward = value; }

    /// <summary>Reports a duel's result as soon as the menu is there.</summary>
    public static Action? reportScoreAction { get => Now.ReportScore; set => Now.ReportScore = value; }

    /// <summary>Continues a tutorial as soon as the map shows a world.</summary>
    public static Action? setTutorialHoleOnWorldShown { get => Now.WorldShown; set => Now.WorldShown = value; }

    /// <summary>The endless scheme that was looked at last.</summary>
    public static int lastEndlessPanel { get => Now.EndlessPanel; set => Now.EndlessPanel = value; }

    /// <summary>The card that is being demonstrated.</summary>
    public static Card? previewedCard { get => Now.PreviewedCard; set => Now.PreviewedCard = value; }

    private static State Now => Stage.Current.Own<State>();

    public static int HighscoreOf(string schemeID) => KeptHighscore(schemeID).Value;

    public static void AddLevelCompleted(string entry) => levelsCompleted = [.. levelsCompleted, entry];

    public static void UnlockWorld(string worldID) => (WorldID, UnlockedWorld) = (worldID, true);

    public static bool CheckIsWorldUnlocked(string worldID)
    {
        WorldID = worldID;
        return UnlockedWorld;
    }

    /// <summary>Notes that the map has shown the world's unlocking.</summary>
    public static void SeeWorld(string worldID) => (WorldID, SeenWorld) = (worldID, true);

    public static bool CheckIsWorldSeen(string worldID)
    {
        WorldID = worldID;
        return SeenWorld;
    }

    /// <summary>The repetition of a world: 0 when it is first played, up to 2 the third time.</summary>
    public static int GetWorldRepetition(string? worldID)
    {
        if (string.IsNullOrEmpty(worldID)) return 0;
        WorldID = worldID;
        return WorldRepetition;
    }

    public static void AddWorldRepetition(string worldID) =>
        SetWorldRepetition(worldID, GetWorldRepetition(worldID) + 1);

    /// <summary>Sets a world's repetition; after the third comes the first again.</summary>
    public static void SetWorldRepetition(string worldID, int repetition)
    {
        (WorldID, WorldRepetition) = (worldID, repetition);
        if (repetition >= Repetitions) WorldRepetition = 0;
    }

    /// <summary>Begins the next repetition of every world, with its progress reset.</summary>
    public static void ProgressToNewGamePlus()
    {
        SagaTweaker.ResetTweakFactor();
        lastSagaLevelID = StoryPathConfig.Instance.nodes[0].identifier;
        foreach (var world in StoryPathConfig.Instance.worldIDs)
        {
            AddWorldRepetition(world);
            StoryPathConfig.Instance.ClearWorldProgress(world);
        }
    }

    /// <summary>Sets the same repetition for every world; progress stays.</summary>
    public static void SetNewGamePlus(int repetition)
    {
        SagaTweaker.ResetTweakFactor();
        foreach (var world in StoryPathConfig.Instance.worldIDs)
            SetWorldRepetition(world, repetition);
    }

    /// <summary>
    /// Saves what must survive a crash. All that changes in one frame goes into one save at its end, so a price and
    /// what it pays for are never parted.
    /// </summary>
    public static void SaveNow()
    {
        if (Core.Data.DefaultContainerKey is { } container) Core.Data.Save(container);
    }

    private static SmartProperty<int> KeptHighscore(string schemeID) => Kept<int>(key: "SaveHighscore_" + schemeID);

    private static SmartProperty<T> OfWorld<T>([CallerMemberName] string name = "") =>
        Kept<T>(key: $"{name}_{WorldID}");

    private static SmartProperty<T> Kept<T>(T defaultValue = default!, [CallerMemberName] string key = "") =>
        Core.Data.GetProperty(key, defaultValue, null);

    private sealed class State
    {
        public string LevelID = "", WorldID = "";
        public Level? Level;
        public Action? AfterChest, OpenReward, ReportScore, WorldShown;
        public int EndlessPanel;
        public Card? PreviewedCard;
    }
}
