using Wordtug.Play;
using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>
/// What was played last, in the words of analytics. A saga level has a node, any other round a scheme.
/// </summary>
internal sealed record LevelContext(
    GameMode gameMode, MultiplayerMode? multiplayerMode, StoryPathNode? node, Scheme? scheme)
{
    /// <summary>The context's attributes as they are now; the attempts grow while a level is played.</summary>
    public OrderedDictionary<string, object?> Describe()
    {
        var facts = new OrderedDictionary<string, object?>
        {
            ["most_stars_acquired"] = 0,
            ["word_count"] = 0,
            ["world_name"] = "",
            ["world_number"] = 0,
        };
        if (node is not null) DescribeNode(facts, node);
        else DescribeEndless(facts);
        var setup = node?.level.wordsearchSetup ?? scheme?.wordsearchSetup ?? new WordsearchSetup();
        facts["grid_size"] = node?.level.GridSize ?? WordsearchUtil.CapGridSize(setup.gridSize);
        DescribeWords(facts, setup);
        facts["cluesVisibility"] = $"{node?.level.CluesVisibility ?? scheme?.cluesVisibility}";
        facts["word_difficulty_min"] = setup.minWordsDifficulty;
        facts["word_difficulty_max"] = setup.maxWordsDifficulty;
        if (node is not null) DescribeGoal(facts, node.level);
        return facts;
    }

    private static string Flag(bool isSet) => isSet ? "true" : "false";

    private static void DescribeWords(OrderedDictionary<string, object?> facts, WordsearchSetup setup)
    {
        facts["word_category"] = setup.wordsScope == WordsScope.Category ? setup.ScopeID : "";
        facts["word_scope"] = setup.wordsScope switch
        {
            WordsScope.Category => "category",
            WordsScope.Theme => "theme",
            _ => "all",
        };
        facts["word_theme"] = setup.ThemeID ?? "";
        facts["forward"] = Flag(setup.forward);
        facts["backward"] = Flag(setup.backward);
        facts["horizontal"] = Flag(setup.horizontal);
        facts["vertical"] = Flag(setup.vertical);
        facts["diagonal"] = Flag(setup.diagonal);
    }

    private static void DescribeGoal(OrderedDictionary<string, object?> facts, Level level)
    {
        facts["world_name"] = level.WorldID;
        if (level.levelType != LevelType.BossFight)
        {
            facts["word_count"] = level.NumberOfWords;
            return;
        }
        facts["boss_barriers_number"] = level.bossBarriersNumber;
        facts["boss_first_barrier_time"] = level.BossFirstBarrierTime;
        facts["boss_last_barrier_factor"] = level.bossLastBarrierFactor;
    }

    private void DescribeEndless(OrderedDictionary<string, object?> facts)
    {
        facts["game_mode"] = multiplayerMode is null ? "endless" : "multiplayer";
        facts["level_type"] = facts["level_id"] = "";
        facts["level_losing_streak"] = facts["consecutive_attempts"] = facts["total_attempts"] = 0;
    }

    private void DescribeNode(OrderedDictionary<string, object?> facts, StoryPathNode node)
    {
        if (gameMode == GameMode.SagaModeClassic) facts["most_stars_acquired"] = node.NodeData.stars;
        var type = gameMode switch
        {
            GameMode.SagaModeClassic => "classic",
            GameMode.SagaModeBoss => node.level.isFinalBoss ? "endBoss" : "boss",
            GameMode.SagaModeTimeChallenge => "time_challenge",
            _ => null,
        };
        if (type is not null) facts["level_type"] = type;
        facts["game_mode"] = "saga";
        facts["level_id"] = node.ExponeaNumber;
        facts["level_number"] = node.LevelNumber;
        facts["world_difficulty"] = node.WorldDifficulty;
        facts["level_losing_streak"] = SagaStatistics.GetLevelLosingStreak(node.identifier);
        facts["consecutive_attempts"] = SagaStatistics.GetConsecutiveAttempts(node.identifier);
        facts["total_attempts"] = SagaStatistics.GetTotalAttempts(node.identifier);
        facts["world_number"] = node.worldNumber;
        facts["current_speeding_factor"] = SagaTweaker.CurrentSpeedingFactor;
    }
}
