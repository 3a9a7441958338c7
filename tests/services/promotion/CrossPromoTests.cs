using Trelvane;
using Trelvane.CrossPromo;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

public sealed class CrossPromoTests
{
    private PromotionSite site = null!;
    private TestGame game = null!;

    private static CrossPromoService Service => Core.GetService<CrossPromoService>()!;

    [SetUp]
    public void Start()
    {
        site = new PromotionSite();
        game = TestGame.Start(outside: world => world.Settings =
            world.Settings with { StoreHost = "store.example", StorePage = "https://shop.example/app" });
        game.RunUntil(() => game.Shows("fox"));
    }

    [TearDown]
    public void End()
    {
        game.Dispose();
        site.Dispose();
    }

    [Test]
    public void Banners_take_turns_count_one_impression_each_and_share_their_downloads()
    {
        Assert.That(Service.GetAd(AdUnit.Banner), Is.Null, "nothing is promoted as shipped");
        Deliver(AdUnit.Banner, site.Creative("a"), site.Creative("b"), site.Creative("c"));
        foreach (var turn in (int[])[1, 2, 3, 4])
        {
            var banner = Service.GetAd(AdUnit.Banner)!;
            var shown = 0;
            banner.Shown += () => shown++;
            banner.Show();
            game.RunUntil(() => shown == 1);
            banner.Hide();
            Assert.That(game.Shows("PromotionBanner"), Is.False);
            banner.Show();
            game.RunUntil(() => shown == 2);
            game.Click("banner");
            PromotionSite.Await(game, () => game.OpenedAddresses.Count == turn);
            banner.Destroy();
            banner.Show();
            Assert.That(game.Problems[^1].Text, Does.Contain("This ad is disposed"));
            Assert.That(game.Shows("PromotionBanner"), Is.False);
        }
        Assert.That(string.Concat(game.OpenedAddresses.Select(address => address[^1])), Is.EqualTo("abca"));
        Assert.That(site.Asked.Where(path => path.Contains('.')),
            Is.EquivalentTo(["/a.png", "/b.png", "/c.png", "/page.html"]));
    }

    [Test]
    public void An_app_is_not_promoted_while_the_player_has_it()
    {
        OutsideWorld.Current.Device = Spy.On(OutsideWorld.Current.Device, out var device);
        Deliver(AdUnit.Banner, site.Creative("a"));
        device.Answers["HasLaunchIntent"] = true;
        Assert.That(Service.GetAd(AdUnit.Banner), Is.Null);
        Assert.That(device.Calls[^1].Arguments, Is.EqualTo(["a"]));
        device.Answers.Clear();
        Assert.That(Service.IsAdAvailable(AdUnit.Banner));
    }

    [TestCase("script.html", 2)]
    [TestCase("a.png", 1)]
    public void A_banner_that_fails_takes_no_room_and_no_turn_but_its_own(string content, int expectedFailures)
    {
        Deliver(AdUnit.Banner, site.Creative("a", content), site.Creative("b"), site.Creative("c"));
        var banner = Service.GetAd(AdUnit.Banner)!;
        var failures = 0;
        banner.ShowFailed += () => failures++;
        banner.Show();
        game.RunFrames(2);
        File.Delete(Core.Assets.GetCachedTemporaryResourcePath($"{site.Address}/{content}")!);
        banner.Show();
        game.RunFrames(2);
        Assert.That((failures, Screen.Foot), Is.EqualTo((expectedFailures, 0)));

        banner.Destroy();
        Service.GetAd(AdUnit.Banner)!.Click();
        PromotionSite.Await(game, () => game.OpenedAddresses.Count == 1);
        Assert.That(game.OpenedAddresses[0], Does.EndWith("/b"));
    }

