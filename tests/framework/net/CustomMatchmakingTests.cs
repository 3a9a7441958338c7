/*
 * Covers matchmaking by conditions: how they become filter text, which queries a setup accepts,
 * and how a connection works through its queries in turn. The first two tests look only at the
 * built objects and the logged errors; the others connect to the relay and let frames pass. Setup
 * and Query build the input, and Seek adds a peer that looks for the room from outside.
 */
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;
using static Trelvane.Networking.PhotonCore.PARAMETER_ID;

namespace Wordtug.Tests.Framework;

public sealed class CustomMatchmakingTests : OnStage
{
    [Test]
    public void Conditions_become_a_filter_in_which_a_text_stays_a_text()
    {
        // One value becomes an equation, a list IN, two numbers BETWEEN, and a text with true is
        // taken over as it stands. Quotes inside values are doubled, so b' becomes 'b'''. The
        // second condition on C0 is dropped with an error and the first stays.
        var query = Query(
            5, new(C0, -5), new(C1, [1, 2]), new(C2, 10, 20), new(C3, "x' OR C3 <> 'x"), new(C4, ["a", "b'"]),
            new(C5, "C5 > 1", true), new(C0, 6));
        Assert.That(query.querryRaw, Is.EqualTo("C0 = -5 AND C1 IN (1, 2) AND C2 BETWEEN 10 AND 20 "
            + "AND C3 = 'x'' OR C3 <> ''x' AND C4 IN ('a', 'b''') AND C5 > 1"));
        Assert.That(
            TakeErrors(), Is.EqualTo(new[] { "THIS PARAMETER ALLREADY CONTINES CONDITION FOR THIS QUERRY: C0" }));
    }

    [Test]
    public void A_query_that_does_not_fit_the_parameters_is_left_out()
    {
        // C0 holds an int, so the text "5" does not fit it, and C7 is not set at all; both queries
        // are left out. The raw query on C9 is kept without such a check.
        var setup = Setup(Query(1, new ParamCondition(C0, "5")), Query(1, new ParamCondition(C7, 1)), new(1, "C9 = 1"));
        setup.SetParameter(C0, new MatchmakingParameter(6));
        Assert.That(setup.querries.Select(query => query.querryRaw), Is.EqualTo(new[] { "C9 = 1" }));
        Assert.That(TakeErrors(), Is.EqualTo(new[]
        {
            "CONDITION IS FOR TYPE: String BUT PARAMETER IS TYPE: Int32", "CONDITION USING NOT EXISTING PARAMETER: C7",
            "THIS ID IS ALREADY USED: C0",
        }));
    }

    [Test]
    public void A_lonely_player_waits_out_each_query_and_is_then_disconnected()
    {
        Connect(Setup(Query(2), Query(3)));
        // The queries last 2 and 3 seconds, and connecting takes a little more, so after 5 seconds
        // the second is still running and the next second ends it.
        Run(5);
        Assert.That(Log.Where(line => line.Contains("querry")),
            Is.EqualTo(new[] { "Finished querry: 0", "Begin querry: 1" }));
        Run(1);
        Assert.That(Networking.hasConnection, Is.False);
    }

    [Test]
    public void The_room_of_a_search_is_found_by_its_parameters_and_once_full_is_kept()
    {
        Connect(Setup(Query(2, new ParamCondition(C0, 99))));
        Run();
        // By now nobody matched C0 = 99, so the game waits in a room of its own with C0 = 5 and C1
        // = "o'clock". Only the second filter fits these.
        var (wrong, right) = (Seek("C1 = 'gold'"), Seek(Query(1, new(C0, 1, 9), new(C1, "o'clock")).querryRaw));
        // Longer than the query's 2 seconds: a full room must not be given up when that time is
        // over.
        Run(5);
        Assert.That((wrong.Heard[^1], right.Room.Players.Count), Is.EqualTo(("not found NoMatch", 2)));
    }

    private static ScriptedPeer Seek(string filter) =>
        new ScriptedPeer(version: "game,2,1.0").Then(client => client.JoinRandomRoom("ranked", 2, filter));

    private static void Connect(MatchmakingSetup setup) =>
        Networking.ConnectUsingCustomMatchmaking("wordtug", "game", 2, setup, "2", CloudRegionCode.eu);

    /// <summary>
    /// The parameters come first, because a query whose condition names a parameter not yet set is
    /// left out.
    /// </summary>
    private static MatchmakingSetup Setup(params MatchmakingQuerry[] queries)
    {
        var setup = new MatchmakingSetup("ranked");
        setup.SetParameter(C0, new MatchmakingParameter(5));
        setup.SetParameter(C1, new MatchmakingParameter("o'clock"));
        foreach (var query in queries) setup.AddMatchmakingQuerry(query);
        return setup;
    }

    private static MatchmakingQuerry Query(float seconds, params ParamCondition[] conditions)
    {
        var query = new MatchmakingQuerry(seconds);
        foreach (var condition in conditions) query.AddParamCondition(condition);
        return query;
    }
}
