using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Trelvane.Networking.Client;

namespace Wordtug.Tests.Relay;

/// <summary>A server that a test has started on a free port of this machine; disposing kills it.</summary>
internal sealed class RunningProgram : IDisposable
{
    private readonly StringBuilder output = new();

    public RunningProgram(string file, int port, params string[] words)
    {
        Port = port;
        Process = Process.Start(
            new ProcessStartInfo(file, words) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        Process.OutputDataReceived += Note;
        Process.ErrorDataReceived += Note;
        Process.BeginOutputReadLine();
        Process.BeginErrorReadLine();
    }

    public Process Process { get; }

    public int Port { get; }

    public string Address => AddressOf(Port);

    public string Output
    {
        get { lock (output) return output.ToString(); }
    }

    public static string AddressOf(int port) => $"ws://127.0.0.1:{port}";

    public static RunningProgram Relay(int port, params string[] words) =>
        new(SocketRelay.ProgramPath!, port, ["--urls", AddressOf(port), .. words]);

    public static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    /// <summary>Waits until the port takes connections.</summary>
    public RunningProgram Listening()
    {
        Assert.That(() => Process.HasExited || Answers(), Is.True.After(90_000, 20));
        Assert.That(Process.HasExited, Is.False, () => Output);
        return this;
    }

    public void Dispose()
    {
        Process.Kill();
        Process.WaitForExit();
    }

    private bool Answers()
    {
        try
        {
            new TcpClient("127.0.0.1", Port).Dispose();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private void Note(object sender, DataReceivedEventArgs line)
    {
        lock (output) output.AppendLine(line.Data);
    }
}
