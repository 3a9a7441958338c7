using System.ComponentModel;
using System.Diagnostics;

namespace Trelvane.Networking.Client;

/// <summary>A relay behind WebSockets. When it should be on this machine and nobody answers, it is started.</summary>
/// <param name="chosenAddress">None takes the configured one.</param>
public sealed class SocketRelay(string? chosenAddress = null) : IRelay
{
    private const string ProgramName = "Wordtug.Relay";

    /// <summary>The relay program: in a folder beside a published game, else where the build puts it.</summary>
    public static string? ProgramPath
    {
        get
        {
            var own = new DirectoryInfo(AppContext.BaseDirectory);
            var file = OperatingSystem.IsWindows() ? $"{ProgramName}.exe" : ProgramName;
            string[] places =
                [Path.Combine(own.FullName, "relay", file), Path.Combine(own.FullName, "../../Relay", own.Name, file)];
            return places.Select(Path.GetFullPath).FirstOrDefault(File.Exists);
        }
    }

    public string Address => chosenAddress ?? RelayConfig.Current.address;

    public bool IsOwn => chosenAddress is null && !IsOnAnotherMachine;

    public bool IsOnAnotherMachine => Uri.TryCreate(Address, UriKind.Absolute, out var uri) && !uri.IsLoopback;

    public ILink Open(string address, byte[] hello)
    {
        var uri = new Uri(address);
        // Only for the player's own address, never for one that a node names.
        var isLocal = address == Address && uri is { IsLoopback: true, Scheme: "ws" };
        return new SocketLink(uri, hello, isLocal ? () => StartLocal(uri) : null);
    }

    // It is a process of its own, because the other player needs it after this game has ended.
    private static bool StartLocal(Uri address)
    {
        if (ProgramPath is not { } program)
        {
            EngineLog.Warning($"The program {ProgramName} is missing, so no relay can be started.");
            return false;
        }
        try
        {
            string[] words = ["--local", "true", "--urls", $"ws://{address.Host}:{address.Port}"];
            using var process = Process.Start(new ProcessStartInfo(program, words)
            {
                // Whoever waits for the end of the game's output must not wait for the relay's.
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                CreateNoWindow = true,
            });
            return process is not null;
        }
        catch (Win32Exception failure)
        {
            EngineLog.Warning($"The relay could not be started: {failure.Message}");
            return false;
        }
    }
}
