/*
 * Shows the advert panel and the banner strip directly in a running game, without the adverts
 * service. The panel is judged by the ends it reports to its caller and by the game's clock. The
 * banner is judged by the screen's measures before, during and after its stay.
 */
using Wordtug.Services.Adverts;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

public sealed class AdvertPanelTests
{
    [Test]
    public void The_player_closes_a_video_at_any_time_and_an_interstitial_after_its_countdown()
    {
        using var game = TestGame.StartInMenu(outside: world => world.Settings = OutsideSettings.Read());
        var ends = new List<AdvertEnd>();
        var before = GameTime.Now;
        AdvertPanel.Show(AdvertKind.Video, ends.Add);
        game.Run(4.5);
        Assert.That(game.Shows("Reward in 1"));
        // Game time stands still under the advert, while the panel's countdown goes on.
        Assert.That(GameTime.Now, Is.EqualTo(before));
        game.Do("press Escape");
        Assert.That(game.Shows("LevelInfoWindow"), "Escape was for the advert alone");

        AdvertPanel.Show(AdvertKind.Video, ends.Add);
        game.RunUntil(() => game.Shows("Your reward is ready"), seconds: 5.1);
        game.Click("collect");

        AdvertPanel.Show(AdvertKind.Interstitial, ends.Add);
        game.Run(1.5);
        game.Do("press Escape");
        // At 1.5 seconds Escape does nothing to an interstitial; at 2.1 it can be closed, and that
        // counts as watched.
        Assert.That(game.Shows("AdvertPanel") && !game.Shows("Reward in"));
        game.Run(0.6);
        game.Click("close in AdvertPanel");

        Assert.That(ends, Is.EqualTo([AdvertEnd.Cancelled, AdvertEnd.Watched, AdvertEnd.Watched]));
        Assert.That(GameTime.IsSuspended, Is.False);
    }

    [Test]
    public void A_banner_lies_below_the_picture_and_gives_its_room_back()
    {
        using var game = TestGame.StartInMenu();
        var clicks = 0;
        var banner = BannerStrip.Show(BannerStrip.HouseBanner, () => clicks++);
        game.RunFrames(1);
        // The strip takes 139 of 1920 and leaves 1781. The width shrinks in step: 1080 * 1781 /
        // 1920 is about 1002.
        Assert.That((Screen.Width, Screen.Height, Screen.Foot), Is.EqualTo((1002, 1781, 139)));
        Assert.That(Sight.CentreOf(Sight.FindButton("banner")!).Y, Is.EqualTo(-69.5f).Within(1));
        game.Click("banner");
        Assert.That(clicks, Is.EqualTo(1));

        banner.Dispose();
        Assert.That((Screen.Width, Screen.Height, Screen.Foot), Is.EqualTo((1080, 1920, 0)));

        BannerStrip.Show(BannerStrip.HouseBanner, () => { });
        // This banner is not disposed, so the crash itself has to give the room back.
        game.Crash();
        Assert.That(Screen.Foot, Is.Zero);
    }
}
