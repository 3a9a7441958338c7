using Trelvane;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>The story: all levels in the order of their map, and what the player did there.</summary>
public sealed class StoryPathConfig : SagaPathConfig<StoryPathNode>
{
    public const string configKey = SagaPath.DefaultConfigKey, defaultNodeFileName = "SagaPathConfig";
    public const string FirstWorld = "Tutorial";
    public const int LastRepetition = 2;

    // What the levels were worked out from, for whoever adds more; no rule reads it.
    public NewGamePlusProgress? newGamePlusProgress;
    public MapMatrix? map;
    [WorldSelector] public string worldID = "";
    public int worldNumber;
    public int[] currencyForClassicLevel = [];
    public string[] currencyID = Level.CoinsForEveryStar;
    public int experienceForClassicLevel, experienceForTimeChallenge, experienceForBoss;

    private readonly Dictionary<string, StoryPathNode> storyPathNodesDict = [];

    public StoryPathConfig() => dataType = typeof(StoryPathNodeData).FullName!;

    public static StoryPathConfig Instance => Core.Config.GetDeserializedPropertyTree<StoryPathConfig>(configKey);

    // A level that is being played must not change.
    public override bool WantsExternalUpdates => false;

    /// <summary>The identifiers of all worlds, in the order of play.</summary>
    public IReadOnlyList<string> worldIDs { get; set; } = [];

    public int PathNodesCount => nodes.Count;

    /// <summary>The world of the level that the player meets next.</summary>
    public string currentWorld { get; private set; } = FirstWorld;

    /// <summary>The level that was started last.</summary>
    public Level? selectedLevel { get; private set; }

    /// <summary>The story's repetition: 0 when it is first played.</summary>
    public int Repetition => GameSave.GetWorldRepetition(FirstWorld);

    /// <summary>The first level that is not won; none when all are. Asking changes nothing.</summary>
    public StoryPathNode? NextNode => nodes.Where(node => !node.CanBeCompleted)
        .MinBy(node => (node.worldNumber, node.SequenceNumber));

    /// <summary>Every level is won, and the story has a repetition left.</summary>
    public bool CanBeginNewGamePlus => Repetition < LastRepetition && NextNode is null;

    /// <summary>Every level of the last repetition is won.</summary>
    public bool IsOver => Repetition >= LastRepetition && NextNode is null;

    /// <summary>
    /// The world of the level that was played last, or the one that it opened once the map has shown that win; none
    /// before the first level.
    /// </summary>
    public string? HomeWorld => storyPathNodesDict.GetValueOrDefault(GameSave.lastSagaLevelID ?? "") switch
    {
        { IsCompleted: true, level.unlockedWorldID: { Length: > 0 } opened } => opened,
        var last => last?.worldID,
    };

    public override void OnDeserialization(object? sender)
    {
        base.OnDeserialization(sender);
        foreach (var node in nodes)
        {
            node.level.levelId = node.identifier;
            storyPathNodesDict.Add(node.identifier, node);
        }
        worldIDs = [.. nodes.Select(node => node.worldID).Distinct().OrderBy(world => world != FirstWorld)];
    }

    public StoryPathNode GetStoryPathNode(string nodeID) => storyPathNodesDict.GetValueOrDefault(nodeID)
        ?? throw new ArgumentException($"StoryPathNode ({nodeID}) is not configured!");

    public Level? GetLevel(string levelID)
    {
        if (!storyPathNodesDict.TryGetValue(levelID, out var node)) return null;
        node.level.exponeaNumber = node.ExponeaNumberInt;
        return node.level;
    }

    /// <summary>Starts a round of the level, if there is such a one.</summary>
    public void LoadLevel(string levelID)
    {
        if (GetLevel(levelID) is { } level) LoadLevel(level);
    }

    /// <summary>Starts a round of the level.</summary>
    public void LoadLevel(Level level)
    {
        selectedLevel = level;
        var (mode, args) = level.levelType switch
        {
            LevelType.TimeChallenge => (GameMode.SagaModeTimeChallenge, new TimeChallengeEndlessArgs(level)),
            LevelType.BossFight => (GameMode.SagaModeBoss, new ClassicArgs(level.levelId)),
            _ => (GameMode.SagaModeClassic, (IScenarioArgs)new ClassicArgs(level.levelId)),
        };
        GameManager.Instance.StartGame(mode, args);
    }

