/*
 * Checks the helpers that rounds share: word times, clock text, line ends, boss positions, random
 * choices and message boxes. The pure calculations run without a game. The others start one, and
 * the test of configured choices also waits for the core to be initialized before it asks for
 * anything.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Play;

public sealed class WordsearchUtilTests
{
    /// <summary>
    /// The values fit 9 / (found + 1)^0.5 + 2, held to the full time: with none found that would be
    /// 11, so 9 is expected.
    /// </summary>
    [TestCase(0, 9f)]
    [TestCase(3, 6.5f)]   // 9 / 2 + 2
    [TestCase(8, 5f)]     // 9 / 3 + 2
    public void Words_get_less_time_as_more_are_found(int found, float expected) =>
        Assert.That(WordsearchUtil.GetShortenedWordTime(9, found, 0.5f, 2), Is.EqualTo(expected).Within(0.001f));

    [TestCase(120, "2:00")]
    [TestCase(75, "1:15")]
    [TestCase(9.6f, "0:09")]
    public void A_time_is_written_in_whole_minutes_and_seconds(float seconds, string expected) =>
        Assert.That(WordsearchUtil.ConvertSecondsToTime(seconds), Is.EqualTo(expected));

    [TestCase("0,0 1,0 2,0", "2,0")]
    [TestCase("3,1 2,2 1,3", "1,3")]
    [TestCase("3,3 4,2 5,1", "3,3")]
    public void The_lowest_and_rightmost_cell_of_a_line_is_found(string line, string expected)
    {
        var cells = line.Split(' ').Select(cell => new Coordinates(cell[0] - '0', cell[2] - '0'));
        var found = WordsearchUtil.FindBottomRightCoordinate([.. cells])!;
        Assert.That($"{found.x},{found.y}", Is.EqualTo(expected));
    }

    [TestCase("World1", 0, -40)]
    [TestCase("World6", 13.2f, 28.9f)]
    [TestCase("Nowhere", 0, 0)]
    public void The_eye_of_a_boss_lies_where_its_world_has_it(string world, float x, float y)
    {
        using var game = TestGame.Empty();
        var eye = new SceneItem("eye").Placement;
        // Starting away from the origin shows that an unknown world really moves the eye to 0,0
        // and does not just leave it where it was.
        eye.AnchoredPosition = new(5, 5);
        var place = WordsearchUtil.BossEyePosition(eye, world).AnchoredPosition;
        Assert.That((place.X, place.Y), Is.EqualTo((x, y)));
    }

    [Test]
    public void Choices_come_from_what_is_configured()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        Assert.That(WordsearchUtil.GetRandomNormalCard().group, Is.EqualTo(Rarity.Normal));
        Assert.That(WordsearchUtil.GetRandomRareCard().group, Is.EqualTo(Rarity.Rare));
        Assert.That(WordsearchUtil.GetRandomEpicCard().group, Is.EqualTo(Rarity.Epic));
        // 65 + 66 is 5 more than 21 times the six themes.
        Assert.That(WordsearchUtil.GetThemeForRoomID("AB"), Is.EqualTo(WSResourcesManager.config.themesIDs[5]));
        // The tolerance is almost 28 hours, wide enough for a time zone offset but far too narrow
        // for a value in milliseconds.
        Assert.That(WordsearchUtil.GetCurrentTime(),
            Is.EqualTo(new DateTimeOffset(DeviceClock.UtcNow).ToUnixTimeSeconds()).Within(100_000));
    }

    [Test]
    public void A_message_has_a_button_of_its_own_and_none_of_the_question_before_it()
    {
        using var game = TestGame.StartInMenu();
        WordsearchUtil.ShowExitGamePopup();
        game.Click("main in MessageDialog");
        // Starts at -1 so that the 0 expected below can only come from the callback, which
        // receives the index of the pressed button.
        var answer = -1;
        WordsearchUtil.ShowMessageBox("videoAdWasCanceled", button => answer = button);
        game.Run(1);
        Assert.That(Sight.FindButton("Quit", within: "MessageDialog"), Is.Null);
        game.Click("Got it");
        Assert.That((answer, AppEvents.IsQuitRequested), Is.EqualTo((0, false)));
    }
}
