using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Tests;

/// <summary>Sets up duels with cards, and tells what the cards are doing.</summary>
internal static class CardPlay
{
    public static string[] OnPlayer => [.. Stage.Current.Report!.Effects.Player];

    public static string[] OnOpponent => [.. Stage.Current.Report!.Effects.Opponent];

    /// <summary>The letters that stand on the board.</summary>
    public static GridCellCharacter[] OnTiles =>
        [.. BoardGrid.Instance.tiles.Cast<Tile>().Select(tile => tile.currentCharacter).OfType<GridCellCharacter>()];

    extension(TestGame game)
    {
        /// <summary>Begins a duel with a deck, against a computer that never finds a word by itself.</summary>
        public void DuelWith(params string[] deck) => game.DuelAtLevel(0, deck);

        /// <summary>The same with cards of a higher level, counted from 0.</summary>
        public void DuelAtLevel(int level, params string[] deck)
        {
            for (var slot = 0; slot < deck.Length; slot++)
            {
                PlayerCards.UnlockCard(deck[slot]);
                PlayerCards.GetCard(deck[slot])!.Level = level;
                PlayerCards.SetCardOnSlot(slot, deck[slot]);
            }
            Dice.Seed(1);   // whatever was played before
            game.PlayDuel();
            Bot.speedModifiers["asleep"] = 0;
        }

        /// <summary>Fills the mana, and presses a card in the tray.</summary>
        public void PlayCard(string cardID)
        {
            Mana.currentManaProgress = 1;
            game.Click(cardID);
        }
    }
}
