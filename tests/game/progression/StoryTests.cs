/*
 * Exercises the story's progress: which level comes next, what a win leaves in the save, and how
 * repetitions, patches and extensions change it. SetUp starts a new game before every test and
 * runs it until Core is initialized, because the story, the save and the config are reached
 * through static members rather than through the game object. TearDown disposes of that game. Most
 * tests write through Story.SetNodeCompleted and read the outcome back from a node, GameSave or
 * SagaPath. ListeningStop, at the end, is a stop on the map that notes the calls it receives.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

public sealed class StoryTests
{
    private TestGame game = null!;

    /// <summary>
    /// Looked up anew at every use, so that after game.Restart() a test doesn't go on with an
    /// instance from before it.
    /// </summary>
    private static StoryPathConfig Story => StoryPathConfig.Instance;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void The_next_level_is_the_first_that_is_not_won()
    {
        Assert.That(Story.GetNextStoryPathNode().identifier, Is.EqualTo("Tutorial-Level1"));
        Story.SetNodeCompleted("Tutorial-Level1", 1);
        // Level 3 is won out of turn, so the next level can't simply be the one after the latest
        // win: 1 and 3 won gives 2, and 1, 2 and 3 won gives 4.
        Story.SetNodeCompleted("Tutorial-Level3", 3);
        Assert.That(Story.GetNextStoryPathNode().identifier, Is.EqualTo("Tutorial-Level2"));
        Story.SetNodeCompleted("Tutorial-Level2", 2);
        Assert.That(Story.GetNextStoryPathNode().identifier, Is.EqualTo("Tutorial-Level4"));
        Assert.That(GameSave.levelsCompleted, Has.Count.EqualTo(3));
    }

    [Test]
    public void Fewer_stars_take_none_away()
    {
        Story.SetNodeCompleted("Tutorial-Level1", 3);
        // The poorer second win must leave the 3 stars alone, and must not enter the level a
        // second time in levelsCompleted.
        Story.SetNodeCompleted("Tutorial-Level1", 2);
        var data = StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level1").NodeData;
        Assert.That((data.stars, data.isFinished), Is.EqualTo((3, true)));
        Assert.That(GameSave.levelsCompleted, Has.Count.EqualTo(1));
    }

    [Test]
    public void What_was_won_is_still_there_after_a_restart()
    {
        Story.SetNodeCompleted("Tutorial-Level1", 2);
        GameSave.SetWorldRepetition("World1", 1);
        game.Restart();
        game.RunUntil(() => Core.IsInitialized);
        Assert.That(StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level1").NodeData.stars, Is.EqualTo(2));
        Assert.That(GameSave.GetWorldRepetition("World1"), Is.EqualTo(1));
        Assert.That(Story.GetNextStoryPathNode().identifier, Is.EqualTo("Tutorial-Level2"));
    }

    [Test]
    public void Three_repetitions_lead_through_all_levels()
    {
        // Every round wins all nodes once. After rounds 0 and 1 the first level has to be next
        // again, with the repetition one higher. After round 2 there is no further voyage, so the
        // last node stays next. A level counts once per repetition in levelsCompleted, hence three
        // times the number of nodes.
        for (var repetition = 0; repetition < 3; repetition++)
        {
            Assert.That(Story.GetNextStoryPathNode().identifier, Is.EqualTo("Tutorial-Level1"),
                $"repetition {repetition}");
            Assert.That(GameSave.GetWorldRepetition("World5"), Is.EqualTo(repetition));
            foreach (var node in Story.nodes) Story.SetNodeCompleted(node.identifier, 1);
        }
        Assert.That(Story.GetNextStoryPathNode(), Is.SameAs(Story.nodes[^1]));
        Assert.That(GameSave.levelsCompleted, Has.Count.EqualTo(3 * Story.PathNodesCount));
    }

    /// <summary>
    /// "World" is the beginning of "World1" without being its name. Clearing by prefix would take
    /// the 2 stars away in the second case too.
    /// </summary>
    [TestCase("World1", 0)]
    [TestCase("World", 2)]
    public void Only_the_world_of_that_very_name_is_cleared(string world, int starsLeft)
    {
        Story.SetNodeCompleted("World1-Level1", 2);
        Story.ClearWorldProgress(world);
        Assert.That(Story.GetStoryPathNode("World1-Level1").NodeData.Stars, Is.EqualTo(starsLeft));
    }

    [Test]
    public void A_nodes_record_is_saved_from_where_it_was_changed_and_follows_every_write()
    {
        var node = Story.nodes[0];
        // The record is changed in place and then saved from the node; reading it through SagaPath
        // shows that the change has left the node.
        node.NodeData.Stars = 2;
        node.SaveNodeData();
        Assert.That(SagaPath.GetNodeData(node.identifier).IsCompleted);
        // This write goes past NodeData, which has to follow it instead of still showing the
        // record changed above.
        node.NodeDataProperty.Value = "";
        Assert.That(node.NodeData.isCompleted, Is.False);
        Assert.That(Story.Nodes, Is.EqualTo(Story.nodes));
    }

    [Test]
    public void Fields_that_are_marked_as_worlds_and_rewards_name_such()
    {
        object[] records =
        [
            .. Story.nodes, .. Story.nodes.Select(node => node.level),
            .. SagaTweaker.config.bosses, .. SagaTweaker.config.lockedWorlds,
        ];
        // The order doesn't matter, but the sets must match: a world that no marked field names
        // fails here, and so does a marked field that names an unknown world.
        Assert.That(Marked<WorldSelectorAttribute>(), Is.EquivalentTo(Story.worldIDs));
        // Not.Empty is needed because All would also pass if no field were marked.
        Assert.That(Marked<SagaRewardItemSelectorAttribute>().Select(AtlassedResourcesManager.Current.GetItemSprite),
            Is.Not.Empty.And.All.Not.Null);

        // Reads the public fields that carry the attribute T by reflection. OfType drops nulls and
        // whatever isn't a string, and Distinct leaves one of each value, which the comparison
        // with worldIDs relies on.
        string[] Marked<T>() =>
        [
            .. records.SelectMany(record => record.GetType().GetFields()
                .Where(field => field.IsDefined(typeof(T), inherit: false)).Select(field => field.GetValue(record)))
                .OfType<string>().Distinct(),
        ];
    }

    [Test]
    public void A_sketch_is_read_by_column_and_row()
    {
        // With sides of 2 and 4 a mix-up of the two indices shows: the cell is stored as row 3,
        // column 1, but GetTileValue takes the column first.
        var sketch = new MapMatrix(width: 2, height: 4);
        sketch.rows[3].columns[1] = "boss";
        Assert.That((sketch.GetWidth(), sketch.GetHeight(), sketch.GetTileValue(1, 3), sketch.GetTileValue(0, 3)),
            Is.EqualTo((2, 4, "boss", "")));
        Assert.That(new SceneItem("sketch").Add<MapTest>().map.GetWidth(), Is.EqualTo(3));
    }

    [Test]
    public void An_extension_adds_only_new_levels()
    {
        var known = Story.nodes[0];
        var count = Story.nodes.Count;
        var added = new StoryPathNode { identifier = "World9-Level1" };
        // Of the three nodes offered, one bears a known identifier and one comes twice, so the
        // count grows by 1 and the known node keeps its place at the front.
        new StoryPathConfigExtension { nodes = [new() { identifier = known.identifier }, added, added] }.MergeTo(Story);
        Assert.That(Story.nodes, Has.Count.EqualTo(count + 1));
        Assert.That((Story.nodes[0], Story.nodes[^1]), Is.EqualTo((known, added)));
    }

    [Test]
    public void A_damaged_record_costs_only_its_own_level()
    {
        Story.SetNodeCompleted("Tutorial-Level1", 1);
        Story.SetNodeCompleted("Tutorial-Level2", 1);
        // \q is no valid escape in JSON, so this record can't be read. Level 2 then counts as not
        // won, while level 1 keeps its win; otherwise level 1 would be next.
        Story.GetStoryPathNode("Tutorial-Level2").NodeDataProperty.Value = """{"stars": "\q"}""";
        Assert.That(Story.NextNode?.identifier, Is.EqualTo("Tutorial-Level2"));
        Assert.That(game.Problems[0].Text, Does.Contain("Can't deserialize as object"));
    }

    [TestCase("Internal", 0)]
    [TestCase("", 1)]
    public void A_patch_names_another_container_for_the_progress(string container, int complaints)
    {
        Assert.That(Story.dataPersistance, Is.EqualTo("Local"));
        // With three dollar signs it takes three braces to insert a value, so the single and
        // double braces of the JSON stay plain text.
        ConfigTools.ApplyPatch($$$"""{"SagaPath": {"dataPersistance": "{{{container}}}"}}""", persist: false);
        Assert.That((SagaPath.DataPersistance, game.Problems.Count), Is.EqualTo((container, complaints)));
    }

    [Test]
    public void A_stop_on_the_map_hears_of_its_level_until_it_is_gone()
    {
        var node = Story.GetStoryPathNode("Tutorial-Level1");
        var stop = new SceneItem("stop").Add<ListeningStop>();
        stop.Initialize(node);
        // Even the first level's stop starts locked: it opens with the node's TryUnlock, not with
        // Initialize.
        Assert.That(stop.IsLocked);
        node.TryUnlock();
        Assert.That(stop.IsUnlocked);
        // The node outlives the stop. If the stop were still listening after its end, the win
        // below would add "won" to the news.
        stop.Item.Destroy();
        game.RunFrames(1);
        Story.SetNodeCompleted(node.identifier, 1);
        node.TryComplete();
        Assert.That(stop.News, Is.EqualTo(["open"]));
    }

    [Test]
    public void A_level_tells_once_that_it_is_open_and_won()
    {
        var node = Story.GetStoryPathNode("Tutorial-Level2");
        List<string> news = [];
        node.Unlocked += () => news.Add("open");
        node.Completed += () => news.Add("won");
        // The second call runs only if the first gives false, so a false result proves that both
        // refused: level 1 isn't won yet.
        Assert.That(node.TryUnlock() || node.TryComplete(), Is.False);
        Story.SetNodeCompleted("Tutorial-Level1", 1);
        Assert.That(node.TryUnlock(), Is.True);
        Story.SetNodeCompleted("Tutorial-Level2", 1);
        Assert.That(node.TryComplete(), Is.True);
        // Asked again, both must refuse, or the events would be raised twice and the news would
        // hold more than two entries.
        Assert.That(node.TryUnlock() || node.TryComplete(), Is.False);
        Assert.That(news, Is.EqualTo(["open", "won"]));
    }

    /// <summary>
    /// Replaces both hooks with a plain note, so News holds the calls in the order they came.
    /// </summary>
    private sealed class ListeningStop : SagaPathWorldNode
    {
        public List<string> News { get; } = [];

        protected override void OnUnlocked() => News.Add("open");

        protected override void OnCompleted() => News.Add("won");
    }
}
