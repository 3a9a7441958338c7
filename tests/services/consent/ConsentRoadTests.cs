using Trelvane;
using Trelvane.Privacy;
using Wordtug.Services.Consent;
using static Trelvane.Privacy.ConsentStatus;
using static Trelvane.Privacy.ConsentType;

namespace Wordtug.Tests;

public sealed class ConsentRoadTests
{
    private static IConsentService Consent => Core.GetService<IConsentService>()!;

    [TestCase("German", "Bevor wir ablegen")]
    [TestCase("Arabic", "قبل أن نبحر")]
    public void A_new_player_is_asked_until_the_accept_button_is_pressed_and_never_again(string language, string title)
    {
        using var game = TestGame.StartWithoutConsent(language);
        game.RunUntil(() => game.Shows(title));
        game.Draw();
        Assert.That(game.Shows("terms") || game.Shows("privacy"), Is.False, "links without an address");
        var before = GameTime.Now;
        game.Do("press Escape");
        game.Do("press Enter");
        game.Do("drag from 20,300 to 20,300");
        game.Run(1);
        Assert.That(GameTime.Now, Is.EqualTo(before));
        Assert.That(Consent.GetConsentStatus(Analytics), Is.EqualTo(Unknown));

        game.Restart();
        game.RunUntil(() => game.Shows(title));
        game.Click("accept");
        game.RunFrames(1);
        Assert.That(NativeProxyUtility.NativeProxyParent.Find(PrivacyPolicyView.ProxyObjectName), Is.Null);
        game.Crash();
        game.RunUntil(() => game.Shows("fox"));

        Assert.That(game.Shows("PrivacyPanel"), Is.False);
        ConsentType[] types = [PrivacyPolicy, Analytics, Profiling, Over16YearsOld, AdvertisingIdentifier];
        Assert.That(types.Select(Consent.GetConsentStatus), Is.EqualTo([Granted, Granted, Unknown, Unknown, Denied]));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void The_log_is_empty_before_the_answer_and_holds_the_first_level_after_it()
    {
        using var game = TestGame.StartWithoutConsent();
        game.Run(3);
        Assert.That(game.Events, Is.Empty);
        game.Click("accept", "fox", "confirmButton", "Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        Assert.That(game.Events, Has.Some.StartsWith("level_start "));
    }

    [Test]
    public void The_links_open_their_pages_and_answer_nothing()
    {
        using var game = TestGame.StartInMenu();
        ConfigTools.ApplyPatch("""
            {"core.default_pp_screen": {
                "privacyPolicyUrl": "https://example.org/privacy", "termsOfServiceUrl": "file:///etc/passwd"}}
            """, persist: false);
        var asking = Consent.AskForConsentAsync(PrivacyPolicy);
        game.Click("privacy", "terms");
        Assert.That(game.OpenedAddresses, Is.EqualTo(["https://example.org/privacy"]));
        Assert.That(asking.IsCompleted, Is.False);
        game.Click("accept");
        game.RunUntil(() => asking.IsCompleted);
        Assert.That(GameTime.IsSuspended, Is.False);
    }

    [TestCase(true, Granted)]
    [TestCase(false, Denied)]
    public void The_advertising_identifier_follows_the_system_alone(bool canBeAsked, ConsentStatus expected)
    {
        using var game = TestGame.Start(outside: world => world.AdvertisingIdentifier = new Tracking(canBeAsked));
        Consent.SetConsentStatus(AdvertisingIdentifier, Unknown);
        Assert.That(Consent.GetConsentStatus(AdvertisingIdentifier), Is.EqualTo(expected));
    }

    private sealed class Tracking(bool canBeAsked) : IAdvertisingIdentifier
    {
        public bool Request(Action<AdvertisingIdentifierAnswer> answered)
        {
            if (canBeAsked) answered(new AdvertisingIdentifierAnswer("id", IsTrackingEnabled: true));
            return canBeAsked;
        }
    }
}
