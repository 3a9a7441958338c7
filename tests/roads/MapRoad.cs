using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>A road that begins on the map and must log no problem.</summary>
public abstract class MapRoad
{
    protected TestGame game = null!;

    protected static StoryPathConfig Story => StoryPathConfig.Instance;

    protected static SagaWindow Map => SagaWindow.Current;

    protected static World World => Map.currentWorld!;

    protected static LevelInfoWindow Intro => Core.UI.GetWindow<LevelInfoWindow>()!;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown()
    {
        var problems = game.Problems.Select(problem => problem.Text).ToArray();
        game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    protected static WorldNode NodeOf(string levelID) => World.nodes.Single(node => node.nodeID == levelID);

    // The first two levels: each one's state and stars, and whether the rope between them is laid.
    protected static string Picture()
    {
        var line = World.Item.GetAll<MapLine>(alsoInactive: true).Single(way => way.targetWorldNodeID[^1] == '2');
        return $"{Of("Tutorial-Level1")}{(line.lockedLine.Item.IsActive ? "" : " rope")}, {Of("Tutorial-Level2")}";

        static string Of(string levelID) =>
            $"{NodeOf(levelID).State} {NodeOf(levelID).stars.classicStars.Count(star => star.Item.IsActive)}";
    }

    protected void WinRound()
    {
        game.NextWord();
        game.WinRound();
    }

    protected void WinShownLevel()
    {
        game.Click("playButton");
        WinRound();
        game.RunUntil(() => game.Shows("continueButton"));
        game.Click("continueButton");
        game.RunUntil(() => Intro.IsHidden);
    }

    // Leaves the player on the map of the next level, with all before it won and seen.
    protected void WinUpTo(int world, int level)
    {
        game.Click("close");
        game.RunUntil(() => Map.IsEnabled);
        Story.SetNextStoryPathNode(world, level);
        Story.GetNextStoryPathNode();
        foreach (var node in Story.nodes) node.Change(data => data.revealedStars = data.stars);
        Map.ShowWorld(Story.currentWorld, forceRefresh: true);
    }
}
