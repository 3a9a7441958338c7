using System.Collections;
using Trelvane;
using Trelvane.Networking;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>
/// The protocol of a realtime duel. This file leads from a room's name to the start; the others hold the messages, the
/// words, the cards and the end.
/// </summary>
public sealed partial class WSNetworking : FrameBehaviour
{
    /// <summary>From the pairing until the round opens at the earliest: time to see who came.</summary>
    public const float GreetingSeconds = 1.4f;

    /// <summary>The player property that names a side's captain.</summary>
    public const string AvatarProperty = "avatar";

    private const int Players = 2;

    // Both sides learn their room in the same moment, so whoever is not there soon has gone.
    private const float JoinSeconds = 7, HandshakeSeconds = 20;

    private Match match = new();

    /// <summary>A duel is on its way, against a player or the computer.</summary>
    public event Action? MatchmakingDone;

    /// <summary>The identifier of the opponent's captain is known.</summary>
    public event Action<string>? OpponentSeen;

    public enum NetworkingGameState
    {
        Disconnected = 0,
        Connecting = 1,
        GameInProgress = 2,
        MatchFinished = 3,
        ScoreReported = 4,
        WordFoundSynchronizing = 5,
    }

    public static WSNetworking Instance =>
        Seat<WSNetworking>.Taken ?? throw new InvalidOperationException("No item has the WSNetworking yet.");

    public NetworkingGameState networkingGameState { get; private set; }

    /// <summary>Both sides have the board, and neither has told the end.</summary>
    public bool GameInProgress { get => match.IsInProgress; set => match.IsInProgress = value; }

    public EndlessWordsearch? endlessWordsearch => match.Board;

    /// <summary>This side made the board. It stays so, whoever claims to be the master later.</summary>
    public bool IsMaster => match.IsMaster;

    public string OpponentAvatarId => match.OpponentAvatarId ??= AvatarsManager.DrawRivalId();

    private static BettingScheme Scheme => WSResourcesManager.GetBettingSchemeOfLevel("")
        ?? throw new InvalidOperationException("The duels' configuration has no scheme with an empty ID.");

    /// <summary>The realtime round that is being played; none while any other is.</summary>
    private static RealtimeDuel? Duel =>
        GameManager.Instance is { currentStatus: not GameStatus.Finished, currentScenario: RealtimeDuel duel }
            ? duel : null;

    /// <summary>Begins a duel in a room, or without one against the computer.</summary>
    public void OnMatchmakingDone(string? roomId, string region, string levelId = "", bool isRematch = false)
    {
        Disconnect(isSilent: true);
        match = new Match();
        MatchmakingDone?.Invoke();
        if (roomId is not null)
        {
            ConnectUsingMatchmaking(roomId, region);
            return;
        }
        OpponentSeen?.Invoke(OpponentAvatarId);
        OpenRound(new EndlessArgs(
            Endless.Mode.Multiplayer, Scheme, MultiplayerMode.AI, opponentAvatarId: OpponentAvatarId));
    }

    /// <summary>This side's round can be seen. The master starts the duel when both can.</summary>
    public void PlayerIsReady()
    {
        match.PlayerReady = true;
        if (IsMaster) StartWhenBothAreReady();
        else Send(MatchMessage.Ready);
    }

    protected override void OnCreated()
    {
        Seat<WSNetworking>.Taken = this;
        UntilDestroyed.Add(Networking.StartGameRecivedEvent.Listen(StartGameRecived));
        UntilDestroyed.Add(Networking.onMessageRecived.Listen(MessageReceived));
        UntilDestroyed.Add(Networking.DisconectedEvent.Listen(Disconnected));
        UntilDestroyed.Add(Networking.PlayerConnectedEvent.Listen(PlayerConnected));
        UntilDestroyed.Add(Networking.PlayerDisconectedEvent.Listen(PlayerDisconected));
        UntilDestroyed.Add(Networking.PlayerPropertyChangedEvent.Listen(PlayerPropertyChanged));
        UntilDestroyed.Add(Networking.RoomPropertyChangedEvent.Listen(RoomPropertyChanged));
        UntilDestroyed.Add(Networking.ConnectionStateChangedEvent.Listen((from, to) =>
            Log.Info($"[WSNetworking]: ConnectionStateChangedEvent, from {from} to {to}")));
        UntilDestroyed.Add(GameManager.GameFinished.Listen(RoundFinished));
        UntilDestroyed.Add(() => match.UntilClosed.EndAll());
    }

    private static void RoomPropertyChanged(string name, object? value)
    {
        if (name == "time" && value is float time) Log.Info($"Room property {name} changed to {time}");
    }

