using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Tests.Match;

public sealed class DuelistProfile
{
    [Test, Explicit("Writes the profile that the two windows of .ci/duel begin with, into the folder $DUELIST.")]
    public void A_player_with_a_deck_and_an_open_duel_tab_is_saved()
    {
        var folder = Keepsakes.Place("DUELIST") ?? throw new IgnoreException("No folder is named.");
        using var game = TestGame.StartWithFiles(Directory.CreateDirectory(folder).FullName);
        game.RunUntil(() => game.Shows("fox"));
        game.Click("fox", "confirmButton");
        GameSave.TutorialIsFinished = UnlockModeModule.Instance.IsMultiBribed = true;
        MultiplayerTutorial.FinishTutorial();
        foreach (var (slot, card) in ((string[])["Mirror", "DoubleScore", "Shield"]).Index())
        {
            PlayerCards.UnlockCard(card);
            PlayerCards.SetCardOnSlot(slot, card);
        }
        game.Run(1);
        game.Restart();
        game.RunUntil(() => game.Shows("multiplayer"));
        game.Click("multiplayer");
        game.RunUntil(() => game.Shows("findOpponent"));
    }
}
