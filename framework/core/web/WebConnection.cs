using System.Net;
using System.Net.Http;
using System.Threading;

namespace Trelvane.Web;

/// <summary>The clients behind all requests. They are shared, because they keep connections open.</summary>
internal static class WebConnection
{
    // For answers that are read into memory, after unpacking: a few packed kilobytes can hold gigabytes.
    private const int MostAnswerBytes = 8 << 20;

    public static readonly HttpClient Client = Create(followsRedirects: true);
    public static readonly HttpClient ClientWithoutRedirects = Create(followsRedirects: false);

    private static HttpClient Create(bool followsRedirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = followsRedirects,
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),   // addresses of servers change
    })
    {
        MaxResponseContentBufferSize = MostAnswerBytes,
        Timeout = Timeout.InfiniteTimeSpan,   // each request has one of its own
    };
}
