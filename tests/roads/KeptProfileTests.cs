using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>The files in profiles/ were saved by earlier versions. They are never made anew.</summary>
public sealed class KeptProfileTests
{
    private DirectoryInfo copy = null!;

    [SetUp]
    public void SetUp() => copy = Directory.CreateTempSubdirectory("wordtug-");

    [TearDown]
    public void TearDown() => copy.Delete(recursive: true);

    [Test]
    public void A_player_with_ten_won_levels_goes_on_at_the_eleventh()
    {
        using var game = StartOnCopyOf("ten-levels");
        game.RunUntil(() => game.Shows("Level 11") && game.Shows("In the kitchen"));
        Assert.That((game.Coins, game.Figure("gems"), game.Figure("hints")), Is.EqualTo((2000, 10d, 2d)));
        Assert.That(GameSave.TutorialIsFinished, "whoever has won the first levels needs no owl");
        Assert.That(AvatarsManager.ChosenAvatarId, Is.EqualTo("fox"));
        Assert.That(StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level2").NodeData.stars, Is.EqualTo(3));
        game.Click("playButton");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        foreach (var word in game.HiddenWords()) game.DragAcross(word);
        game.Restart();
        game.RunUntil(() => game.Shows("Level 12"));
        Assert.That(game.Coins, Is.EqualTo(2150));
        Assert.That(UnlockModeModule.Instance.LevelsCompleted, Has.Count.EqualTo(11), "they count towards the modes");
        Assert.That(game.Problems, Is.Empty);
    }

    private TestGame StartOnCopyOf(string profile)
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Sources.Root, "tests", "roads", "profiles", profile)))
            File.Copy(file, Path.Combine(copy.FullName, Path.GetFileName(file)));
        return TestGame.StartWithTutorials(folder: copy.FullName);
    }
}
