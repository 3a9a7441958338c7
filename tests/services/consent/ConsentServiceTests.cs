using System.Threading.Tasks;
using Trelvane;
using Trelvane.Privacy;
using Trelvane.Privacy.Data;
using Wordtug.Tests.Framework;
using static Trelvane.Privacy.ConsentStatus;
using static Trelvane.Privacy.ConsentType;

namespace Wordtug.Tests;

public sealed class ConsentServiceTests
{
    private static readonly List<string> told = [];

    private static IConsentService Consent => Core.GetService<IConsentService>()!;

    [SetUp]
    public void Forget() => told.Clear();

    [Test]
    public void Views_come_by_priority_and_only_changed_answers_are_announced()
    {
        Start((Profiling, typeof(Refusing)), (Analytics, typeof(Refusing)), (PrivacyPolicy, typeof(Agreeing)));
        Consent.SetConsentStatus(Profiling | Over16YearsOld, Denied);
        Assert.That(Ask(PrivacyPolicy | Analytics).HasError, Is.False);
        Assert.That(told, Is.EqualTo(
            ["asks PrivacyPolicy", "asks Analytics Profiling", "PrivacyPolicy Granted", "Analytics Denied"]));
        Assert.That(Preferences.GetInt("consent_status_Over16YearsOld"), Is.EqualTo(2));
        Assert.That(Consent.GetConsentStatus(Analytics | Profiling), Is.EqualTo(Unknown), "a set has no answer");
    }

    [TestCase(typeof(Broken), "broken")]
    [TestCase(typeof(AdvertisingIdentifierConsentView), "Configuration error. Invalid consent type for view.")]
    public void An_error_discards_the_answers_of_earlier_views(Type second, string error)
    {
        Start((PrivacyPolicy, typeof(Agreeing)), (Analytics, second));
        Assert.That(Ask(All).Error, Is.EqualTo(error));
        Assert.That(Consent.GetConsentStatus(PrivacyPolicy), Is.EqualTo(Unknown));
    }

    [Test]
    public void The_management_view_changes_earlier_answers()
    {
        Start();
        Consent.SetConsentStatus(Analytics, Granted);
        Assert.That(Consent.OpenConsentManagementAsync().Result.ConsentsStatuses, Has.Count.EqualTo(5));
        Assert.That(told, Does.Contain("Analytics Denied"));
        Assert.That(Consent.GetConsentStatus(Analytics), Is.EqualTo(Denied));
    }

    [Test]
    public void The_store_in_the_data_service_keeps_an_answer_over_a_restart()
    {
        using var game = TestGame.StartInMenu();
        new DataServiceConsentStatusData().SetConsentStatus(Profiling, Denied);
        game.Restart();
        game.RunUntil(() => Core.IsInitialized);
        var store = new DataServiceConsentStatusData();
        Assert.That(store.WaitForInitialization().IsCompleted);
        Assert.That((store.GetConsentStatus(Profiling), store.GetConsentStatus(Analytics)),
            Is.EqualTo((Denied, Unknown)));
    }

    private static void Start(params (ConsentType Type, Type View)[] views)
    {
        var entries = views.Select(one =>
            $$"""{"consentType": "{{one.Type}}", "consentViewTypeName": "{{one.View}}"}""");
        TestCore.Start($$$"""
            {"consent": {
                "consentStatusDataTypeName": "{{{typeof(PlayerPrefsConsentStatusData)}}}",
                "consentManagementViewTypeName": "{{{typeof(Refusing)}}}",
                "consentTypeViewConfigurations": [{{{string.Join(',', entries)}}}]}}
            """, typeof(ConsentService));
        TestCore.Run(3);
        Consent.ConsentStatusChanged += (type, status) => told.Add($"{type} {status}");
    }

    private static ConsentViewResult Ask(ConsentType types)
    {
        var asking = Consent.AskForConsentAsync(types);
        Assert.That(asking.IsCompleted);
        return asking.Result;
    }

    private abstract class View(ConsentStatus answer) : IConsentView
    {
        public ConsentType SupportedConsentTypes => All;

        public virtual Task<ConsentViewResult> Show(IReadOnlyList<ConsentAnswer> statuses)
        {
            told.Add("asks " + string.Join(' ', statuses.Select(asked => asked.Type)));
            return Task.FromResult(
                new ConsentViewResult([.. statuses.Select(asked => asked with { Status = answer })]));
        }
    }

    private sealed class Agreeing() : View(Granted);

    private sealed class Refusing() : View(Denied);

    private sealed class Broken() : View(Granted)
    {
        public override Task<ConsentViewResult> Show(IReadOnlyList<ConsentAnswer> statuses) =>
            Task.FromResult(new ConsentViewResult("broken"));
    }
}
