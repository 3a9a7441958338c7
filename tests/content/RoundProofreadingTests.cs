/*
 * Opens the windows and panels around a round in one language, puts each into the states a player
 * may meet, and has them checked for legibility. A test opens a blueprint through proofs, which
 * returns one part of it, changes that part, and calls Read, which lets 90 frames pass, draws, and
 * adds what it finds to the flaws. Opening another blueprint ends the stage before it, so parts
 * from the earlier one are not used after that. Only the test of rounds in play drives a whole
 * TestGame instead.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Content;

/// <summary>All that is written before, in and after a round can be read in every language.</summary>
[TestFixtureSource(typeof(TextsTests), nameof(TextsTests.Languages))]
public sealed class RoundProofreadingTests(string language) : Proofreading(language)
{
    [Test]
    public void Every_level_before_and_after([Values] LevelInfoWindow.State state)
    {
        // Called by its full name, Reverse yields a turned sequence and leaves the shared
        // configuration in its own order.
        var window = proofs.Open<LevelInfoWindow>("Windows/LevelInfoWindow");
        // Afterwards, levels differ only in their kind, their boss and their number.
        var nodes = Enumerable.Reverse(StoryPathConfig.Instance.nodes);
        // DistinctBy keeps the first node of each pair, which is the last one on the path because
        // the sequence is reversed. Thirty levels of one type with the same boss thus cost one
        // reading instead of thirty, each of more than 90 frames.
        if (state != LevelInfoWindow.State.Intro)
            nodes = nodes.DistinctBy(node => (node.level.levelType, node.level.bossID));
        // All cases share one window, so each must set whatever the case before it may have
        // changed.
        proofs.Read(nodes, node =>
        {
            // Both calls come before the buttons are touched, because continueButton is set to the
            // opposite of what playButton is by then.
            window.SetLevelInfo(node.identifier, state);
            window.goodJob.Prepare(node.PlayedNumber, stars: 3, coins: 240, onMap: 0);
            // These come a few seconds later.
            window.continueButton.Item.IsActive = !window.playButton.Item.IsActive;
            window.goodJob.doubleRewardsButton.Item.IsActive = true;
        });
    }

    [Test]
    public void A_level_won_again_and_the_end_of_the_last_voyage()
    {
        var window = proofs.Open<LevelInfoWindow>("Windows/LevelInfoWindow");
        window.SetLevelInfo("Tutorial-Level1", LevelInfoWindow.State.Win);
        proofs.Read();
        // The window is still in its Win state. The test above has 240 coins and onMap 0; here
        // there are no coins, and onMap equals the three stars.
        window.goodJob.Prepare(number: 1, stars: 3, coins: 0, onMap: 3);
        proofs.Read();
        var farewell = proofs.Open<NewGamePlusWindow>("Windows/NewGamePlusWindow");
        farewell.titleLabel.SetText("VoyagesOverTitle");
        farewell.story.SetText("VoyagesOverText");
        proofs.Read();
    }

    [Test]
    public void What_only_testers_and_gates_show_of_a_level()
    {
        var window = proofs.Open<LevelInfoWindow>("Windows/LevelInfoWindow");
        window.levelJump.IsActive = true;
        proofs.Read();
        // Last throws if no final boss stands in a locked world, so the test cannot pass without
        // having shown one.
        var node = StoryPathConfig.Instance.nodes.Last(
            one => one.level.isFinalBoss && SagaTweaker.config.GetLockedWorld(one.worldID) is not null);
        window.SetLevelInfo(node.identifier, LevelInfoWindow.State.Intro);
        var boss = window.bossParent;
        boss.starsCounter.Item.IsActive = true;
        boss.starsCounter.UpdateCounter(node.worldID);
        boss.OfferUnlocking(node);
        // Without the button on show, the readings below would pass without covering the offer.
        Assert.That(boss.bossUnlockButton.IsActive);
        proofs.Read(["NoCardsOnDeck", "NoCardsYet"], key => boss.emptyDeckInformation.SetText(key));
    }

    [Test]
    public void The_signs_of_who_won()
    {
        proofs.Open<ResultWindow>("Windows/ResultWindow").SetGameOverResult();
        proofs.Read();
        var sign = proofs.Open<DuelResult>("Duel/Result").sign;
        // Taking the values from the enum brings a new Winner into the test by itself.
        proofs.Read(Enum.GetValues<Winner>(), sign.ShowResultFrame);
    }

    [Test]
    public void All_that_a_round_says_only_now_and_then()
    {
        var window = proofs.Open<GameWindow>("Windows/GameWindow");
        // Each action starts one passing message; the loop below then holds it still for its
        // reading.
        Action[] texts =
        [
            window.PlayVerificationEffect,
            () => window.PlayVerifiedScore(PlayerStatus.Player, 10.88f),
            () => window.PlayVerifiedScore(PlayerStatus.Opponent, 10.88f),
            () => window.PlayCustomTextEffect(Core.Locale.GetString("BribeFailed"), Color.White, Color.Black, 1),
        ];
        proofs.Read(texts, say =>
        {
            say();
            window.pointsGainedEffect.StopTweens();   // or it would be gone before it is read
            window.pointsGainedEffect.Alpha = 1;
        });
        // The last case left the effect opaque with its tweens stopped, so it is reset before the
        // rest of the window is read.
        window.ResetPointsGainedEffect();
        // W is among the widest letters, so if eight of them fit, other words of eight letters
        // should too.
        window.wordList.InitializeWordList("WWWWWWWW", "", "");
        window.wordList.SetSingleWordTime(88);
        proofs.Read();
        window.wordList.SetMode(WordList.ListMode.SingleWord);
        // Both are hidden before the high score indicator is shown, so the next reading has that
        // indicator without them.
        window.starsIndicator.Item.IsActive = window.wordsCounterBkg.Item.IsActive = false;
        window.highScoreIndicator.Item.IsActive = true;
        window.highScoreIndicator.ResetHighScore(pointsForWord: 880);
        window.highScoreIndicator.SetNewHighScore();
        window.scoreLabel.SetScore(123_450);
        proofs.Read();
    }

    [Test]
    public void Every_kind_of_round_while_it_is_played()
    {
        using var game = TestGame.StartInMenu(language: Language);
        // The same size as the stage that Proofs uses.
        game.Do("resize 135 240");
        Action[] rounds =
        [
            () => game.PlayLevel("Tutorial-Level3"), () => game.PlayLevel("Tutorial-Level4"),
            () => game.PlayDuel(), () => game.PlayEndless("BasicChallenge"),
        ];
        // The order matters: the round is drawn while words are found and it still runs, and it is
        // left before the next one begins.
        foreach (var begin in rounds)
        {
            begin();
            game.FindWords(2);
            game.NextWord();
            game.Run(1);
            game.Draw();
            game.LeaveRound();
        }
    }

    [Test]
    public void Every_endless_round_with_its_rules_and_results()
    {
        var boat = proofs.Open<EndlessSlotPanel>("Blueprints/EndlessSlot");
        UnlockModeModule.Instance.IsEndlessBribed = true;   // a trial shows less
        proofs.Read(WSResourcesManager.endlessConfig.endlessSlots, boat.DisplayValue);
        // The same slots again, now unlocked for a time. DisplayValue has to be called anew after
        // the unlocking, so that the panel shows the slot as it has become.
        proofs.Read(WSResourcesManager.endlessConfig.endlessSlots, slot =>
        {
            slot.UnlockForAdTime();
            boat.DisplayValue(slot);
        });
        var result = proofs.Open<EndlessResult>("Windows/ResultWindow");
        // Against a best score of 98,760 the first three are no records, 98,000 only just, and
        // 123,450 is one, so both endings are read.
        proofs.Read([0, 12_340, 98_000, 123_450], score =>
        {
            result.Prepare(score, bestScore: 98_760, bonus: 1_250);
            result.Finish(score, isRecord: score > 98_760);
        });
    }

    [Test]
    public void All_around_a_duel()
    {
        var window = proofs.Open<DuelWindow>("Windows/DuelWindow");
        proofs.Read(Enum.GetValues<DuelOutcome>(), window.lastDuel.Show);
        window.choices.IsActive = false;
        proofs.Read(Enum.GetValues<Matchmaker.Phase>(), phase => window.search.Show(phase, "WWWWWW"));
        var clash = proofs.Open<MultiplayerCollision>("Duel/Clash");
        // Schemes and captains are varied one after the other, not in every combination: 5 schemes
        // and 30 avatars would take 35 readings, not 150.
        proofs.Read(WSResourcesManager.multiplayerConfig.bettingSchemes,
            scheme => clash.Between(Duelist.Player, Duelist.Player, scheme).StartFilling());
        proofs.Read(WSResourcesManager.avatarsConfig.avatars.Select(avatar => Duelist.Captain(avatar.id)),
            captain => clash.Between(captain, captain, WSResourcesManager.multiplayerConfig.bettingSchemes[0])
                .StartFilling());
    }
}
