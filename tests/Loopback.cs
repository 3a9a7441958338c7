using System.Net;
using System.Net.Sockets;

namespace Wordtug.Tests;

/// <summary>Web servers for tests, on this machine only.</summary>
internal static class Loopback
{
    /// <summary>Starts a server on a free port.</summary>
    /// <param name="address">Without a slash at its end.</param>
    public static HttpListener Listen(out string address)
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        var server = new HttpListener { Prefixes = { address + "/" } };
        server.Start();
        return server;
    }
}
