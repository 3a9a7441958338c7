using System.Net;
using System.Net.Http;
using System.Threading;

namespace Trelvane.Web;

/// <summary>The one client behind all requests, because it keeps connections open.</summary>
internal static class WebConnection
{
    // Each request has a time-out of its own.
    public static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),   // addresses of servers change
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
}
