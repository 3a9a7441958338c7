/*
 * Plays help and defence cards in a running game and reads the outcome from the card state, the
 * score and the scene. One game serves the whole fixture, so a fresh duel begins before each test,
 * and after it the game's list of problems must be empty. BotUseCard plays for the computer,
 * ApplyCard lets a card act for the player and SendCard attacks the opponent. Effects need time to
 * arrive and to end, which passes only through game.Run.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using static Wordtug.Tests.CardPlay;

namespace Wordtug.Tests.Cards;

public sealed class HelpAndDefenceTests
{
    /// <summary>
    /// Levels count from 0, so this is the ninth.
    /// </summary>
    private const int TopLevel = 8;

    private TestGame game = null!;

    private static Endless Round => Rounds.Current<Endless>();

    /// <summary>
    /// Worked out anew on each read from the word that is current then. A test that needs the
    /// places after that word is found must store them first.
    /// </summary>
    private static Vector3[] WordPlaces => Array.ConvertAll(
        Round.GetWordCoordinates(Round.CurrentWord.word), cell => Stage.Current.Report!.Board!.PlaceOf(cell.x, cell.y));

    [OneTimeSetUp]
    public void StartGame() => game = TestGame.StartInMenu();

    [OneTimeTearDown]
    public void EndGame() => game.Dispose();

    [SetUp]
    public void BeginDuel() => game.DuelWith();

    [TearDown]
    public void NothingWentWrong() => Assert.That(game.Problems, Is.Empty);

    // Of 200 attacks. The player owns no shield, so the chances are those of the level that is played.
    [TestCase(0, 120, 0, "Shield")]
    [TestCase(TopLevel, 40, 0, "Shield")]
    [TestCase(0, 0, 40, "MagicShield")]
    [TestCase(TopLevel, 0, 160, "Shield", "MagicShield")]
    public void Shields_block_and_reflect_by_their_chance(int level, int landed, int reflected, params string[] shields)
    {
        foreach (var shield in shields) CardsManager.ApplyCard(shield, level);
        var (here, there) = (0, 0);
        // An attack that is blocked or reflected arrives with another fate than Lands, so it adds
        // nothing here. The reflected ones are counted by what is placed on the opponent.
        using (CardsManager.AttackArrived.Listen((_, fate) => here += fate == AttackFate.Lands ? 1 : 0))
        using (CardsManager.OpponentEffectPlaced.Listen((_, _) => there++))
            for (var i = 0; i < 200; i++) CardsManager.BotUseCard("Blink", 0);

        // The tolerance allows for chance: with 120 of 200 expected, the standard deviation is
        // about 7, so 22 is some three of them. An expected 0 must be met exactly, as a shield
        // that rules out an outcome does so without luck.
        Assert.That(here, Is.EqualTo(landed).Within(landed == 0 ? 0 : 22));
        Assert.That(there, Is.EqualTo(reflected).Within(reflected == 0 ? 0 : 22));
    }

    [Test]
    public void The_flags_of_the_shields_decide_whether_they_meet_an_attack()
    {
        CardsManager.isMagicShieldActive = true;
        CardsManager.BotUseCard("Blink", 0);
        Assert.That(OnPlayer.Concat(OnOpponent), Is.Empty, "one that is not owned blocks, and never reflects");

        CardsManager.ApplyCard("MagicShield", TopLevel);
        // The reverse of the case above: the card is in force but its flag is off, and the attack
        // comes through.
        CardsManager.isMagicShieldActive = false;
        CardsManager.BotUseCard("Blink", 0);
        Assert.That(OnPlayer, Does.Contain("Blink"));
        // The effect list and the row of icons are checked apart: Blink is on the player, yet the
        // player's row stays empty.
        Assert.That(GameWindow.Current.playerCurrentEffectsIndicator.CardIDs, Is.Empty);
    }

    /// <summary>
    /// A return happens with a chance of at most 0.8, so 21 in a row already fall below 1 percent.
    /// With 100 on both sides the exchange would have no end.
    /// </summary>
    [Test]
    public void Two_magic_shields_cannot_return_an_attack_for_ever() =>
        Assert.That(CardsManager.GetCard("MagicShield")!.parameter, Has.All.AtMost(80));

    [Test]
    public void The_eraser_washes_off_good_and_bad_but_leaves_the_opponent_alone()
    {
        // Ice and the angel sit on the player, Mirror on the opponent and DoubleScore on both, so
        // a single Eraser meets good, bad and foreign effects.
        CardsManager.BotUseCard("Ice", 0);
        CardsManager.ApplyCard("GuardianAngel", 0);
        CardsManager.SendCard("Mirror", 0);
        CardsManager.BotUseCard("DoubleScore", 0);
        CardsManager.ApplyCard("Eraser", TopLevel);
        game.Run(0.5);

        Assert.That((OnPlayer.Length, GameManager.TakesInput, CardsManager.isGuardianAngelActive),
            Is.EqualTo((0, true, false)));
        Assert.That((OnOpponent.Single(), game.Shows("Storm")), Is.EqualTo(("Mirror", true)));
        // Together with the half second above this makes 4.5 seconds, the wait after which the
        // next test sees the double score at work. A late start of the erased card would show
        // here.
        game.Run(4);
        Assert.That(CardsManager.scoreMultiplier, Is.EqualTo(1), "the double shove went from both sides");
    }

    [Test]
    public void The_angel_and_the_double_score_decide_how_far_a_word_pulls()
    {
        CardsManager.ApplyCard("GuardianAngel", 0);
        Bot.BotFoundWord();
        Assert.That((TugOfWar.CurrentScore, game.Shows("angel")), Is.EqualTo((0, true)));

        CardsManager.ApplyCard("DoubleScore", 0);
        game.Run(4.5);
        Assert.That(game.Shows("multiscoreBadge"));
        // The first word pulls by 2 and uses up the doubling, the second by 1, which gives 3.
        game.FindWords(2);
        game.Run(0.3);
        Assert.That((TugOfWar.CurrentScore, game.Shows("multiscoreBadge")), Is.EqualTo((3, false)));
    }

    [Test]
    public void A_word_found_while_the_wand_charges_ends_it_and_otherwise_it_finds_one()
    {
        CardsManager.ApplyCard("Wand", 0);
        game.FindWords();
        // Longer than the 6 seconds of a wand, so a wand that had outlived the found word would
        // have added a second one.
        game.Run(7);
        Assert.That(game.Figure("words"), Is.EqualTo(1));

        CardsManager.ApplyCard("Wand", 0);
        game.Run(5.9);
        // Stored just before the wand strikes at 6 seconds, because afterwards WordPlaces would
        // follow the next word.
        var places = WordPlaces;
        game.Run(0.7);
        Assert.That(TugOfWar.CurrentScore, Is.EqualTo(2));
        var tip = GameWindow.Current.wandIndicator.indicator.Position;
        var (stick, word) = (GameWindow.Current.wandIndicator.partToRotate, Vector3.Normalize(places[^1] - places[0]));
        // The absolute value accepts a stick that points either way along the word.
        Assert.That(Math.Abs(Vector3.Dot(Vector3.Transform(Vector3.UnitY, stick.LocalRotation), word)),
            Is.EqualTo(1).Within(0.01), "it lies along the word");
        Assert.That(Vector3.Distance(tip, places[places.Length / 2]), Is.LessThan(0.01f));
    }

    [Test]
    public void The_wand_waits_while_no_word_can_be_found()
    {
        game.PlayEndless("BasicChallenge");
        CardsManager.ApplyCard("Wand", TopLevel);
        game.Run(2.8);
        // Leaves the round without a word while the wand is charging. At 3.3 seconds nothing is
        // found and the wand is still in force; by 4.8 it has found a word and is gone.
        GameManager.Instance.currentScenario!.WordLost();
        game.Run(0.5);
        Assert.That((game.Figure("words"), OnPlayer.Length), Is.EqualTo((0, 1)));
        game.Run(1.5);
        Assert.That((game.Figure("words"), OnPlayer.Length), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Sight_and_lens_point_at_the_next_word_when_they_are_played_between_two()
    {
        game.FindWords();
        CardsManager.ApplyCard("FirstLetter", TopLevel);
        CardsManager.ApplyCard("Magnifier", TopLevel);
        game.Run(3.5);

        var marker = GameWindow.Current.hintsIndicator.firstLetterIndicator.rotateParentTransform.Position;
        Assert.That(WordPlaces.Min(place => Vector3.Distance(place, marker)), Is.LessThan(0.01f));
        // The hole is given from -1 to 1 across the view, and ViewToWorld takes 0 to 1, hence the
        // shift and the halving.
        var lens = Core.UI.Camera.ViewToWorld((CameraEffects.Instance.holeVector + Vector2.One) / 2).AsVector2();
        var (first, last) = (WordPlaces[0].AsVector2(), WordPlaces[^1].AsVector2());
        // The two distances add up to the length of the word only if the lens lies on the line
        // between its first and last letter.
        Assert.That(Vector2.Distance(first, lens) + Vector2.Distance(lens, last),
            Is.EqualTo(Vector2.Distance(first, last)).Within(0.01f));
        Assert.That(Core.UI.Camera.Pass?.Shader, Is.EqualTo("Hidden/Magnifier"));
    }

    [Test]
    public void The_x_ray_hides_fillers_also_under_a_drag_and_brings_them_back()
    {
        CardsManager.ApplyCard("Xray", 0);
        game.Run(1);
        // Selecting a row of tiles touches their letters, and this must not make hidden fillers
        // visible.
        game.Do("drag 0,7 7,7");
        foreach (var letter in OnTiles)
            Assert.That(letter.characterLetter.Alpha, Is.EqualTo(letter.displayedGridCell!.isFiller ? 0 : 1));

        game.Run(4);
        Assert.That(OnTiles.Select(letter => letter.characterLetter).Select(text => (text.Alpha, text.Color)),
            Has.All.EqualTo((1f, ColorsManager.colorsConfig.boardFont)));
    }

    [Test]
    public void The_range_lens_enlarges_the_letters_near_it_and_dims_fillers()
    {
        var lens = new SceneItem("lens", GameWindow.Current.boardEffects).Add<RangeIndicator>();
        var filler = OnTiles.First(letter => letter.displayedGridCell!.isFiller);
        lens.SetIndicatorPosition(filler.Placement.Position);
        lens.ShowIndicator();
        Assert.That((filler.Placement.LocalScale.X, filler.characterLetter.Color.a < 0.1f), Is.EqualTo((1.5f, true)));
        Assert.That(OnTiles.Count(letter => letter.Placement.LocalScale.X == 1), Is.GreaterThan(30));

        // The hiding is a sequence of steps that advances with the frames, so it has to be started
        // here and then given time.
        GameManager.Steps.Start(lens.HideIndicatorEnumerator());
        game.Run(10.1);
        Assert.That((filler.Placement.LocalScale.X, filler.characterLetter.Color.a), Is.EqualTo((1f, 1f)));
    }
}
