using System.Net;
using Microsoft.Extensions.Configuration;

namespace Wordtug.Relay.Hosting;

/// <summary>
/// What a node of a cluster needs: Redis, its address for players, and its end point for other nodes.
/// </summary>
/// <param name="SiloAddress">None takes the machine's own.</param>
public sealed record ClusterSettings(string Redis, string PublicAddress, IPAddress? SiloAddress, int SiloPort);

/// <summary>What was asked for at the start of the relay.</summary>
/// <param name="IsLocal">A game has started it for this machine.</param>
internal sealed record RelayOptions(string[] HttpUrls, bool IsLocal, ClusterSettings? Cluster)
{
    public const string Usage = "Options: --urls ws://HOST:PORT (wss:// with a certificate; several parted by ;), "
        + "and in a cluster --redis HOST:PORT --public wss://HOST [--silo IP:PORT]";

    private const string DefaultUrl = "ws://127.0.0.1:24700";
    private const int DefaultSiloPort = 11111;

    private static readonly string[] names = ["--urls", "--redis", "--public", "--silo", "--local"];

    /// <summary>A fault is told in a sentence for whoever typed it.</summary>
    /// <param name="words">The command line, which the settings hold too, but for what they passed over.</param>
    public static RelayOptions? Read(string[] words, IConfiguration settings, out string fault)
    {
        var urls = (settings["urls"] ?? DefaultUrl).Split(';');
        var (redis, address, silo) = (settings["redis"], settings["public"], settings["silo"]);
        IPEndPoint? siloEnd = null;
        fault = (redis, address) switch
        {
            _ when FindStranger(words) is { } word => $"'{word}' is unknown or lacks its value.",
            _ when !urls.All(IsSocketAddress) => "Each of --urls must be a ws:// or wss:// address.",
            (null, null) => "",
            (null, _) or (_, null) => "A node of a cluster needs both --redis and --public.",
            _ when !IsSocketAddress(address) => "--public must be a ws:// or wss:// address.",
            _ when silo is not null && !IPEndPoint.TryParse(silo, out siloEnd) => "--silo must be an IP and a port.",
            _ => "",
        };
        if (fault.Length > 0) return null;
        var siloPort = siloEnd is { Port: > 0 } ? siloEnd.Port : DefaultSiloPort;
        return new RelayOptions(
            [.. urls.Select(url => $"http{url["ws".Length..]}")],
            settings["local"] == "true",
            redis is null || address is null ? null : new ClusterSettings(redis, address, siloEnd?.Address, siloPort));
    }

    // Only the command line is checked: whatever runs the relay may add variables with its prefix to the environment.
    private static string? FindStranger(string[] words)
    {
        for (var i = 0; i < words.Length; i++)
        {
            var name = words[i].Split('=')[0];
            var isKnown = names.Contains(name, StringComparer.OrdinalIgnoreCase)
                || name.StartsWith("--Kestrel:", StringComparison.OrdinalIgnoreCase);
            var hasValue = name != words[i] || ++i < words.Length;
            if (!isKnown || !hasValue) return name;
        }
        return null;
    }

    private static bool IsSocketAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is "ws" or "wss";
}
