using Wordtug.Relay.Wire;

namespace Wordtug.Tests.Relay;

[Explicit("Needs redis-server; .ci/run installs it and runs this.")]
public sealed class ClusterTests : OverSockets
{
    [Test]
    public void Players_of_two_nodes_meet_and_a_killed_node_ends_only_its_own_duels()
    {
        using var redis = Redis();
        using var kept = Node(redis).Listening();
        using var killed = Node(redis).Listening();

        Talk(PeerAt(kept.Address).Search("code"), PeerAt(killed.Address).Search("code"));
        var visible = PeerAt(killed.Address).Then(client => client.CreateRoom("", new RoomOptions { MaxPlayers = 2 }));
        RunUntil(() => visible.Client.Room is not null);
        Talk(visible, Seeker(kept));
        var (survivors, lost) = (Duels("kept", kept, killed), Duels("lost", killed, kept));

        killed.Dispose();
        RunUntil(() => lost.SelectMany(duel => duel).All(peer => peer.Heard[^1] == "lost DisconnectByServer"));
        Duels("new", kept, kept);

        // Once the cluster has given the node up, the names of its rooms are free, and still no other room has ended.
        var heir = PeerAt(kept.Address).Join("lost 0");
        RunUntil(seconds: 90, isTrue: () =>
        {
            if (heir.Heard is [_, .., not "joined"]) heir = PeerAt(kept.Address).Join("lost 0");
            return heir.Client.Room is not null;
        });
        foreach (var duel in survivors) Talk(duel[0], duel[1]);
        Assert.That(survivors.Select(duel => duel[0].Story), Is.All.EqualTo("lobby, joined, came 2"));
    }

    // The cluster's own warnings name the grains that cannot be found.
    [Test]
    public void A_node_that_loses_Redis_logs_neither_codes_nor_rooms()
    {
        using var redis = Redis();
        using var node = Node(redis).Listening();
        redis.Dispose();
        _ = (PeerAt(node.Address).Search("KELP"), PeerAt(node.Address).Join("REEF"));
        RunUntil(() => node.Output.Contains(" lobby/") && node.Output.Contains(" home/"));
        Assert.That(node.Output, Does.Not.Contain("KELP").And.Not.Contains("REEF"));
    }

    private static RunningProgram Redis()
    {
        var port = RunningProgram.FreePort();
        return new RunningProgram(
            "redis-server", port, "--port", $"{port}", "--bind", "127.0.0.1", "--save", "").Listening();
    }

    private static RunningProgram Node(RunningProgram redis)
    {
        var port = RunningProgram.FreePort();
        return RunningProgram.Relay(
            port, "--public", RunningProgram.AddressOf(port), "--redis", $"127.0.0.1:{redis.Port}",
            "--silo", $"127.0.0.1:{RunningProgram.FreePort()}");
    }

    // A listing is on its way to its lobby for a moment.
    private ScriptedPeer Seeker(RunningProgram node)
    {
        var seeker = PeerAt(node.Address).Then(client => client.JoinRandomRoom());
        RunUntil(() =>
        {
            if (seeker.Heard.Remove("not found NoMatch")) seeker.Client.JoinRandomRoom();
            return seeker.Client.Room is not null;
        });
        return seeker;
    }

    /// <summary>Duels whose rooms live on the first node, each with a guest who enters by the second.</summary>
    private ScriptedPeer[][] Duels(string name, RunningProgram home, RunningProgram entry)
    {
        ScriptedPeer[] hosts = [.. Enumerable.Range(0, 20).Select(i => PeerAt(home.Address).Join($"{name} {i}"))];
        RunUntil(() => hosts.All(peer => peer.Client.Room is not null));
        ScriptedPeer[][] duels = [.. hosts.Select(peer => new[] { peer, PeerAt(entry.Address).Join(peer.Room.Name) })];
        foreach (var duel in duels) Talk(duel[0], duel[1]);
        return duels;
    }
}
