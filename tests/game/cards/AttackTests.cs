/*
 * Plays cards in a duel and checks what they do to letters, input, mana, overlays and sounds, and
 * that they leave nothing behind. The game is started once for the class and each test begins a
 * new duel in it, so whatever a test changes outside the duel it must put back itself. A card is
 * played by ApplyCard or, for the opponent, by BotUseCard; then the game runs for some seconds and
 * the state is read. These spans are set to fall between the phases of the effects, so a changed
 * duration in the game moves the right moment for a check.
 */
using System.Numerics;
using SkiaSharp;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using static Wordtug.Tests.CardPlay;

namespace Wordtug.Tests.Cards;

public sealed class AttackTests
{
    private const int TopLevel = 8;

    private TestGame game = null!;

    /// <summary>
    /// Compares exactly, so a letter left a hair off straight still counts as turned.
    /// </summary>
    private static int Turned => OnTiles.Count(letter => letter.Placement.LocalRotation != Quaternion.Identity);

    [OneTimeSetUp]
    public void StartGame() => game = TestGame.StartInMenu();

    [OneTimeTearDown]
    public void EndGame() => game.Dispose();

    [SetUp]
    public void BeginDuel() => game.DuelWith();

    [TearDown]
    public void NothingWentWrong() => Assert.That(game.Problems, Is.Empty);

    [Test]
    public void Letters_come_back_straight_when_mirror_and_whirlpool_overlap()
    {
        CardsManager.BotUseCard("Mirror", 0);
        game.Run(1.4);
        Assert.That(Turned, Is.Zero, "the gleam comes first");
        game.Run(3.6);
        // 64 / 5 is 12.8, cut to 12.
        Assert.That(Turned, Is.EqualTo(12), "a fifth of 64");

        CardsManager.BotUseCard("Rotate", 0);
        game.Run(6.5);
        // The whirlpool takes hold of all 64 letters, and the twelve that were mirrored must have
        // given that up.
        Assert.That((Turned, OnTiles.Count(letter => letter.isMirrored)), Is.EqualTo((64, 0)));
        // The remainder folds each angle into -180 to 180, so 345 degrees counts as 15.
        Assert.That(OnTiles.Select(letter => Math.Abs(MathF.IEEERemainder(letter.Placement.LocalAngles.Z, 360))),
            Has.All.AtMost(20.1f));

        game.Run(6);
        // Both effects are over by now; had one remembered the other's angle as the straight one,
        // letters would stay turned.
        Assert.That(Turned, Is.Zero);
    }

    [Test]
    public void Letters_flicker_as_often_as_the_card_says()
    {
        CardsManager.BotUseCard("Blink", 7);
        // A letter stays in the set from the frame its height leaves 1 until it is back at 1. Add
        // returns false in between, so a wink that lasts several frames counts once.
        var (winks, shut) = (0, new HashSet<GridCellCharacter>());
        for (var frame = 0; frame < 300; frame++)
        {
            game.RunFrames(1);
            foreach (var letter in OnTiles)
                if (letter.characterLetter.Placement.LocalScale.Y == 1) shut.Remove(letter);
                else if (shut.Add(letter)) winks++;
        }
        Assert.That(winks, Is.InRange(58, 68), "27 a second; each other letter winks, and some do so already");
    }

    [Test]
    public void Ice_holds_over_a_new_word_and_a_thaw_opens_no_falling_board()
    {
        CardsManager.BotUseCard("Ice", 0);
        // The found word starts a new search while the ice lasts; the search is on, yet input must
        // stay barred.
        Bot.BotFoundWord();
        game.Run(2.5);
        Assert.That((Rounds.Current<Endless>().IsSearching, GameManager.TakesInput), Is.EqualTo((true, false)));
        Assert.That(Mana.manaRegenerationFactor, Is.EqualTo(2));

        // At 3.2 seconds the ice is gone, but the board is still falling after this second word.
        // The end of one bar must not lift the other.
        Bot.BotFoundWord();
        game.Run(0.7);
        Assert.That((OnPlayer.Length, GameManager.TakesInput), Is.EqualTo((0, false)));
        game.FindWords();
        Assert.That(game.Figure("words"), Is.EqualTo(1));
    }

