/*
 * Checks obstacles, the card effects that a story level puts on the board as it starts: their
 * strength, how long they last, how the intro announces them and whether the levels can still be
 * won. Each test starts its own game in the menu. Most take their levels from the story path's
 * configuration, so a change there can change what is expected here.
 */
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using static Wordtug.Tests.CardPlay;

namespace Wordtug.Tests.Cards;

public sealed class ObstacleTests
{
    private static IEnumerable<Level> Levels => StoryPathConfig.Instance.nodes.Select(node => node.level);

    [Test]
    public void An_obstacle_grows_with_the_repetition_starts_once_and_has_no_time_limit()
    {
        using var game = TestGame.StartInMenu();
        foreach (var (repetition, cardLevel) in ((int, int)[])[(0, 2), (1, 3), (2, 5)])
        {
            // Has to come before PlayLevel, since the obstacle gets its card level when the level
            // starts. The steps are uneven: 2, 3, then 5.
            GameSave.SetWorldRepetition("World5", repetition);
            game.PlayLevel("World5-Level8");
            var mirror = CardsManager.currentEffectsList.Single();
            Assert.That((mirror.card.ID, mirror.cardLevel), Is.EqualTo(("Mirror", cardLevel)));

            game.FindWords();
            // With the clock held, the round cannot run out during the wait. A played Mirror ends
            // after 10 seconds at level 0 and 14 at level 4, so an obstacle with a time limit
            // should be gone by 16.
            using (Timer.Hold()) game.Run(16);
            Assert.That(CardsManager.currentEffectsList, Is.EqualTo([mirror]));
        }
    }

    [TestCase("Mirror")]
    [TestCase("Rotate")]
    public void An_obstacle_leaves_the_letters_alone_that_fall_in_later(string card)
    {
        using var game = TestGame.StartInMenu();
        game.DuelWith();
        OnBoardEffectsManager.PlayEffects(card, level: 8);
        game.Run(1);
        game.FindWords();
        game.Run(3);
        // The found word's letters have made room for new ones, which must be neither mirrored nor
        // twisted; the 56 are those that were there when the effect began.
        Assert.That(OnTiles.Count(letter => letter.isMirrored || letter.isTwisted), Is.EqualTo(56));
    }

    [Test]
    public void A_level_that_starts_frozen_thaws([Values(LevelType.Classic, LevelType.BossFight)] LevelType type)
    {
        using var game = TestGame.StartInMenu();
        StoryPathConfig.Instance.LoadLevel(
            Levels.First(level => level.levelType == type && level.onBoardEffects is [{ card: "Ice" }]).levelId);
        game.RunUntil(() => OnPlayer is ["Ice"]);
        // The board is already full, so it is the ice and not falling letters that holds back
        // input. Winning the round afterwards needs the thaw.
        Assert.That((BoardGrid.Instance.gridSupplier.IsAnyTileEmpty(), GameManager.TakesInput),
            Is.EqualTo((false, false)));
        game.WinRound();
    }

    [Test]
    public void The_intro_of_each_level_with_an_obstacle_or_hidden_words_says_what_is_coming()
    {
        using var game = TestGame.StartInMenu();
        var levels = Levels.Where(level => LevelWarning.CardsOf(level) is not []).ToList();
        // Tied to the configuration: adding or removing a level with a warning changes this
        // number.
        Assert.That(levels, Has.Count.EqualTo(24 + 13));
        // One level for each pair of text and level type is enough to see every wording.
        foreach (var level in levels.DistinctBy(level => (LevelWarning.TextKeyOf(level), level.levelType)))
        {
            Core.UI.GetWindow<LevelInfoWindow>()!.SetLevelInfo(level.levelId, LevelInfoWindow.State.Intro);
            game.Run(0.5);
            var line = Core.Localization.GetString(LevelWarning.TextKeyOf(level)!);
            Assert.That((line.StartsWith("Beware: ", StringComparison.Ordinal), game.Shows(line)),
                Is.EqualTo((true, true)), level.levelId);
        }
    }

    [Test, Explicit("Takes minutes.")]
    public void Every_level_can_be_won_with_its_obstacles([Range(0, 2)] int repetition)
    {
        using var game = TestGame.StartInMenu();
        foreach (var level in Levels)
        {
            GameSave.SetWorldRepetition(level.WorldID!, repetition);
            var started = new List<string>();
            // Listening ends once the level has started, so the list holds the obstacles in the
            // order they began and no later attack.
            using (CardsManager.AttackArrived.Listen((card, _) => started.Add(card.ID))) game.PlayLevel(level.levelId);
            Assert.That(started, Is.EqualTo(level.onBoardEffects.Select(obstacle => obstacle.card)), level.levelId);
            game.WinRound();
        }
        Assert.That(game.Problems, Is.Empty);
    }
}
