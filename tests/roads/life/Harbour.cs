using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Tests.Life;

/// <summary>What a player does between the levels: opening, shopping, and building a deck.</summary>
internal static class Harbour
{
    extension(Player player)
    {
        /// <summary>Goes to a tab, and on a first visit listens to the owl until it has finished.</summary>
        public void Visit(string tab, Func<bool>? isExplained = null)
        {
            player.Click($"{tab} in MainHud");
            if (isExplained is not null) new Pupil(player.Game).PlayUntil(isExplained);
            player.Game.Run(1);
            player.Look(tab);
        }

        /// <summary>Waits until a chest or a booster has burst, and books what has come out of it.</summary>
        public void SeeRewards()
        {
            player.WaitFor("acceptButton");
            player.Game.Run(0.8);   // the last panel lands, and nothing is paid yet
            player.Look("rewards");
            var panels = Core.UI.GetWindow<OpenChestWindow>()!.Item.GetAll<ChestRewardPanel>().ToList();
            Assert.That(panels, Is.Not.Empty);
            foreach (var panel in panels)
                if (panel.currencyPart.IsActive)
                    player.Ledger.Earn(
                        Purse.Of(panel.currencyLabel.Text, Player.NumberIn(panel.amountLabel.Text)), "an opening");
                else if (panel.cardPart.IsActive)
                    player.Ledger.Cards += Player.NumberIn(panel.copiesLabel.Text);
        }

        public void Unpack()
        {
            player.SeeRewards();
            player.Click("acceptButton");
            player.WaitUntil(() => !player.Game.Shows("OpenChestWindow"));
        }

        /// <summary>Buys in the shop, which is open; a chest or a booster then begins to shake.</summary>
        public void Buy(string segment, string goods)
        {
            player.Click($"{segment} in ShopHud");
            player.Game.Run(0.6);
            player.Click(goods);
            var (price, content) = Prices.InShop(goods);
            if (content == default) player.Click("Buy");
            player.Ledger.Spend(price, goods);
            player.Ledger.Earn(content, goods);
        }

        /// <summary>Drags the card in the middle of the line onto a slot, and turns to the next card.</summary>
        public string PutInDeck(int slot)
        {
            var card = Deck.Selected!;
            player.Game.Drag(Sight.CentreOf(Deck.Board.SelectedPanel!.Item), Deck.Slot(slot));
            if (Sight.FindButton("right") is not null) player.Click("right");
            player.Game.Run(1);
            return card;
        }

        /// <summary>Opens the card in the middle of the line, and buys its second level.</summary>
        public string Upgrade()
        {
            var card = Deck.Selected!;
            player.Game.Drag(Sight.CentreOf(Deck.Board.SelectedPanel!.Item));
            player.Look("card");
            player.Click("upgradeButton in ZoomWildCardWindow");
            player.Ledger.Spend(Prices.FirstUpgrade(card), $"level 2 of {card}");
            return card;
        }
    }
}
