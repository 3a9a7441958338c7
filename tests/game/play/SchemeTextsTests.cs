/*
 * Checks the texts that players read about a scheme: the keys that make up a duel's name, the
 * titles of endless rounds and the lines that list departures from the standard rules. The duel
 * names are compared as bare keys, so they need no running game. The other two tests start one in
 * English, because they compare translated text. Schemes are built in memory, except for the
 * endless ones, which come from the loaded configuration.
 */
using Wordtug.Play;
using static Wordtug.Play.CluesVisibility;

namespace Wordtug.Tests.Play;

/// <summary>The titles and rule lines of schemes, against the standard rules of the game's configuration.</summary>
public sealed class SchemeTextsTests
{
    [TestCase(7, WholeWords, 4, 10, true, "roomBasic roomDuel")]
    [TestCase(8, WholeWords, 4, 10, true, "roomClassic roomDuel")]
    [TestCase(9, NoClues, 4, 10, true, "roomJumbo roomClassic cluesBlind3word")]
    [TestCase(5, HalfWords, 4, 10, false, "roomMicro roomPureSkill cluesRiddles")]
    [TestCase(6, WholeWords, 3, 10, true, "cluesRiddled roomClash")]
    [TestCase(6, Lengths, 4, 9, true, "cluesBlank roomSprint")]
    public void A_duel_is_named_by_its_board_rope_and_clues(
        int grid, CluesVisibility clues, int rope, int closing, bool hasCards, string title)
    {
        var scheme = new BettingScheme { cluesVisibility = clues, isCardsActive = hasCards };
        (scheme.wordsearchSetup.gridSize, scheme.towSetup.startLimit) = (grid, rope);
        scheme.towSetup.roundsToClosingStep = closing;
        // The name comes in parts, and Trim drops the spaces that empty parts leave at either end.
        // An empty part between two others would leave a double space and fail the case.
        Assert.That(string.Join(' ', RoomsNameGenerator.GenerateMultiplayerRoomName(scheme)).Trim(), Is.EqualTo(title));
    }

    [Test]
    public void Every_endless_round_has_the_title_that_its_identifier_spells()
    {
        using var game = TestGame.Start(language: "English");
        // Without this, an empty configuration would pass, as the loop would check nothing.
        Assert.That(WSResourcesManager.endlessConfig.endlessSchemes, Is.Not.Empty);
        foreach (var scheme in WSResourcesManager.endlessConfig.endlessSchemes)
            Assert.That(string.Concat(from key in RoomsNameGenerator.GenerateEndlessRoomName(scheme)
                                      where key.Length > 0
                                      select Trelvane.Core.Locale.GetString(key)), Is.EqualTo(scheme.ID));
    }

    [Test]
    public void Rule_lines_tell_what_differs_from_the_standard()
    {
        using var game = TestGame.Start(language: "English");
        var duel = new BettingScheme { isCardsActive = true, towSetup = { startLimit = 4 } };
        Assert.That(StandardRulesManager.GetBettingRules(duel), Is.EqualTo(["Standard rules"]));

        (duel.isCardsActive, duel.towSetup.startLimit, duel.timeToNextLetter) = (false, 2, 2.5f);
        (duel.cluesVisibility, duel.wordsearchSetup.forward, duel.wordsearchSetup.minWordsDifficulty) =
            (Lengths, false, 4);
        // The comparison includes the order of the lines. A lowest difficulty of 4 gives two of
        // them, one for easy and one for medium words.
        Assert.That(StandardRulesManager.GetBettingRules(duel), Is.EqualTo(
        [
            "No cards", "Very short rope", "Backward words only", "Word lengths only", "No easy words",
            "No medium words", "New letter every 2.5 s",
        ]));

        var endless = new EndlessScheme { gameTime = 0, wordTime = 99, isCategoryVisible = false };
        (endless.wordsearchSetup.diagonal, endless.wordsearchSetup.maxWordsDifficulty) = (false, 4);
        Assert.That(StandardRulesManager.GetEndlessRules(endless), Is.EqualTo(
        [
            "Hidden topic", "No diagonal words", "No spare time", "More time for each word", "No very hard words",
        ]));
    }
}