    [Test]
    public void Cracks_and_sight_stand_still_in_a_pause()
    {
        CardsManager.ApplyCard("Ice", TopLevel);
        CardsManager.ApplyCard("FirstLetter", 0);
        game.Run(0.5);
        var ice = GameWindow.Current.Item.GetAll<IceIndicator>().Single();
        var sight = GameWindow.Current.Item.GetAll<FirstLetterIndicator>().Single().rotateParentTransform;
        // Held until the test ends, so both readings fall into the pause.
        using var pause = GameManager.HoldPause();
        game.Run(1);
        var before = (ice.crack[1].Placement.LocalAngles, sight.LocalAngles);
        game.Run(3);
        Assert.That((ice.crack[1].Placement.LocalAngles, sight.LocalAngles), Is.EqualTo(before));
    }

    [TestCase("Ice"), TestCase("Spotlight"), TestCase("Wand")]
    public void A_card_that_is_played_again_while_it_fades_is_seen_to_its_end(string card)
    {
        CardsManager.ApplyCard(card, 0);
        game.Run(1);
        CardsManager.ApplyCard(card, 0);
        // Three seconds after the first play the overlay must be fully opaque: the fade of the
        // first play may neither dim nor remove it. Single also fails if the second play put
        // another overlay on top.
        game.Run(2);
        var overlay = GameWindow.Current.Item.GetAll<EffectOverlay>().Single();
        Assert.That(overlay.Item.Get<CanvasGroup>()!.Alpha, Is.EqualTo(1));
        game.Run(8);
        Assert.That(GameWindow.Current.Item.GetAll<EffectOverlay>(), Is.Empty);
    }

    [Test]
    public void A_drain_empties_the_mana_and_goes_on_after_ice()
    {
        Mana.currentManaProgress = 1;
        CardsManager.BotUseCard("ManaDrain", 0);
        CardsManager.BotUseCard("Ice", 0);
        game.Run(9);
        // From a full bar, 1 - 12/35 leaves about 0.66. The ice is played onto the running drain
        // and must not change that amount; two seconds later the factor has to be back at 1.
        Assert.That(Mana.currentManaProgress, Is.EqualTo(1 - 6 * 2.0 / 35).Within(0.01));
        game.Run(2);
        Assert.That(Mana.manaRegenerationFactor, Is.EqualTo(1));
    }

    [Test]
    public void Fog_comes_for_two_seconds_and_stays_away_for_the_duration_of_its_card()
    {
        CardsManager.BotUseCard("Blur", TopLevel);
        // The spans add up: the readings come at 0.52, 2.12, 5.02 and 5.64 seconds, so the fog is
        // there, gone, still gone and back again.
        foreach (var (seconds, strength) in ((double, double)[])[(0.52, 1), (1.6, 0), (2.9, 0), (0.62, 1)])
        {
            game.Run(seconds);
            Assert.That(CameraEffects.Instance.BlurStrength, Is.EqualTo(strength).Within(0.03));
        }
    }

    [Test]
    public void A_decoy_stands_until_a_word_is_found()
    {
        var label = GameWindow.Current.wordList.singleWord.singleWordLabel;
        CardsManager.BotUseCard("HideWord", TopLevel);
        game.Run(1);
        // NextWord gives the word that is really sought, so the label must differ from it while
        // the decoy stands and agree with it afterwards.
        Assert.That(label.Text, Is.Not.EqualTo(game.NextWord()));
        game.FindWords();
        Assert.That(game.NextWord(), Is.EqualTo(label.Text));
    }

