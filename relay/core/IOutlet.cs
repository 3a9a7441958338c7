namespace Wordtug.Relay;

/// <summary>The way from a node to one client. Any thread may call it; it neither waits nor calls back.</summary>
public interface IOutlet
{
    /// <summary>Queues a packet. An outlet whose reader does not keep up closes itself.</summary>
    void Send(byte[] packet);

    /// <summary>Ends the connection; whoever reads it then calls <see cref="Visitor.Depart"/>.</summary>
    void Close();
}
