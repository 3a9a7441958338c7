using System.Runtime.CompilerServices;
using Trelvane;
using Wordtug.Cards;

namespace Wordtug.Progression;

/// <summary>What the player reached and chose, as it is kept, and what one screen leaves for the next.</summary>
public static class GameSave
{
    private const int Voyages = 3;

    public static bool IsInitialOpen { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    /// <summary>A new player has chosen a captain. The key says nothing about the tutorial, which has its own.</summary>
    public static bool IsCaptainChosen
    {
        get => Kept<bool>(key: "TUTORIAL_FINISHED").Value;
        set => Kept<bool>(key: "TUTORIAL_FINISHED").Value = value;
    }

    public static bool IsFirstChestOpened { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    /// <summary>Adverts are bought off.</summary>
    public static bool NoAdsBought { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    public static bool WasRateUs { get => Kept<bool>().Value; set => Kept<bool>().Value = value; }

    public static bool VibrationsEnabled { get => Kept(true).Value; set => Kept(true).Value = value; }

    /// <summary>The level that was started last.</summary>
    public static string lastSagaLevelID { get => Kept("").Value; set => Kept("").Value = value; }

    public static int noAdsPopupLevelEndTries { get => Kept<int>().Value; set => Kept<int>().Value = value; }

    public static int rateUsPopupLevelEndTries { get => Kept<int>().Value; set => Kept<int>().Value = value; }

    /// <summary>One entry for each level and voyage; their number is the player's level.</summary>
    public static IReadOnlyList<string> levelsCompleted => Kept<List<string>>([]).Value;

    /// <summary>The endless scheme whose high score is meant.</summary>
    public static string LevelID { get => Now.LevelID; set => Now.LevelID = value; }

    public static int Highscore
    {
        get => Kept<int>(key: "SaveHighscore_" + LevelID).Value;
        set => Kept<int>(key: "SaveHighscore_" + LevelID).Value = value;
    }

    /// <summary>The level that the level window shows.</summary>
    public static Level? currentLevel { get => Now.Level; set => Now.Level = value; }

    /// <summary>Goes on once the chest that is being opened is closed.</summary>
    public static Action? afterChestAction { get => Now.AfterChest; set => Now.AfterChest = value; }

    /// <summary>Shows a reward as soon as the menu is there.</summary>
    public static Action? rewardsContainerToOpenAction { get => Now.OpenReward; set => Now.OpenReward = value; }

    /// <summary>Tells of a duel's end as soon as the menu is there.</summary>
    public static Action? reportScoreAction { get => Now.ReportScore; set => Now.ReportScore = value; }

    /// <summary>Goes on with a lesson as soon as the map shows a world.</summary>
    public static Action? setTutorialHoleOnWorldShown { get => Now.WorldShown; set => Now.WorldShown = value; }

    /// <summary>The endless scheme that was looked at last.</summary>
    public static int lastEndlessPanel { get => Now.EndlessPanel; set => Now.EndlessPanel = value; }

    /// <summary>The card that is being demonstrated.</summary>
    public static Card? previewedCard { get => Now.PreviewedCard; set => Now.PreviewedCard = value; }

    private static State Now => Stage.Current.Own<State>();

    public static void AddLevelCompleted(string entry) =>
        Kept<List<string>>([], nameof(levelsCompleted)).Value = [.. levelsCompleted, entry];

    public static void UnlockWorld(string worldID) => Kept<bool>(key: "UnlockedWorld_" + worldID).Value = true;

    public static bool CheckIsWorldUnlocked(string worldID) => Kept<bool>(key: "UnlockedWorld_" + worldID).Value;

    /// <summary>The map has shown how the world was unlocked.</summary>
    public static void SeeWorld(string worldID) => Kept<bool>(key: "SeenWorld_" + worldID).Value = true;

    public static bool CheckIsWorldSeen(string worldID) => Kept<bool>(key: "SeenWorld_" + worldID).Value;

    /// <summary>0 on the first voyage through the world, up to 2 on the third.</summary>
    public static int GetWorldRepetition(string? worldID) =>
        string.IsNullOrEmpty(worldID) ? 0 : Repetition(worldID).Value;

    public static void AddWorldRepetition(string worldID) =>
        SetWorldRepetition(worldID, GetWorldRepetition(worldID) + 1);

    /// <summary>After the third voyage comes the first again.</summary>
    public static void SetWorldRepetition(string worldID, int repetition) =>
        Repetition(worldID).Value = repetition < Voyages ? repetition : 0;

    /// <summary>Sets sail again in every world, with nothing reached there.</summary>
    public static void ProgressToNewGamePlus()
    {
        SagaTweaker.ResetTweakFactor();
        foreach (var world in StoryPathConfig.Instance.worldIDs)
        {
            AddWorldRepetition(world);
            StoryPathConfig.Instance.ClearWorldProgress(world);
        }
    }

    /// <summary>Puts every world on the same voyage; what was reached stays.</summary>
    public static void SetNewGamePlus(int repetition)
    {
        SagaTweaker.ResetTweakFactor();
        foreach (var world in StoryPathConfig.Instance.worldIDs)
            SetWorldRepetition(world, repetition);
    }

    /// <summary>Writes down all that has changed: for what must survive a crash.</summary>
    public static void SaveNow()
    {
        if (Core.Data.DefaultContainerKey is { } container) Core.Data.Save(container);
    }

    private static SmartProperty<int> Repetition(string worldID) => Kept<int>(key: "WorldRepetition_" + worldID);

    private static SmartProperty<T> Kept<T>(T defaultValue = default!, [CallerMemberName] string key = "") =>
        Core.Data.GetProperty(key, defaultValue, null);

    private sealed class State
    {
        public string LevelID = "";
        public Level? Level;
        public Action? AfterChest, OpenReward, ReportScore, WorldShown;
        public int EndlessPanel;
        public Card? PreviewedCard;
    }
}
