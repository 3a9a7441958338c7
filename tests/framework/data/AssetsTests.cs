using System.IO.Compression;
using System.Net;
using SkiaSharp;
using Trelvane;
using Trelvane.Assets;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>Files from a server on this machine, which counts how often it is asked.</summary>
public sealed class AssetsTests
{
    private HttpListener server = null!;
    private readonly List<string> asked = [];
    private readonly Dictionary<string, (string? Type, byte[] Content)> files = [];
    private string address = "";

    private static IAssetsService Assets => Core.Assets;

    [OneTimeSetUp]
    public void StartServer()
    {
        server = Loopback.Listen(out address);
        server.BeginGetContext(Answer, null);
        files["/banner.png"] = ("image/png", CreatePicture());
        files["/crew"] = (null, CreateBundle());
        files["/nonsense"] = ("image/png", [1, 2, 3]);
    }

    [OneTimeTearDown]
    public void StopServer() => server.Close();

    [SetUp]
    public void Begin()
    {
        asked.Clear();
        Restart();
    }

    [Test]
    public void A_temporary_file_is_downloaded_once_and_again_when_it_is_lost()
    {
        var path = Download("/banner.png?size=2", 1);
        Assert.That(path, Does.EndWith(".png"));
        Assert.That(File.ReadAllBytes(path!), Is.EqualTo(files["/banner.png"].Content));

        Restart();
        Assert.That(Download("/banner.png?size=2", 1), Is.EqualTo(path));
        Assert.That(asked, Has.Count.EqualTo(1));

        File.Delete(path!);
        Assert.That(Download("/banner.png?size=2", 1), Is.EqualTo(path));
        Assert.That(Download("/banner.png?size=2", 2), Is.EqualTo(path), "a newer version takes its place");
        Download("/banner.png?size=2", 2);
        Assert.That(asked, Has.Count.EqualTo(3));
        Assert.That(Directory.GetFiles(Path.GetDirectoryName(path)!), Has.Length.EqualTo(2));
    }

    [TestCase("", "Temp/__371857150")]
    [TestCase("http://x/y/banner.png?size=2", "Temp/banner_1907183733")]
    [TestCase("http://x/a b:c.png", "Temp/a_b_c_")]
    [TestCase("http://x/..", "Temp/__")]
    public void Addresses_give_names_that_stay_and_are_safe(string url, string path) =>
        Assert.That(Cache.Of(url).BasePath, Does.StartWith(path));

    [Test]
    public void Who_asks_for_the_same_file_meanwhile_gets_it_too()
    {
        var answers = 0;
        for (var i = 0; i < 3; i++)
            Assets.DownloadTemporaryResource(address + "/banner.png", 1, null, _ => answers++, null);
        RunUntil(() => answers == 3);
        Assert.That(asked, Has.Count.EqualTo(1));
    }

    [Test]
    public void Who_asks_just_after_a_cancel_gets_the_file()
    {
        Assets.LoadTemporaryTexture(address + "/banner.png", 1).CancelDownload();
        Assert.That(File.Exists(Download("/banner.png", 1)));
    }

    [Test]
    public void Who_gives_up_a_file_does_not_take_it_from_others()
    {
        var updates = 0;
        var first = Assets.LoadTemporaryTexture(address + "/banner.png", 1, progressUpdated: _ => updates++);
        var second = Assets.LoadTemporaryTexture(address + "/banner.png", 1);
        first.CancelDownload();
        first.CancelDownload();
        RunUntil(() => second.IsDone);
        Assert.That((first.StatusCode, second.IsSuccessful),
            Is.EqualTo((AssetsRequestStatusCode.ClientClosedRequest, true)));
        Assert.That(updates, Is.EqualTo(1), "the progress of the others is none of its own");
    }

    [Test]
    public void The_last_to_give_up_a_file_ends_its_download()
    {
        var first = Assets.LoadTemporaryTexture(address + "/slow", 1);
        var second = Assets.LoadTemporaryTexture(address + "/slow", 1);
        RunUntil(() => asked.Count == 1);
        first.CancelDownload();
        second.CancelDownload();
        Assets.LoadTemporaryTexture(address + "/slow", 1);
        RunUntil(() => asked.Count == 2);
    }