    /// <summary>Reports all wins and advances to <see cref="NextNode"/>; without one new game plus begins.</summary>
    public StoryPathNode GetNextStoryPathNode()
    {
        foreach (var node in nodes) node.TryComplete();
        var next = NextNode;
        if (next is null && Repetition < LastRepetition)
        {
            GameSave.ProgressToNewGamePlus();
            return GetNextStoryPathNode();
        }
        next ??= nodes[^1];
        currentWorld = next.worldID;
        return next;
    }

    /// <summary>Keeps the stars of a won level, unless it was won with more before, and opens what it opens.</summary>
    public void SetNodeCompleted(string nodeID, int stars)
    {
        var node = GetStoryPathNode(nodeID);
        node.Change(data =>
        {
            data.stars = Math.Max(data.stars, Math.Min(stars, GameConstants.MAX_STARS));
            data.isFinished |= data.stars == GameConstants.MAX_STARS;
        });
        if (node.level.unlockedWorldID is { Length: > 0 } opened) GameSave.UnlockWorld(opened);
        var entry = $"{Repetition}_{nodeID}";
        if (GameSave.levelsCompleted.Contains(entry)) return;
        GameSave.AddLevelCompleted(entry);
        WSResourcesManager.qvSdkWrapper.SetCurrentLevel(GameSave.levelsCompleted.Count);
    }

    /// <summary>Marks a level as not won; it stays unlocked, and the stars that the map has shown stay too.</summary>
    public void ResetNode(string nodeID) => GetStoryPathNode(nodeID).Change(data =>
    {
        data.stars = 0;
        data.isFinished = data.handledIsCompleted = data.isRewardReceived = false;
    });

    /// <summary>Forgets all that the player did in a world.</summary>
    public void ClearWorldProgress(string worldID)
    {
        foreach (var node in NodesOf(worldID))
            SagaPath.SetDataForNode(node.identifier, new StoryPathNodeData());
    }

    /// <summary>For testers: makes a level the next one, with three stars for all before it.</summary>
    public void SetNextStoryPathNode(int worldNumber, int levelNumber)
    {
        foreach (var node in nodes)
            if ((node.worldNumber, node.SequenceNumber).CompareTo((worldNumber, levelNumber)) <= 0)
                SetNodeCompleted(node.identifier, GameConstants.MAX_STARS);
            else
                ResetNode(node.identifier);
    }

    /// <summary>The world so many steps after another; none beyond the ends.</summary>
    public string? WorldBeside(string worldID, int steps) =>
        worldIDs.ElementAtOrDefault(worldIDs.ToList().IndexOf(worldID) + steps);

    /// <summary>Whether a world can be played. Older saves hold no flag for it, only the beaten boss.</summary>
    public bool IsWorldUnlocked(string worldID) =>
        SagaTweaker.config.GetLockedWorld(worldID) is null || GameSave.CheckIsWorldUnlocked(worldID)
        || nodes.Exists(node => node.level.unlockedWorldID == worldID && node.CanBeCompleted);

    /// <summary>All levels of a world are won, and the map has shown it.</summary>
    public bool IsWorldDone(string worldID) => NodesOf(worldID).All(node => node.IsCompleted);

    public int CountRevealedStarsOnMap(string worldID) => NodesOf(worldID).Sum(node => node.NodeData.revealedStars);

    public int CountAllStarsOnMap(string worldID) =>
        GameConstants.MAX_STARS * NodesOf(worldID).Count(node => node.level.levelType != LevelType.BossFight);

    public bool CheckIfWorldUnlockedForStars(string worldID)
    {
        if (worldID == FirstWorld) return true;
        if (SagaTweaker.config.GetLockedWorld(worldID) is { } locked)
            return CountRevealedStarsOnMap(worldID) >= locked.starsToUnlock;
        Log.Error($"Check stars on world error: World:{worldID} not found");
        return false;
    }

    public bool IsFinalBossCompleted(string worldID) =>
        NodesOf(worldID).Any(node => node.level.isFinalBoss && node.CanBeCompleted);

    public bool IsFinalBossUnlockedForCurrency(string worldID) =>
        NodesOf(worldID).Any(node => node.level.isFinalBoss && node.NodeData.isFinalBossUnlocked);

    private IEnumerable<StoryPathNode> NodesOf(string worldID) => nodes.Where(node => node.worldID == worldID);
}
