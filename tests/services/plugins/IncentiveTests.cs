using SocialIncentive;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Tests;

public sealed class IncentiveTests
{
    [Test]
    public void An_incentive_is_shown_until_it_is_awarded_and_never_after()
    {
        using var game = TestGame.StartInMenu();
        var item = SceneItem.Asleep("offer", Core.UI.GetWindow<Window>("LevelInfoWindow")!.Item);
        item.Add<Label>();
        item.Add<Reward>();
        var offer = item.Add<Switch>().Offer;
        item.Awaken(item.Parent);
        Assert.That((item.IsActive, item.Get<Label>()!.Text), Is.EqualTo((true, "+50")));

        var awards = 0;
        offer.Awarded += () => awards++;
        offer.WasAwarded = true;
        Assert.That((item.IsActive, awards), Is.EqualTo((false, 1)));
        game.Restart();
        game.RunUntil(() => Core.IsInitialized);
        Assert.That(Offer(new Incentive()).IsAvailable.Value, Is.False);
    }

    [Test]
    public void A_review_hides_only_the_incentives_of_the_plugins()
    {
        using var game = TestGame.StartInMenu();
        ConfigTools.ApplyPatch("""{"testPlugins": {"config": {"isInReview": true}}}""", persist: false);
        Assert.That(Offer(new Incentive()).IsAvailable.Value);
        Assert.That(Offer(new PluginsIncentive()).IsAvailable.Value, Is.False);
    }

    private static Incentive Offer(Incentive incentive)
    {
        incentive.Initialize("wasRewarded", new IncentiveData { isEnabled = true, rewardCount = 50 });
        return incentive;
    }

    private sealed class Switch : ActivateWithIncentive
    {
        public Incentive Offer { get; } = new();

        protected override void Initialize()
        {
            incentive = IncentiveTests.Offer(Offer);
            incentive.IsAvailable.ValueChanged += UpdateAvailability;
        }

        protected override void Deinitialize() => Offer.IsAvailable.ValueChanged -= UpdateAvailability;
    }

    private sealed class Reward : DisplayIncentiveReward
    {
        protected override void Initialize() => incentive = Offer(new Incentive());

        protected override void Deinitialize() { }
    }
}