    [TestCase("Blur")]
    [TestCase("Xray")]
    [TestCase("Spotlight")]
    public void The_whole_picture_is_covered_after_a_resize_but_no_dialog(string card)
    {
        game.Do("resize 180 320");
        CardsManager.ApplyCard(card, TopLevel);
        game.Run(0.5);
        // Draws once at the small size, so that anything the effect has measured for that picture
        // must be made anew when the window doubles.
        game.Draw();
        game.Do("resize 360 640");
        game.Run(0.5);
        using var covered = Picture();
        game.Do("press Escape");
        game.Run(0.5);
        // The pause dialog is open here, and the camera must have no pass left that would cover
        // it.
        Assert.That(Core.UI.Camera.Pass, Is.Null);
        game.Click("Keep playing");
        // Takes the effects away and gives them time to fade, so the second picture shows the same
        // places uncovered.
        CardsManager.RemoveAllEffectsFromList();
        game.Run(3);
        using var plain = Picture();

        // The edge of the pause button, and that of the mana bar at the far corner.
        Assert.That(covered.GetPixel(11, 24), Is.Not.EqualTo(plain.GetPixel(11, 24)));
        // This point lies outside the old 180 by 320, so it differs only if the effect has grown
        // with the window.
        Assert.That(covered.GetPixel(335, 558), Is.Not.EqualTo(plain.GetPixel(335, 558)));
        // The later tests share this game and its window.
        game.Do("resize 1080 1920");
    }

    /// <summary>
    /// Runs twice: once with the new round begun straight out of the old one, once with the menu in
    /// between.
    /// </summary>
    [Test]
    public void Nothing_outlives_the_round([Values] bool byWayOfMenu)
    {
        // The attacks first, or the shields would stop them.
        foreach (var card in CardsManager.FilterCards().Where(card => card.ID != "Eraser"))
            CardsManager.ApplyCard(card.ID, TopLevel);
        game.Run(2.5);
        game.Draw();
        // These checks make sure that the effects are really on; without them the empty lists
        // below would prove nothing.
        Assert.That(OnPlayer, Has.Length.EqualTo(16));
        Assert.That((CardsManager.isShieldActive, CardsManager.isMagicShieldActive), Is.EqualTo((true, true)));
        Assert.That(Loops(), Has.Some.Contains("multiscoreLoop").And.Some.Contains("blinkLoop"));

        if (byWayOfMenu) game.LeaveRound();
        game.PlayEndless("BasicChallenge");

        Assert.That(OnPlayer, Is.Empty);
        // Inactive ones are searched too, since an overlay that is merely hidden has outlived the
        // round as well.
        Assert.That(GameWindow.Current.Item.GetAll<EffectOverlay>(alsoInactive: true), Is.Empty);
        Assert.That(GameWindow.Current.Item.GetAll<EffectIndicator>(alsoInactive: true), Is.Empty);
        Assert.That(Loops(), Is.Empty);
        Assert.That(CardsManager.isShieldActive || CardsManager.isMagicShieldActive, Is.False);
        Assert.That((Core.UI.Camera.Pass is null, Turned, CardsManager.scoreMultiplier), Is.EqualTo((true, 0, 1)));
        Assert.That(OnTiles.Select(letter => (letter.characterLetter.Alpha, letter.characterLetter.Outline)),
            Has.All.EqualTo((1f, 0f)));
        Assert.That(GameWindow.Current.wordList.singleWord.singleWordLabel.Text, Is.EqualTo(game.NextWord()));
    }

    /// <summary>
    /// Lists what loops in the lasting scene. Music is left out, as it says nothing about cards; a
    /// source without a clip counts under an empty name.
    /// </summary>
    private static IEnumerable<string> Loops() =>
        from source in Stage.Current.Scenes.Lasting.Roots.SelectMany(root => root.GetAll<SoundSource>())
        where source is { IsPlaying: true, Loops: true }
        let name = source.Clip?.Name ?? ""
        where !name.Contains("music", StringComparison.Ordinal)
        select name;

    private SKBitmap Picture()
    {
        // A fresh name keeps pictures apart. The file is read into memory before it is deleted,
        // and the caller has to dispose of the bitmap.
        var file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");
        game.Do($"shot {file}");
        var picture = SKBitmap.Decode(file);
        File.Delete(file);
        return picture;
    }
}
