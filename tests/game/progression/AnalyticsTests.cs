using ExponeaEvents;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Progression;

public sealed class AnalyticsTests
{
    [Test]
    public void A_level_is_told_with_its_words_and_the_best_stars()
    {
        using var game = TestGame.Start();
        var node = StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level1");
        StoryPathConfig.Instance.SetNodeCompleted(node.identifier, 2);
        List<string> told = [];
        EngineLog.Written += Listen;
        ExponeaWrapper.LogLevelStart(GameMode.SagaModeClassic, node);
        ExponeaWrapper.LogLevelEnd(new GameResults { result = "win", stars = 3, wordsFound = 4 });
        EngineLog.Written -= Listen;
        Assert.That(told, Has.Count.EqualTo(4), string.Join("\n", told));
        Assert.That(told[0], Does.Contain("level_start most_stars_acquired=2, word_count=4, world_name=Tutorial"));
        Assert.That(told[1], Does.EndWith("level_start_2"));
        Assert.That(told[2], Does.Contain("most_stars_acquired=3").And.Contain("result=win, result_stars=3"));

        void Listen(LogLine line)
        {
            if (line.Text.Contains("Log Event")) told.Add(line.Text);
        }
    }

    [Test]
    public void Videos_pay_for_only_so_many_duels_in_an_hour()
    {
        using var game = TestGame.Start();
        var now = new DateTimeOffset(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
        using var clock = DeviceClock.Replace(() => now);
        for (var i = 0; i < 3; i++)
        {
            Assert.That(MonetizationStatistics.IsPlayForVideoAvailable());
            MonetizationStatistics.AddPlayForVideoAds();
        }
        Assert.That(MonetizationStatistics.IsPlayForVideoAvailable(), Is.False);
        now = now.AddHours(1).AddSeconds(1);
        Assert.That(MonetizationStatistics.IsPlayForVideoAvailable());
    }
}
