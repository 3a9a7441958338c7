using Trelvane;
using Trelvane.Networking;

namespace Wordtug.Play;

// A message with values of other types, or out of turn, is dropped. One that makes no sense ends the duel.
public sealed partial class WSNetworking
{
    private bool IsOpen => networkingGameState != NetworkingGameState.Disconnected;

    private bool IsConnecting => networkingGameState == NetworkingGameState.Connecting;

    private bool IsSynchronizing => networkingGameState == NetworkingGameState.WordFoundSynchronizing;

    private bool IsPlayed =>
        match.HasStarted && (IsSynchronizing || networkingGameState == NetworkingGameState.GameInProgress);

    private static void Send(MatchMessage message,
        object? first = null, object? second = null, object? third = null) =>
        Networking.SendMessage(NetworkTargets.Others, flushCommands: true, (int)message, first, second, third);

    private void MessageReceived(int id, object? first, object? second, object? third)
    {
        if (!IsOpen || !Enum.IsDefined((MatchMessage)id)) return;
        var message = (MatchMessage)id;
        if (!(TakeFrame(message, first, second) || (IsPlayed && TakePlay(message, first, second, third))))
            Log.Warning($"[WSNetworking]: Dropped the message {message} in the state {networkingGameState}.");
    }

    // What comes before and after the play.
    private bool TakeFrame(MatchMessage message, object? first, object? second)
    {
        switch (message, first, second)
        {
            case (MatchMessage.Board, string board, string fillers)
                when IsConnecting && match.Board is null && Networking.messageSender is { isMasterClient: true }:
                ReceiveBoard(board, fillers);
                return true;
            case (MatchMessage.BoardReceived, _, _) when IsConnecting && IsMaster:
                BoardIsShared();
                return true;
            case (MatchMessage.Ready, _, _) when match is { IsMaster: true, IsInProgress: true, OpponentReady: false }:
                OpponentIsReady();
                return true;
            case (MatchMessage.Finished, _, _):
                OpponentFinished();
                return true;
            case (MatchMessage.ScoreReported, _, _) when networkingGameState == NetworkingGameState.MatchFinished:
                networkingGameState = NetworkingGameState.ScoreReported;
                return true;
            default:
                return false;
        }
    }

    private bool TakePlay(MatchMessage message, object? first, object? second, object? third)
    {
        switch (message, first, second, third)
        {
            case (MatchMessage.WordFound, int wordID, float stamp, int or null)
                when match is { Due: null, EarlyFind: null }:
                WordFoundByOpponent(wordID, new Find(stamp, third as int? ?? 1));
                return true;
            case (MatchMessage.WordGranted or MatchMessage.WordBlocked, _, _, _) when IsSynchronizing:
                Settle(message == MatchMessage.WordGranted ? PlayerStatus.Player : PlayerStatus.NonePlayerTry,
                    match.PlayerFind.Multiplier, contestSeconds: null);
                return true;
            case (MatchMessage.Update, string update, _, _) when match.Due == message:
                ReceiveUpdate(update);
                return true;
            case (MatchMessage.UpdateReceived, _, _, _) when match.Due == message:
                DataIsExchanged();
                return true;
            default:
                return Duel is { cardsActive: true } && TakeCard(message, first, second);
        }
    }

    private void Refuse(MatchMessage message)
    {
        Log.Warning($"[WSNetworking]: The opponent's message {message} makes no sense.");
        Abort(DuelOutcome.RivalLeft);
    }
}
