using Wordtug.Relay;
using Wordtug.Relay.Wire;

namespace Wordtug.Tests.Relay;

public sealed class LobbyTests : OnStage
{
    [TestCase("", true)]
    [TestCase("C0 = 5 AND C1 = 'it''s'", true)]
    [TestCase("C0 <> 5 OR C0 < 5 OR C0 > 5", false)]
    [TestCase("C0 <= 5 and C0 >= 5", true)]
    [TestCase("C0 IN (-1, 5) AND C0 BETWEEN 5 AND 6", true)]
    [TestCase("C0 NOT BETWEEN 1 AND 5", false)]
    [TestCase("C0 = 5 OR C0 = 1 AND C0 = 2", true)]
    [TestCase("(C0 = 5 OR C0 = 1) AND C0 = 2", false)]
    [TestCase("NOT C0 = 4", true)]
    [TestCase("NOT C9 = 4", false)]
    [TestCase("C0 <> '5'", false)]
    [TestCase("C9 = 1 OR C0 = 5", true)]
    [TestCase("C0 = ", null)]
    [TestCase("C1 = 'open", null)]
    [TestCase("C10 = 1", null)]
    [TestCase("C0 = 5; DROP", null)]
    [TestCase("C0 = 99999999999", null)]
    [TestCase("(((((((((((((((((C0 = 5)))))))))))))))))", null)]
    public void A_filter_matches_or_is_refused(string text, bool? matches) => Assert.That(
        Filter.Parse(text)?.Matches(new Dictionary<string, object?> { ["C0"] = 5, ["C1"] = "it's" }),
        Is.EqualTo(matches));

    [Test]
    public void A_random_join_takes_the_fullest_then_the_oldest_room_that_is_offered()
    {
        Open("hidden", 2, new() { MaxPlayers = 3, IsVisible = false });
        Open("other size", 2, new() { MaxPlayers = 4 });
        Open("closed", 2, new() { MaxPlayers = 3 }).Room.SetDoor(isOpen: false);
        Open("old", 1, new() { MaxPlayers = 3 });
        Open("young", 1, new() { MaxPlayers = 3 });
        Open("fullest", 2, new() { MaxPlayers = 3 });
        Run(31);   // longer than a listing lasts unless it is renewed

        var found = Enumerable.Range(0, 6).Select(_ =>
        {
            var peer = new ScriptedPeer().Then(client => client.JoinRandomRoom(maxPlayers: 3));
            Run();
            return peer.Client.Room?.Name ?? peer.Heard[^1];
        });
        Assert.That(
            found.ToArray(), Is.EqualTo(new[] { "fullest", "old", "old", "young", "young", "not found NoMatch" }));
    }

    [Test]
    public void A_listing_that_was_overtaken_is_ignored_and_a_silent_one_lapses()
    {
        var now = 0L;
        var lobby = new Lobby(() => now, () => "");
        lobby.List(new Listing("id", 2, "room", IsOffered: true, 1, 2, []));
        lobby.List(new Listing("id", 1, "room", IsOffered: false, 2, 2, []));
        Assert.That(lobby.Find(2, ""), Is.EqualTo("room"));
        now = 30_001;
        Assert.That(lobby.Find(2, ""), Is.Null);
    }

    [Test]
    public void The_first_two_askers_of_a_key_share_a_room_and_the_others_are_told_in_time()
    {
        var first = new ScriptedPeer().Search("key");
        Run(20);
        ScriptedPeer second = new(delaySeconds: 0.3), stranger = new();
        second.Search("key");
        stranger.Search("other key", seconds: 3);
        Run(2);
        var third = new ScriptedPeer().Search("key", seconds: 1);
        Run(2);

        Assert.That(first.Room.Name, Is.EqualTo(second.Room.Name).And.Length.EqualTo(32));
        Assert.That(new[] { stranger.Story, third.Story }, Is.All.EqualTo("lobby, nobody"));
    }

    [Test]
    public void A_connection_that_asks_on_gets_one_partner_and_no_more()
    {
        var greedy = new ScriptedPeer();
        ScriptedPeer[] seekers = [.. Enumerable.Range(0, 5).Select(_ => new ScriptedPeer())];
        Run();
        foreach (var seeker in seekers)
        {
            seeker.Search("key", seconds: 5);
            for (var i = 0; i < 10; i++)
            {
                greedy.Link.Send(new AskPair("key", IsLast: false).ToBytes());
                Run(0.1);
            }
        }
        Run(5);
        Assert.That(seekers.Select(seeker => seeker.Room.Players.Count), Is.EqualTo(new[] { 1, 2, 2, 2, 2 }));
    }

    [TestCase("gives up")]
    [TestCase("disconnects")]
    [TestCase("freezes")]
    public void Nobody_is_paired_with_an_asker_who(string ending)
    {
        var gone = new ScriptedPeer().Search("key", seconds: ending == "gives up" ? 0.7 : 60);
        Run(1);
        if (ending == "disconnects") gone.Client.Disconnect();
        if (ending == "freezes") gone.Link.IsFrozen = true;
        if (ending == "freezes") Run(2);
        var next = new ScriptedPeer().Search("key", seconds: 1);
        Run(2);
        Assert.That(next.Story, Is.EqualTo("lobby, nobody"));
    }

    private static ScriptedPeer Open(string name, int players, RoomOptions options)
    {
        ScriptedPeer[] peers = [.. Enumerable.Range(0, players).Select(_ => new ScriptedPeer())];
        foreach (var peer in peers) peer.Then(client => client.JoinOrCreateRoom(name, options));
        Run();
        return peers[0];
    }
}
