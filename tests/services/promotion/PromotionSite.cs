using System.Collections.Concurrent;
using System.Net;
using System.Threading.Tasks;
using SkiaSharp;
using Trelvane.CrossPromo;

namespace Wordtug.Tests;

/// <summary>
/// An advertiser on this machine. It has a picture under every name with ".png", a page under every other, and leads
/// on from "/go?ADDRESS".
/// </summary>
internal sealed class PromotionSite : IDisposable
{
    private readonly HttpListener server;

    public PromotionSite()
    {
        server = Loopback.Listen(out var address);
        Address = address;
        Task.Run(Serve);
    }

    public string Address { get; }

    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>
    /// Lets frames pass until other threads have made something true; they know nothing of the game's time.
    /// </summary>
    public static void Await(TestGame game, Func<bool> isTrue) => Assert.That(() =>
    {
        game.RunFrames(1);
        return isTrue();
    }, Is.True.After(RealTime.PatienceMilliseconds, 1));

    public WaterfallEntry Creative(string name, string? content = null) => new(name, "default", $"{Address}/page.html",
        new Dictionary<string, string> { ["video"] = $"{Address}/{content ?? name + ".png"}" },
        "", $"{Address}/{name}", name, name, "picture");

    public void Dispose() => server.Close();

    private static byte[] DrawPicture()
    {
        using var bitmap = new SKBitmap(320, 50);
        bitmap.Erase(SKColors.Orchid);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    // Closing the server ends the wait with an exception, and with it this task.
    private async Task Serve()
    {
        while (true)
        {
            var context = await server.GetContextAsync();
            var address = context.Request.Url!;
            Asked.Enqueue(address.AbsolutePath);
            if (address.AbsolutePath == "/go")
            {
                context.Response.StatusCode = (int)HttpStatusCode.Found;
                context.Response.RedirectLocation = address.Query[1..];
            }
            context.Response.Close(address.AbsolutePath.EndsWith(".png") ? DrawPicture() : [.. "<script/>"u8], true);
        }
    }
}
