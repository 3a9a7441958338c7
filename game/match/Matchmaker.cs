using Trelvane.Networking;

namespace Wordtug.Play;

/// <summary>Looks for an opponent, hands the room to <see cref="WSNetworking"/>, and keeps how it all ended.</summary>
public sealed class Matchmaker : FrameBehaviour
{
    public const float FriendSeconds = 90;

    private const string Region = "none";

    // Only a second window can answer at the game's own relay.
    private const float SecondsOnOwnRelay = 3.5f, SecondsAmongPlayers = 15;

    private readonly Endings untilSearchEnds = new();
    private double searchEnd;

    /// <summary><see cref="Current"/> or <see cref="Outcome"/> is another now.</summary>
    public event Action? Changed;

    public enum Phase
    {
        Idle,
        SeeksAnybody,
        SeeksFriend,
        NoRelay,

        /// <summary>A player is found, and the round is on its way.</summary>
        MeetsPlayer,

        MeetsComputer,
    }

    public static Matchmaker Instance =>
        Seat<Matchmaker>.Taken ?? throw new InvalidOperationException("No item has the Matchmaker yet.");

    public Phase Current { get; private set; }

    public DuelOutcome Outcome { get; private set; }

    public bool IsSeeking => Current is Phase.SeeksAnybody or Phase.SeeksFriend;

    public bool IsMeeting => Current is Phase.MeetsPlayer or Phase.MeetsComputer;

    public float SearchSeconds => SecondsOf(Current);

    public float SecondsLeft => (float)Math.Max(0, searchEnd - GameTime.RealNow);

    /// <summary>The key by which players meet: only those with the same words, and the same code or none.</summary>
    public static string KeyOf(string language, string code = "") => $"duel/{language}/{code}";

    /// <summary>Looks for anybody for a while, and then takes the computer.</summary>
    public void FindOpponent() => Seek(Phase.SeeksAnybody, code: "");

    public void FindFriend(string code) => Seek(Phase.SeeksFriend, code);

    public void PlayComputer() => Meet(room: null);

    /// <summary>Ends the search, unless somebody is found already.</summary>
    public void Cancel()
    {
        if (IsSeeking || Current == Phase.NoRelay) Enter(Phase.Idle);
    }

    protected override void OnCreated()
    {
        Seat<Matchmaker>.Taken = this;
        WSNetworking.Instance.Aborted += outcome => Enter(Phase.Idle, outcome);
        UntilDestroyed.Add(GameManager.GameFinished.Listen(RoundFinished));
        UntilDestroyed.Add(untilSearchEnds.EndAll);
    }

    private static float SecondsOf(Phase phase) => phase == Phase.SeeksFriend ? FriendSeconds
        : Networking.relay.IsOwn ? SecondsOnOwnRelay : SecondsAmongPlayers;

    private void Seek(Phase phase, string code)
    {
        if (IsMeeting) return;
        var seconds = SecondsOf(phase);
        searchEnd = GameTime.RealNow + seconds;
        Enter(phase);
        untilSearchEnds.Add(AppEvents.StayAwake());
        untilSearchEnds.Add(Networking.Pair(WSResourcesManager.config.photonID, Region,
            KeyOf(WordsDatabaseParser.currentLanguage, code), seconds, SearchEnded));
    }

    private void SearchEnded(PairResult result)
    {
        if (!result.WasRelayReached) Enter(Phase.NoRelay);
        else if (result.Room is null && Current == Phase.SeeksFriend) Enter(Phase.Idle, DuelOutcome.Nobody);
        else Meet(result.Room);
    }

    private void Meet(string? room)
    {
        if (IsMeeting) return;
        Enter(room is null ? Phase.MeetsComputer : Phase.MeetsPlayer);
        WSNetworking.Instance.OnMatchmakingDone(room, Region);
    }

    private void RoundFinished(RageQuit reason) => Enter(Phase.Idle, (reason, GameManager.Instance) switch
    {
        (_, { mainMode: not MainMode.Multiplayer }) => DuelOutcome.None,
        (RageQuit.None, { currentScenario.GameResults.result: DefinedStrings.winResult }) => DuelOutcome.Won,
        (RageQuit.None, _) => DuelOutcome.Lost,
        (RageQuit.Opponent, _) => DuelOutcome.RivalLeft,
        _ => DuelOutcome.Left,
    });

    private void Enter(Phase phase, DuelOutcome outcome = DuelOutcome.None)
    {
        untilSearchEnds.EndAll();
        (Current, Outcome) = (phase, outcome);
        Changed?.Invoke();
    }
}
