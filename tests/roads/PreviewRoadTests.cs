using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

public sealed class PreviewRoadTests
{
    private static IEnumerable<string> AllCards => CardsManager.cardsConfig.cards.Select(card => card.ID);

    private static bool IsInPreview => Core.States.CurrentState?.Identifier == "game";

    [Test]
    public void Every_preview_plays_its_card_and_runs_to_its_end()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        foreach (var card in AllCards)
        {
            var (played, rope) = Watch(game, card, findsWord: true);
            Assert.That(played, Does.Contain(card));
            var pull = card switch
            {
                "DoubleScore" => 2,
                "Wand" or "FirstLetter" or "Magnifier" or "Xray" => 1,
                _ => 0,
            };
            Assert.That(rope, Is.EqualTo(pull), $"the rope after {card}");
        }
        Assert.That(GameSave.levelsCompleted, Is.Empty);
        Assert.That(game.Events.Where(line => line.Contains("level_", StringComparison.OrdinalIgnoreCase)), Is.Empty);
    }

    [Test]
    public void The_rival_takes_the_double_shove_from_a_player_who_finds_nothing()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        Assert.That(Watch(game, "DoubleScore", findsWord: false).Rope, Is.EqualTo(-2));
    }

    [Test]
    public void A_magic_shield_that_is_not_owned_sends_attacks_back_in_its_preview()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        Begin(game, "MagicShield");
        Next(game);
        Assert.That(
            (CardsPreviewBehaviours.currentCard?.ID, CardsPreviewBehaviours.currentCardPreview?.cardLevel,
                CardsPreviewBehaviours.currentStep?.stepID, CardsPreviewBehaviours.currentStepIndex),
            Is.EqualTo(("MagicShield", 8, "ShowShieldEffect", 1)));
        game.RunUntil(() => CardPlay.OnOpponent.Length > 0, seconds: 60);
        var (panel, board) = (TutorialHUD.instance.nextButtonBig.Placement, BoardGrid.Instance.Placement);
        Assert.That(panel.ToWorld(new Vector3(panel.Rect.Max, 0)).Y,
            Is.LessThan(board.ToWorld(new Vector3(board.Rect.Min, 0)).Y), "the text hides no letter");
        Assert.That(CardPlay.OnPlayer, Is.EqualTo(new[] { "MagicShield" }));
    }

    [Test]
    public void Skip_and_Escape_leave_a_preview_and_nothing_of_it_reaches_the_next_round([Values] bool byEscape) =>
        LeaveEarly(byEscape, ["Shield", "Ice", "Xray", "DoubleScore"]);

    [Test, Explicit("The same for all cards takes several seconds.")]
    public void Skip_and_Escape_leave_every_preview([Values] bool byEscape) => LeaveEarly(byEscape, null);

    [Test]
    public void A_preview_waits_under_the_question_and_goes_on_when_the_player_stays()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        Begin(game, "Ice");
        Assert.That(game.Shows("ice rink"), Is.False, "the owl describes what has been seen");
        Next(game);
        game.Click("Skip");
        game.Run(20);
        Assert.That(CardPlay.OnPlayer, Does.Contain("Ice"));
        game.Click("Carry on");
        game.RunUntil(() => game.Shows("ice rink"));
        Assert.That(CardPlay.OnPlayer, Is.Empty);
    }

    private static void LeaveEarly(bool byEscape, string[]? cards)
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        foreach (var card in cards ?? AllCards)
        {
            Begin(game, card);
            Next(game);
            if (card != "DoubleScore" && CardsManager.GetCard(card)?.type != CardType.Attack) Next(game);
            game.Run(0.5);
            if (byEscape) game.Do("press Escape");
            else
            {
                game.Click("Skip");
                game.Run(0.8);
                game.Click("Skip in MessageDialog");
            }
            Return(game, card);
        }
        game.PlayLevel("Tutorial-Level1");
        game.FindWords(1);
        game.Run(12);
        Assert.That((GameManager.TakesInput, game.Shows("TutorialHUD"), game.Shows("pause"), CardPlay.OnPlayer.Length),
            Is.EqualTo((true, false, true, 0)));
    }

    // Reads each text for a while, as a player does.
    private static (HashSet<string> Played, int Rope) Watch(TestGame game, string card, bool findsWord)
    {
        Begin(game, card);
        var played = new HashSet<string>();
        using var listening = CardsManager.EffectRemoved.Listen(cardID => played.Add(cardID));
        for (var turns = 0; IsInPreview && turns < 60; turns++)
        {
            game.Run(card == "Wand" ? 3 : 1);
            if (findsWord && GameManager.TakesInput) game.FindWords(1);
            else if (game.Shows("nextButton")) Next(game);
        }
        Return(game, card);
        return (played, TugOfWar.CurrentScore);
    }

    private static void Begin(TestGame game, string card)
    {
        game.OpenCard(card);
        game.Click("Show me");
        game.RunUntil(() => game.Shows("nextButton"));
    }

    private static void Next(TestGame game)
    {
        game.RunUntil(() => game.Shows("nextButton"));
        game.Run(0.3);
        game.Click("nextButton");
        game.RunFrames(2);
    }

    private static void Return(TestGame game, string card)
    {
        game.RunUntil(() => !IsInPreview && Deck.Board.IsEnabled && !Core.States.IsSwitchingState);
        game.Run(0.3);
        Assert.That((Deck.Selected, game.Shows("TutorialHUD"), game.Shows("Skip"), game.Shows("InventoryHud")),
            Is.EqualTo((card, false, false, true)));
    }
}
