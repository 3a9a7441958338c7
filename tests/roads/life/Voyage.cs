using Wordtug.Screens;

namespace Wordtug.Tests.Life;

/// <summary>What a player does in the story's levels.</summary>
internal static class Voyage
{
    public const int Levels = 67;

    extension(Player player)
    {
        private Stop Stop => StopOf(player.Level);

        /// <summary>Plays all levels before this one without any mishap, and waits for its intro.</summary>
        public void SailTo(int level)
        {
            while (player.Level < level)
            {
                var isBoss = player.Stop.IsBoss;
                player.Begin();
                player.Win();
                if (isBoss) player.OpenBooster();
                else player.Collect();
            }
            player.WaitForIntro();
        }

        /// <summary>The map brings up the next level by itself; by then everything must be paid.</summary>
        public void WaitForIntro()
        {
            player.WaitUntil(() => Player.Read("LevelInfoWindow").ToList() is var texts
                && texts.Contains($"Level {player.Level}") && texts.Contains("Play"));
            player.Count();
        }

        /// <summary>Closes the intro for a look at the map, and begins the level from its buoy.</summary>
        public void Begin()
        {
            player.WaitForIntro();
            player.Click("close in LevelInfoWindow");
            player.Game.Run(0.4);
            player.Look($"map-{player.Level}");
            player.Click(player.Stop.ID);
            player.WaitForIntro();
            player.Game.Run(0.4);
            player.Look($"intro-{player.Level}");
            player.Click("playButton in LevelInfoWindow");
            player.Game.FindWords();
            player.Game.NextWord();
            player.Look($"round-{player.Level}");
        }

        /// <summary>Finds the remaining words; from the last one on, the pay for the stars is the player's.</summary>
        public void Win(int stars = 3)
        {
            player.Game.WinRound();
            player.BookWin(stars);
        }

        public void BookWin(int stars = 3)
        {
            player.Ledger.Earn(player.Stop.Pay(..stars, (player.Level - 1) / Levels), $"level {player.Level}");
            Assert.That(player.Game.Figure("levels"), Is.EqualTo(player.Level++));
        }

        /// <summary>Finds nothing until only so many stars are left.</summary>
        public void Dawdle(int stars) => player.WaitUntil(() => player.Game.Figure("stars") == stars, seconds: 300);

        /// <summary>Goes back to a level of this world that was won with two stars, for the third.</summary>
        public void Perfect(int level)
        {
            player.Click("close in LevelInfoWindow", StopOf(level).ID, "playButton in LevelInfoWindow");
            player.Game.NextWord();
            player.Game.WinRound();
            player.Ledger.Earn(StopOf(level).Pay(2.., voyage: 0), $"the third star of level {level}");
            player.Collect();
        }

        public void TakeHint()
        {
            player.Game.NextWord();
            player.Click("Hint");
            player.Ledger.Spend(player.Ledger.Balance.Hints > 0 ? new Purse(Hints: 1) : Prices.FirstHint, "a hint");
            player.Game.DragAcross(GameWindow.Current.wordList.firstLetterIndicator.MarkedWord!);
        }

        public void Collect()
        {
            player.Game.Run(5.5);   // the stars land and the coins count up
            player.Look($"won-{player.Level - 1}");
            player.Click("continueButton");
        }

        /// <summary>Stops the gull and watches the video, for the sum that the button then promises.</summary>
        public void CollectByVideo()
        {
            player.Click("doubleRewardsButton");
            var promised = Player.NumberIn(Player.Read("doubleRewardsButton").Single(text => text.StartsWith("Take")));
            var booked = StopOf(player.Level - 1).Pay(.., (player.Level - 2) / Levels).Coins;
            Assert.That(promised / (double)booked, Is.AnyOf(2, 3, 4, 5));
            player.Ledger.Earn(new Purse(Coins: promised - booked), "the signal flags");
            player.WaitUntil(() => player.Game.Shows("LevelInfoWindow") && !player.Game.Shows("doubleRewardsButton"));
        }

        public void OpenBooster()
        {
            player.Click("Open in LevelInfoWindow");
            player.Unpack();
        }
    }

    private static Stop StopOf(int level) => Prices.Story[(level - 1) % Levels];
}
