using System.Collections;
using Trelvane;
using Trelvane.Networking;

namespace Wordtug.Play;

// The ends of a match: by the score, by the player's quit, and the one way for all that goes wrong.
public sealed partial class WSNetworking
{
    // The last word is seen before the menu comes.
    private const float DepartureSeconds = 0.5f;

    /// <summary>The other player has left the room.</summary>
    public event Action? OnOpponentDisconected;

    /// <summary>A match has broken off, and why. Its round is stopped by now, if it had one.</summary>
    public event Action<DuelOutcome>? Aborted;

    private bool IsUndecided => networkingGameState is NetworkingGameState.Connecting
        or NetworkingGameState.GameInProgress or NetworkingGameState.WordFoundSynchronizing;

    public void ReportScoreAfterGameFinish(int myID, int points) =>
        Log.Info($"[WSNetworking]: >>> >>> : ReportScoreAfterGameFinish  {myID} - {points}");

    /// <summary>Does nothing: each side reads the winner from its own rope.</summary>
    public void SetWinner() { }

    public void OpponentDisconected() => OnOpponentDisconected?.Invoke();

    /// <summary>Leaves the room at once, or after both sides have told each other the end.</summary>
    public void GameFinished(bool isRageQuit)
    {
        if (isRageQuit || !GameInProgress)
        {
            Disconnect();
            return;
        }
        GameInProgress = false;
        networkingGameState = NetworkingGameState.MatchFinished;
        Send(MatchMessage.Finished);
        AwaitOpponent(AnswerSeconds);
    }

    private void RoundFinished(RageQuit reason)
    {
        if (GameManager.Instance.currentScenario is RealtimeDuel && IsUndecided)
            GameFinished(isRageQuit: reason != RageQuit.None);
    }

    private void OpponentFinished()
    {
        if (GameInProgress) GameInProgress = false;
        else Abort(DuelOutcome.RivalLeft);
    }

    /// <summary>Gives the opponent so many real seconds for what is due, in place of any earlier limit.</summary>
    private void AwaitOpponent(float seconds)
    {
        match.Patience?.Stop();
        match.Patience = StartRoutine(RunOut());

        IEnumerator RunOut()
        {
            yield return Wait.RealSeconds(seconds);
            Abort(Network.IsReachable ? DuelOutcome.RivalLeft : DuelOutcome.ConnectionLost);
        }
    }

    private void PlayerDisconected(IPlayer player)
    {
        Log.Info($"[WSNetworking]: Oponent Disconected: {player.actorID}");
        if (IsOpen) Abort(DuelOutcome.RivalLeft, DepartureSeconds);
        else Log.Warning("[WSNetworking]: Something went wrong. Oponent disconected when we are disconected.");
        OpponentDisconected();
    }

    private void Disconnected(string reasons)
    {
        Log.Info($"[WSNetworking]: We have been disconected: {reasons}");
        if (IsOpen) Abort(DuelOutcome.ConnectionLost);
    }

    // After the verdict there is only a connection to close: whatever round runs by then is not ours.
    private void Abort(DuelOutcome outcome, float delaySeconds = 0)
    {
        var wasUndecided = IsUndecided;
        // Whoever was cut off has been given up by the opponent, who won.
        if (Networking.hasStalled) outcome = DuelOutcome.ConnectionLost;
        Disconnect();
        if (wasUndecided) StartRoutine(StopRound(match.HasStarted ? outcome : DuelOutcome.CalledOff, delaySeconds));
    }

    private IEnumerator StopRound(DuelOutcome outcome, float delaySeconds)
    {
        var manager = GameManager.Instance;
        if (match.HasStarted && delaySeconds > 0) yield return Wait.RealSeconds(delaySeconds);
        // A round that is asked for cannot be stopped before its state is entered.
        while (manager is { IsBetweenRounds: false, currentStatus: GameStatus.Finished }) yield return null;
        if (Duel is not null)
            manager.StopGame(outcome == DuelOutcome.ConnectionLost ? RageQuit.Player : RageQuit.Opponent);
        RandomLettersQueue.Clear();
        Aborted?.Invoke(outcome);
    }

    private void Disconnect(bool isSilent = false)
    {
        if (IsOpen) Log.Info("[WSNetworking]: Disconecting.");
        networkingGameState = NetworkingGameState.Disconnected;
        GameInProgress = false;
        match.Patience?.Stop();
        match.UntilClosed.EndAll();
        if (Networking.hasConnection) Networking.Disconect("manual disconnect", isSilent);
    }
}