    [Test]
    public void Who_gives_up_at_the_last_moment_can_ask_again()
    {
        TextureRequest? second = null;
        Assets.LoadTemporaryTexture(address + "/banner.png", 1, progressUpdated: first =>
        {
            if (first.IsDone) return;
            first.CancelDownload();
            second = Assets.LoadTemporaryTexture(address + "/banner.png", 1);
        });
        RunUntil(() => second is { IsSuccessful: true });
    }

    [Test]
    public void A_file_that_vanishes_before_it_is_read_fails_its_request()
    {
        var url = address + "/banner.png";
        Assets.DownloadTemporaryResource(url, 1, null, _ => Assets.DeleteTemporaryResource(url), null);
        var request = Assets.LoadTemporaryTexture(url, 1);
        RunUntil(() => request.IsDone);
        Assert.That(request.StatusCode, Is.EqualTo(AssetsRequestStatusCode.ResourceLoadFailed));
    }

    [Test]
    public void Who_asks_for_a_newer_version_meanwhile_gets_that_and_so_does_the_first()
    {
        var first = Assets.LoadTemporaryTexture(address + "/banner.png", 1);
        Download("/banner.png", 2);
        RunUntil(() => first.IsDone);
        Assert.That(first.IsSuccessful && Assets.IsTemporaryResourceUpToDate(address + "/banner.png", 2));
    }

    [TestCase("/missing")]
    [TestCase("/..%2F..%2Fpreferences")]
    public void What_cannot_be_had_leaves_nothing_behind(string path)
    {
        Assert.That(Download(path, 1), Is.Null);
        Assert.That(Directory.GetFiles(Profile.Folder, "*", SearchOption.AllDirectories), Is.Empty);
    }

    [Test]
    public void Unused_and_unreadable_files_go_at_the_start()
    {
        var old = Download("/banner.png?old", 1)!;
        var used = Download("/banner.png?used", 1)!;
        var broken = Download("/banner.png?broken", 1)!;
        File.WriteAllText(Path.ChangeExtension(broken, ".meta"), "{{{");
        File.SetLastAccessTimeUtc(old, DeviceClock.UtcNow.AddDays(-8));
        File.SetLastAccessTimeUtc(used, DeviceClock.UtcNow.AddDays(-8));
        Assets.IsTemporaryResourceUpToDate(address + "/banner.png?used", 1);

        Restart();
        Assert.That((File.Exists(old), File.Exists(used), File.Exists(broken)), Is.EqualTo((false, true, false)));
    }

    [Test]
    public void A_configured_resource_is_loaded_and_goes_with_its_configuration()
    {
        var resources = """
            { "identifier": "flag", "variants": [
                { "identifier": "hd", "serverRelativePath": "/banner.png" }, { "identifier": "sd",
                    "serverRelativePath": "/nonsense" }] },
            { "identifier": "crew", "defaultVariant": { "serverRelativePath": "crew", "resourceName": "crew" } }
            """;
        Restart(resources);
        Assets.AddDefaultVariant("sd");
        Assets.AddDefaultVariant("hd");

        var flag = Assets.LoadTexture("flag");
        var refused = Assets.LoadTexture("flag");
        Assert.That(refused.StatusCode, Is.EqualTo(AssetsRequestStatusCode.AlreadyDownloading));
        var broken = Assets.LoadTexture("flag", "sd");
        var crew = Assets.LoadBundle("crew");
        RunUntil(() => flag.IsDone && broken.IsDone && crew.IsDone);

        Assert.That(flag.LoadedTexture!.Size.Width, Is.EqualTo(3));
        Assert.That((broken.IsSuccessful, broken.StatusCode),
            Is.EqualTo((false, AssetsRequestStatusCode.ResourceLoadFailed)));
        Assert.That(crew.Bundle!.AssetNames, Is.EqualTo(["assets/flag.png"]));
        Assert.That(crew.Bundle.Picture("assets/Flag.png")!.Size.Height, Is.EqualTo(2));
        Assert.That(Assets.LoadBundle("crew").Bundle, Is.SameAs(crew.Bundle));
        crew.Bundle.Unload();

        Restart(resources);
        Assert.That(Assets.IsResourceUpToDate("flag", "hd"));
        Assert.That(Assets.IsResourceUpToDate("crew"));
        var cached = Assets.GetCachedResourcePath("crew");
        Restart();
        Assert.That(File.Exists(cached), Is.False);
    }