    private void ConnectUsingMatchmaking(string roomId, string region)
    {
        Log.Info($"[WSNetworking]: ConnectUsingMatchmaking region {region}");
        networkingGameState = NetworkingGameState.Connecting;
        match.UntilClosed.Add(AppEvents.StayAwake());
        AwaitOpponent(HandshakeSeconds);
        Networking.matchmakingTimeout = JoinSeconds;
        Networking.ConnectUsingZEPHQ(WSResourcesManager.config.photonID, region, roomId, Players);
    }

    private void PlayerConnected(IPlayer player)
    {
        if (networkingGameState != NetworkingGameState.Connecting) return;
        Log.Info($"player.isMasterClient: {player.isMasterClient}");
        Log.Info($"[WSNetworking]: Player Connected: {player.actorID}");
        Log.Info($"[WSNetworking]:  OnPlayerConnected players {Networking.players.Length}");
        if (player.actorID == Networking.myID) player.SetPlayerProperty(AvatarProperty, AvatarsManager.ChosenAvatarId);
        if (Networking.players.Length != Players) return;
        Log.Info("[WSNetworking]: Two players, can start game");
        if (Networking.isMasterClient && match.Board is null) SendSelectedWordSearch();
    }

    private void PlayerPropertyChanged(IPlayer player, string name, object? value)
    {
        if (name != AvatarProperty || player.actorID == Networking.myID || match.OpponentAvatarId is not null) return;
        match.OpponentAvatarId = AvatarsManager.allAvatars.FirstOrDefault(avatar => avatar.id.Equals(value))?.id;
        OpponentSeen?.Invoke(OpponentAvatarId);
    }

    private void SendSelectedWordSearch()
    {
        match.IsMaster = true;
        var board = new EndlessWordsearch(Scheme.wordsearchSetup);
        Send(MatchMessage.Board, MatchPayload.Write(board), MatchPayload.Write(RandomLettersQueue.InitQueue()));
        OpenRound(board);
    }

    private void ReceiveBoard(string boardText, string fillersText)
    {
        if (MatchPayload.ReadBoard(boardText, Scheme.wordsearchSetup) is not { } board
            || MatchPayload.ReadFillers(fillersText) is not { } fillers)
        {
            Refuse(MatchMessage.Board);
            return;
        }
        RandomLettersQueue.SetQueue(fillers);
        Send(MatchMessage.BoardReceived);
        BoardIsShared();
        OpenRound(board);
    }

    private void BoardIsShared()
    {
        GameInProgress = true;
        ChangeNetworkingGameState(NetworkingGameState.GameInProgress);
    }

    private void ChangeNetworkingGameState(NetworkingGameState next)
    {
        if (next == networkingGameState) return;
        Log.Info($"[WSNetworking]: Changeing networkingGameState to: {next}");
        networkingGameState = next;
    }

    private void OpenRound(EndlessWordsearch board)
    {
        match.Board = board;
        OpenRound(new EndlessArgs(Endless.Mode.Multiplayer, Scheme, MultiplayerMode.RealTime, wordsearch: board));
    }

    private void OpenRound(EndlessArgs args)
    {
        if (StartRoutine(AfterGreeting()) is { } opening) match.UntilClosed.Add(opening.Stop);

        IEnumerator AfterGreeting()
        {
            while (GameTime.RealNow < match.PairedAt + GreetingSeconds) yield return null;
            GameManager.Instance.StartGame(GameMode.Endless, args);
        }
    }

    private void OpponentIsReady()
    {
        match.OpponentReady = true;
        StartWhenBothAreReady();
    }

    private void StartWhenBothAreReady()
    {
        if (match is not { PlayerReady: true, OpponentReady: true } || !Networking.hasConnection) return;
        Log.Info("OpponentIsReady&& PlayerReady");
        Networking.StartGame();
    }

    private void StartGameRecived(StartGameMode mode)
    {
        Log.Info("[WSNetworking]: Start Game Recived");
        if (match is not { PlayerReady: true, IsInProgress: true, HasStarted: false } || Duel is not { } duel) return;
        match.HasStarted = true;
        match.Patience?.Stop();
        UnlockModeModule.Instance.EndTrial(MainMode.Multiplayer);
        duel.SearchBegan += _ => TakeEarlyFind();
        duel.Begin();
    }

    /// <summary>All that is known of one match; the next one begins with nothing.</summary>
    private sealed class Match
    {
        public readonly double PairedAt = GameTime.RealNow;
        public readonly Endings UntilClosed = new();
        public EndlessWordsearch? Board;
        public string? OpponentAvatarId;
        public bool IsMaster, IsInProgress, PlayerReady, OpponentReady, HasStarted;

        /// <summary>Runs while this side waits for the other.</summary>
        public Routine? Patience;

        /// <summary>The message that the next word waits for: the opponent's update, or its receipt of ours.</summary>
        public MatchMessage? Due;

        public Find PlayerFind;

        /// <summary>A word that the opponent found while the letters were still falling here.</summary>
        public Find? EarlyFind;
    }
}