    [Test]
    public void A_creative_that_missed_its_turn_comes_first_once_its_file_is_there()
    {
        Deliver(AdUnit.EmbeddedSquare, site.Creative("b"), site.Creative("c"));
        Service.GetAdUnitController(AdUnit.EmbeddedSquare)
            .SetWaterfallsData([site.Creative("b"), site.Creative("a"), site.Creative("c")]);
        var image = new SceneItem("square").Add<Image>();
        var square = (EmbeddedSquare)Service.GetAd(AdUnit.EmbeddedSquare)!;
        List<string> shown = [];
        square.Shown += () => shown.Add(NameOf(image.Picture!));
        square.AutoDisplayNextCreation = false;
        square.Show(image, image.Item, _ => shown.Add("hidden"));
        square.Next();
        AwaitFiles(site.Creative("a"));
        game.Run(1);
        Assert.That(shown, Is.EqualTo(["b", "c"]), "it loops");

        square.AutoDisplayNextCreation = true;
        square.Click();
        game.RunUntil(() => shown.Count == 4);
        (square.AutoDisplayNextCreation, square.LoopCreationInManualMode) = (false, false);
        game.RunUntil(() => shown.Count == 5);
        Assert.That(shown, Is.EqualTo(["b", "c", "a", "a", "hidden"]));
        PromotionSite.Await(game, () => game.OpenedAddresses.Count == 1);

        string NameOf(Picture picture) => ((string[])["a", "b", "c"]).Single(name =>
            Path.GetFileName(Core.Assets.GetCachedTemporaryResourcePath($"{site.Address}/{name}.png")) == picture.Name);
    }

    [Test]
    public void Downloads_wait_for_a_free_place_and_go_by_urgency()
    {
        var downloads = new AssetsDownloadManager { MaximumActiveDownloads = 1 };
        List<WaterfallElement> elements = [];
        foreach (var (name, priority) in ((string, int)[])[("a", 9), ("b", 4), ("c", 3), ("d", 4), ("e", 5), ("e", 4)])
        {
            elements.Add(new WaterfallElement());
            downloads.QueueAssetDownload($"{site.Address}/{name}", isContent: true, elements[^1], priority);
        }
        PromotionSite.Await(game, () => elements.All(HasContent));
        Assert.That(site.Asked, Is.EqualTo(["/a", "/e", "/c", "/b", "/d"]));
    }

    [Test]
    public void A_click_opens_the_store_only_for_the_stores_own_host()
    {
        (string Clicked, string Opened)[] cases =
        [
            ("/go?https://store.example/x?id=7", "https://shop.example/app?id=7"),
            ("/go?https://www.store.example/x?id=7", "https://shop.example/app?id=7"),
            ("/go?https://notstore.example/x?id=7", "https://notstore.example/x?id=7"),
            ("/go?https://store.example.org/x?id=7", "https://store.example.org/x?id=7"),
            ("/go?/near", site.Address + "/near"),
            ("/plain", site.Address + "/plain"),
        ];
        Click("file:///etc/passwd");
        Click(site.Address + "/go?file:///etc/passwd");
        foreach (var (index, (clicked, _)) in cases.Index())
        {
            Click(site.Address + clicked);
            PromotionSite.Await(game, () => game.OpenedAddresses.Count > index);
        }
        Assert.That(game.OpenedAddresses, Is.EqualTo(cases.Select(one => one.Opened)));

        static void Click(string address) =>
            Service.ExecuteClick(AdUnit.Banner, new DisplayedAdInfo { clickTrackingUrl = address });
    }

    private void Deliver(AdUnit unit, params WaterfallEntry[] creatives)
    {
        Service.GetAdUnitController(unit).SetWaterfallsData(creatives);
        AwaitFiles(creatives);
    }

    private void AwaitFiles(params WaterfallEntry[] creatives)
    {
        foreach (var address in creatives.SelectMany(one => one.contentAssetsUrl.Values.Append(one.hostAssetUrl!)))
        {
            var element = new WaterfallElement();
            Service.AssetsDownloadManager.QueueAssetDownload(address, isContent: true, element, priority: 0);
            PromotionSite.Await(game, () => HasContent(element));
        }
    }

    private static bool HasContent(WaterfallElement element) => element.localContentAssetUrl.Length > 0;
}