    [Test]
    public void A_file_from_an_earlier_version_of_the_game_moves_to_its_place()
    {
        var older = Path.Combine(Profile.Folder, "AssetBundles", "flags", "flag");
        Directory.CreateDirectory(Path.GetDirectoryName(older)!);
        File.WriteAllBytes(older, files["/banner.png"].Content);
        File.WriteAllText(older + ".meta", """{"fileVersion":1,"mimeType":null,"fileExtension":""}""");
        Restart("""{ "identifier": "flag", "defaultVariant": { "serverRelativePath": "/flags/flag" } }""");

        List<string> heard = [];
        Assets.DownloadResource("flag", null, progress => heard.Add($"{progress}"),
            file => heard.Add(file.DestinationPath));
        Assert.That(heard, Is.EqualTo(["1", "1", Assets.GetCachedResourcePath("flag")]));
        Assert.That((asked.Count, File.Exists(older)), Is.EqualTo((0, false)));

        Restart();
        Assert.That(Directory.Exists(Path.Combine(Profile.Folder, "AssetBundles")), Is.False);
    }

    [Test]
    public void A_cancelled_download_ends_once()
    {
        Restart("""{ "identifier": "flag", "defaultVariant": { "serverRelativePath": "/slow" } }""");
        Assert.That(Assets.GetCachedResourcePath("flag"), Does.EndWith("flag"));
        var ends = 0;
        var request = Assets.LoadTexture("flag", ended: _ => ends++);
        List<string> heard = [];
        Assets.DownloadResource("flag", null, progress => heard.Add($"{progress}"), failed: _ => heard.Add("busy"));
        Assert.That(heard, Is.EqualTo(["1", "busy"]));
        Assets.CancelDownload("flag");
        RunUntil(() => !Assets.IsDownloadingResource("flag"));
        RunFrames(5);
        Assert.That((ends, request.StatusCode), Is.EqualTo((1, AssetsRequestStatusCode.ClientClosedRequest)));
    }

    [Test]
    public void What_is_being_loaded_when_the_framework_ends_fails()
    {
        const string Resources = """{ "identifier": "crew", "defaultVariant": { "serverRelativePath": "crew" } }""";
        Restart(Resources);
        var first = Assets.LoadBundle("crew");
        RunUntil(() => first.IsDone);
        first.Bundle!.Unload();

        var cut = Assets.LoadBundle("crew");
        Core.ShutDown();
        Assert.That((cut.IsDone, cut.IsSuccessful), Is.EqualTo((true, false)));
        RunFrames(20);
        Assert.That(cut.Bundle, Is.Null);
    }

    private void Restart(string resources = "") => Assert.That(TestCore.Start($$"""
        { "CoreAssets": { "serverConfig": { "url": "{{address}}/" }, "resources": [{{resources}}] } }
        """, typeof(IAssetsService), typeof(AssetsService)), Is.True);

    private string? Download(string path, uint version)
    {
        IAssetFileDownloadRequest? ended = null;
        Assets.DownloadTemporaryResource(address + path, version, null, file => ended = file, file => ended = file);
        RunUntil(() => ended is not null);
        return ended!.IsSuccessful ? ended.DestinationPath : null;
    }

    private void Answer(IAsyncResult result)
    {
        if (!server.IsListening) return;
        var context = server.EndGetContext(result);
        server.BeginGetContext(Answer, null);
        var path = context.Request.Url!.AbsolutePath;
        lock (asked) asked.Add(path);
        if (path == "/slow") return;
        if (files.TryGetValue(path, out var file))
        {
            context.Response.ContentType = file.Type;
            context.Response.OutputStream.Write(file.Content);
        }
        else
        {
            context.Response.StatusCode = 404;
        }
        context.Response.Close();
    }

    private static byte[] CreatePicture()
    {
        using var bitmap = new SKBitmap(3, 2);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    private static byte[] CreateBundle()
    {
        using var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry("assets/flag.png").Open())
            entry.Write(CreatePicture());
        return stream.ToArray();
    }
}
