using System.Text.Json;
using Wordtug.Progression;

namespace Wordtug.Tests.Content;

public sealed class LevelsTests
{
    private static readonly JsonElement config = JsonDocument.Parse(Resources.Text("Core/config")!).RootElement;

    private static readonly List<JsonElement> nodes =
        [.. config.GetProperty("SagaPath").GetProperty("nodes").EnumerateArray()];

    [Test]
    public void A_level_opens_the_next_one_of_its_world()
    {
        Assert.That(nodes.Select(node => Text(node, "identifier")), Is.Unique);
        for (var i = 0; i < nodes.Count; i++)
        {
            var isFirst = i == 0 || Text(nodes[i], "worldID") != Text(nodes[i - 1], "worldID");
            Assert.That(nodes[i].GetProperty("requiredCompletedNodes").Deserialize<string[]>(),
                Is.EqualTo(isFirst ? [] : new[] { Text(nodes[i - 1], "identifier") }), Text(nodes[i], "identifier"));
        }
    }

    // The game takes the order of a world's levels from the numbers in their identifiers.
    [Test]
    public void Levels_are_numbered_in_playing_order()
    {
        Assert.That(nodes.Select(node => Number(node, "mainPathLevelNumber", 0)),
            Is.EqualTo(Enumerable.Range(1, nodes.Count)));
        foreach (var world in nodes.GroupBy(node => Text(node, "worldID"), node => Text(node, "identifier")))
        {
            Assert.That(world, Is.All.Match($@"^{world.Key}-Level\d+(&.+)?$"));
            Assert.That(world.Select(id => new StoryPathNode { identifier = id }.SequenceNumber), Is.Ordered);
        }
    }

    [Test]
    public void Bosses_and_obstacles_of_levels_exist()
    {
        var levels = nodes.Select(node => node.GetProperty("level")).ToList();
        Assert.That(levels.Where(level => level.TryGetProperty("bossID", out _))
            .Select(level => Text(level, "bossID")).Distinct(), Is.SubsetOf(Listed("Saga", "bosses", "bossID")));
        Assert.That(levels.Where(level => level.TryGetProperty("onBoardEffects", out _))
            .SelectMany(level => level.GetProperty("onBoardEffects").EnumerateArray())
            .Select(effect => Text(effect, "card")).Distinct(), Is.SubsetOf(Listed("Cards", "cards", "ID")));
    }

    // With fewer to choose from, a player meets the same words again and again.
    [TestCaseSource(typeof(WordFile), nameof(WordFile.Languages))]
    public void A_level_chooses_from_four_times_the_words_that_it_asks_for(string language)
    {
        var categories = WordFile.Read(language).categories;
        Assert.Multiple(() =>
        {
            foreach (var node in nodes)
            {
                var level = node.GetProperty("level");
                var setup = level.GetProperty("wordsearchSetup");
                var (scope, id) = (Text(setup, "wordsScope"), Text(setup, "scopeID"));
                var size = setup.GetProperty("gridSize").GetInt32();
                var easiest = Number(setup, "minWordsDifficulty", 1);
                var hardest = Number(setup, "maxWordsDifficulty", 5);
                var fitting = categories.Where(category => (scope == "Category" ? category.ID : category.theme) == id)
                    .SelectMany(category => category.words)
                    .Count(entry => entry.word.Length <= size
                        && entry.difficulty >= easiest && entry.difficulty <= hardest);
                var asked = Number(level, "numberOfWords", Number(level, "bossBarriersNumber", 1));
                Assert.That(fitting, Is.AtLeast(4 * asked), $"{Text(node, "identifier")}: {id}");
            }
        });
    }

    // Nobody can lose a fight, so who is too slow for it would be held there.
    [Test]
    public void The_first_bosses_leave_time_for_a_word_to_who_needs_twice_as_long_as_a_relaxed_player()
    {
        var fights = nodes.Where(node => Text(node, "worldID") == "Tutorial").Select(node => node.GetProperty("level"))
            .Where(level => Text(level, "levelType") == "BossFight").ToList();
        Assert.That(fights, Has.Count.EqualTo(2));
        foreach (var fight in fights)
        {
            var size = Number(fight.GetProperty("wordsearchSetup"), "gridSize", 10);
            Assert.That(Number(fight, "bossFirstBarrierTime", 15), Is.AtLeast(2 * (2.6 + 0.23 * size * size)));
        }
    }

    private static IEnumerable<string> Listed(string node, string list, string identifier) =>
        config.GetProperty(node).GetProperty(list).EnumerateArray().Select(entry => Text(entry, identifier));

    private static string Text(JsonElement owner, string name) => owner.GetProperty(name).GetString()!;

    private static int Number(JsonElement owner, string name, int fallback) =>
        owner.TryGetProperty(name, out var value) ? value.GetInt32() : fallback;
}
