using System.Collections;
using Wordtug.Relay;

namespace Trelvane.Networking.Client;

/// <summary>
/// A whole relay node in this process, moved by the frames of the stage: for offline play and headless runs.
/// </summary>
public sealed class MemoryRelay : IRelay
{
    // A node's clock does not begin with the game's.
    private const double StartMilliseconds = 1_000_000;

    private readonly List<MemoryLink> links = [];
    private readonly Random dice = new(1);
    private Routine? running;

    /// <param name="directory">None makes it a single node.</param>
    public MemoryRelay(IDirectory? directory = null) =>
        Node = new RelayNode(directory ?? new LocalDirectory(NodeTime, NewName), NodeTime, NewName);

    public string Address => "ws://memory";

    public bool IsOwn { get; set; } = true;

    /// <summary>While it is down, nobody answers a new link.</summary>
    public bool IsDown { get; set; }

    /// <summary>The delay that new links begin with.</summary>
    public double DelaySeconds { get; set; }

    public RelayNode Node { get; }

    public ILink Open(string address, byte[] hello)
    {
        var link = new MemoryLink(IsDown ? null : Node) { DelaySeconds = DelaySeconds };
        link.Send(hello);
        links.Add(link);
        running ??= Stage.Current.Routines.Start(Run());
        return link;
    }

    private static long NodeTime() => (long)Math.Round(StartMilliseconds + GameTime.RealNow * 1000);

    private string NewName() => dice.GetHexString(32, lowercase: true);

    private IEnumerator Run()
    {
        while (links.Count > 0)
        {
            yield return null;
            Node.Tick();
            foreach (var link in links) link.DeliverToNode();
            foreach (var link in links) link.DeliverToClient();
            links.RemoveAll(static link => link.HasEnded);
        }
        running = null;
    }
}
