/*
 * Drives the deck board as a player would and reads its state back. Saved reads PlayerCards and
 * Shown reads the copies in the drop areas, so a test can compare the two. DragCard and OpenCard
 * select a card first and then go through Carry, which posts pointer events one per frame.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Cards;

namespace Wordtug.Tests;

/// <summary>What a player does and sees on the deck board.</summary>
internal static class Deck
{
    public static WildCardChooseBoard Board => Core.UI.GetWindow<WildCardChooseBoard>()!;

    public static string? Selected => Board.currentSelectedCard?.card.ID;

    public static string Saved => string.Join(',', PlayerCards.currentCards);

    /// <summary>
    /// An empty slot gives an empty part, as in ",,Mirror". SingleOrDefault throws if a slot holds
    /// two copies, so a duplicate fails the test.
    /// </summary>
    public static string Shown =>
        string.Join(',', Board.dropAreas.Select(slot => slot.Item.GetAll<DragSelectedCard>().SingleOrDefault())
            .Select(copy => copy?.playerCard.cardID));

    /// <summary>Between the tug and the line.</summary>
    public static Vector2 OpenSea => new(Screen.Width * 0.5f, Screen.Height * 0.675f);

    public static Vector2 Slot(int index) => Sight.CentreOf(Board.dropAreas[index].Item);

    extension(TestGame game)
    {
        /// <summary>Gives the player some cards, and goes to the deck board.</summary>
        public void OpenDeck(params string[] owned)
        {
            game.RunUntil(() => game.Shows("MainHud"));
            game.Run(0.5);
            foreach (var card in owned) PlayerCards.UnlockCard(card);
            game.Click("inventory");
            game.RunUntil(() => Board.IsEnabled);
            game.Run(0.3);
        }

        // One place without a second is a press and a release on the spot.
        public void OpenCard(string cardID)
        {
            game.Select(cardID);
            game.Carry([Sight.CentreOf(Board.SelectedPanel!.Item)], InputKind.PointerReleased);
            game.RunUntil(() => Core.UI.GetWindow<ZoomWildCardWindow>() is { IsEnabled: true });
        }

        public void DragCard(string cardID, Vector2 to)
        {
            game.Select(cardID);
            game.Drag(Sight.CentreOf(Board.SelectedPanel!.Item), to);
        }

        public void Drag(params Vector2[] places) => game.Carry(places, InputKind.PointerReleased);

        /// <summary>Presses at the first place, moves through the others, rests, and ends with an event.</summary>
        public void Carry(Vector2[] places, InputKind end, int restFrames = 2, double settleSeconds = 0.6)
        {
            // Steps for each leg: three places make two legs, so twelve moves in twelve frames.
            const int Steps = 6;
            Post(InputKind.PointerMoved, places[0]);
            Post(InputKind.PointerPressed, places[0]);
            foreach (var (from, to) in places.Zip(places.Skip(1)))
                for (var i = 1f; i <= Steps; i++) Post(InputKind.PointerMoved, Vector2.Lerp(from, to, i / Steps));
            game.RunFrames(restFrames);
            // The end need not be a release: PointerMoved leaves the card held, and the test can
            // act while it is in the air.
            Post(end, places[^1]);
            game.Run(settleSeconds);

            void Post(InputKind kind, Vector2 place)
            {
                Stage.Current.Input.Post(new InputEvent(kind, place));
                game.RunFrames(1);
            }
        }

        public void Select(string cardID)
        {
            // Not animated, because DragCard and OpenCard measure the panel's centre right after
            // this.
            Board.SetSelectedCard(CardsManager.GetCard(cardID)!, animate: false);
            game.RunFrames(2);
        }
    }
}
