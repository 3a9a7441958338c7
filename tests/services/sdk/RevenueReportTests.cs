using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Privacy;
using Trelvane.Serialization.Json;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>Impressions on their way to a revenue endpoint on loopback.</summary>
public sealed class RevenueReportTests
{
    private const string QueueKey = "MP_IMP_LIST";

    private readonly ConcurrentQueue<(string Path, JsonNode Record)> posts = [];
    private HttpListener server = null!;
    private TestGame game = null!;
    private string address = "", answer = "";
    private int failures, failureCode;

    [SetUp]
    public void Serve()
    {
        posts.Clear();
        (failures, failureCode, answer) = (0, 503, """{"status": "ok"}""");
        server = Loopback.Listen(out address);
        Task.Run(Answer);
    }

    [TearDown]
    public void End()
    {
        game.Dispose();
        server.Close();
    }

    [TestCase(Provider.MoPub, "/send-data/v1")]
    [TestCase(Provider.IronSource, "/send-data/ironsource/v1")]
    public void A_report_outlasts_two_failures_and_a_crash(Provider provider, string path)
    {
        failures = 2;
        game = TestGame.Start(outside: world => Connect(world, provider));
        ShowVideo();
        Await(() => posts.Count == 1);
        game.Crash();
        Await(() => !Preferences.Has(QueueKey));

        Assert.That(posts.Select(post => post.Path), Is.EqualTo([path, path, path]));
        Assert.That(posts.Last().Record.AsObject().Select(member => $"{member.Key}={member.Value}"), Is.SupersetOf([
            "network_name=house", $"ad_mediation={provider}", "app_id=wordtug", "appsflyer_id=", "server_version=v1",
        ]));
        Assert.That(game.Problems, Is.Empty);
    }

    [TestCase("""{"status": "no", "message": "too old"}""", "Server Error :: too old")]
    [TestCase("<html>", "Can't Deserialize server response")]
    public void A_refused_record_is_dropped(string refusal, string logged)
    {
        answer = refusal;
        game = TestGame.Start(outside: world => Connect(world));
        ShowVideo();
        Await(() => !Preferences.Has(QueueKey));
        Assert.That(posts, Has.Count.EqualTo(1));
        Assert.That(game.Problems.Single().Text, Does.EndWith(logged));
    }

    [Test]
    public void Without_consent_nothing_is_queued_or_sent_and_a_denial_empties_the_queue()
    {
        const string left = """[{"ad_mediation":"MoPub"}]""";
        game = TestGame.StartWithoutConsent(outside: world =>
        {
            Connect(world);
            Preferences.Set(QueueKey, left);
        });
        ShowVideo();
        game.Run(5);
        Assert.That(Preferences.GetText(QueueKey), Is.EqualTo(left));

        Core.GetService<IConsentService>()!.SetConsentStatus(ConsentType.Analytics, ConsentStatus.Denied);
        game.Restart();
        ShowVideo();
        Assert.That(Preferences.Has(QueueKey), Is.False);
        Assert.That(posts, Is.Empty);
    }

    [Test]
    public void Only_the_newest_records_wait_for_an_endpoint_that_fails()
    {
        failures = int.MaxValue;
        game = TestGame.Start(outside: world =>
        {
            Connect(world);
            Preferences.Set(QueueKey, $"[{string.Join(',', Enumerable.Range(0, 200).Select(n => $"{{\"n\":{n}}}"))}]");
        });
        ShowVideo();
        var queue = JsonNode.Parse(Preferences.GetText(QueueKey))!.AsArray();
        Assert.That((queue.Count, $"{queue[0]!["n"]}", $"{queue[^1]!["network_name"]}"),
            Is.EqualTo((200, "1", "house")));
    }

    [Test]
    public void Plain_http_to_another_machine_is_refused()
    {
        game = TestGame.Start(outside: world =>
            world.Settings = world.Settings with { RevenueEndpoint = "http://revenue.invalid/" });
        ShowVideo();
        Assert.That(Preferences.Has(QueueKey), Is.False);
        Assert.That(game.Problems.Single().Text, Does.Contain("https"));
    }

    [Test]
    public void A_redirect_does_not_lead_a_report_away_from_the_checked_endpoint()
    {
        (failures, failureCode) = (1, 307);
        game = TestGame.Start(outside: world => Connect(world, Provider.MoPub));
        ShowVideo();
        Await(() => !Preferences.Has(QueueKey));
        Assert.That(posts.Select(post => post.Path), Is.EqualTo(["/send-data/v1", "/send-data/v1"]));
    }

    [Test]
    public void A_huge_answer_is_not_read_and_counts_as_a_failure()
    {
        answer = new string(' ', 9 << 20) + answer;
        game = TestGame.Empty();
        var request = new Trelvane.Web.WebRequest(address, JsonPayload.CreatePostFromText("{}"));
        request.Send();
        Await(() => request.HasResponse);
        Assert.That((request.Response!.Success, posts.Count), Is.EqualTo((false, 1)));
    }

    private void Connect(OutsideWorld world, Provider provider = Provider.IronSource)
    {
        world.Choose(provider);
        world.Settings = world.Settings with { RevenueEndpoint = address };
    }

    private void ShowVideo()
    {
        var isShown = false;
        QVSDK.VideoDisplayEvent.Listen(() => isShown = true);
        game.RunUntil(() => QVSDK.IsRewardedReady("hint"));
        QVSDK.ShowRewarded("hint");
        game.RunUntil(() => isShown);
    }

    private void Await(Func<bool> isTrue) => PromotionSite.Await(game, isTrue);

    // Closing the server ends the wait with an exception, and with it this task.
    private async Task Answer()
    {
        for (var own = server; ;)
        {
            var context = await own.GetContextAsync();
            posts.Enqueue(
                (context.Request.Url!.AbsolutePath, (await JsonNode.ParseAsync(context.Request.InputStream))!));
            context.Response.StatusCode = posts.Count <= failures ? failureCode : 200;
            context.Response.RedirectLocation = "/elsewhere";
            context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: true);
        }
    }
}
