using Trelvane.Networking;
using Wordtug.Cards;

namespace Wordtug.Play;

// Who found a word first, and the word that follows it. Both sides decide from the same numbers.
public sealed partial class WSNetworking
{
    private const float AnswerSeconds = 5;

    // A guardian angel's stamp: it comes before any other.
    private const float GuardedStamp = 0;

    /// <summary>Both sides have the next word. Once it is cleared, the opponent's update is due.</summary>
    public bool IsDataExchanged
    {
        get => match is { Board: not null, Due: null } && !IsSynchronizing;
        set => match.Due = value ? null : MatchMessage.Update;
    }

    /// <summary>Tells the opponent that the player has found the word. The point follows with the answer.</summary>
    public void WordFoundByPlayer(int wordID)
    {
        if (networkingGameState != NetworkingGameState.GameInProgress) return;
        var stamp = RealtimeDuel.IsGuarded ? GuardedStamp : Networking.timestamp;
        var multiplier = CardsManager.scoreMultiplier;   // sent along, for a card begins later on the other side
        match.PlayerFind = new Find(stamp, multiplier);
        Send(MatchMessage.WordFound, wordID, stamp, multiplier);
        networkingGameState = NetworkingGameState.WordFoundSynchronizing;
        AwaitOpponent(AnswerSeconds);
    }

    /// <summary>Sends the word that this side has hidden, with the fillers that fill the queue up again.</summary>
    public void SendUpdatedWordSearch(EndlessWordsearchUpdate update)
    {
        update.randomLettersQueue = RandomLettersQueue.RefillQueue();
        Send(MatchMessage.Update, MatchPayload.Write(update));
        match.Due = MatchMessage.UpdateReceived;
    }

    private void WordFoundByOpponent(int wordID, Find theirs)
    {
        if (wordID != 0 || !theirs.IsPossible) Refuse(MatchMessage.WordFound);
        else if (theirs.Stamp > GuardedStamp && Networking.timestamp - theirs.Stamp > AnswerSeconds)
            Abort(DuelOutcome.RivalLeft);   // nobody waits for the answer any more
        else if (IsSynchronizing) Contest(match.PlayerFind, theirs);
        else if (Duel is { IsSearching: true } duel) Concede(duel, theirs);
        else match.EarlyFind = theirs;
    }

    private void TakeEarlyFind()
    {
        if (match.EarlyFind is not { } theirs || Duel is not { } duel) return;
        match.EarlyFind = null;
        Concede(duel, theirs);
    }

    private void Concede(RealtimeDuel duel, Find theirs)
    {
        // Answered first: the point brings the update or the end, which must not overtake it.
        Send(RealtimeDuel.IsGuarded ? MatchMessage.WordBlocked : MatchMessage.WordGranted);
        AwaitNextWord();
        duel.Concede(theirs.Multiplier);
    }

    private void Contest(Find own, Find theirs)
    {
        var (point, multiplier) =
            own.Stamp < theirs.Stamp ? (PlayerStatus.Player, own.Multiplier)
            : own.Stamp > theirs.Stamp ? (PlayerStatus.Opponent, theirs.Multiplier)
            : (PlayerStatus.None, 1);
        var areTimes = own.Stamp > GuardedStamp && theirs.Stamp > GuardedStamp;
        Settle(point, multiplier, areTimes ? Math.Abs(own.Stamp - theirs.Stamp) : null);
    }

    private void Settle(PlayerStatus point, int multiplier, float? contestSeconds)
    {
        networkingGameState = NetworkingGameState.GameInProgress;
        AwaitNextWord();
        Duel?.Settle(point, multiplier, contestSeconds);
    }

    private void AwaitNextWord()
    {
        IsDataExchanged = false;
        AwaitOpponent(AnswerSeconds);
    }

    private void ReceiveUpdate(string text)
    {
        if (Duel is not { } duel) return;
        if (MatchPayload.ReadUpdate(text, duel.currentEndlessWordsearch) is not
            { randomLettersQueue: { } fillers } update)
        {
            Refuse(MatchMessage.Update);
            return;
        }
        duel.currentEndlessWordsearch.Update(update);
        duel.RefillQueues(duel.currentEndlessWordsearch, update.wordInfo);
        RandomLettersQueue.RefillQueue(fillers);
        Send(MatchMessage.UpdateReceived);
        DataIsExchanged();
    }

    private void DataIsExchanged()
    {
        IsDataExchanged = true;
        match.Patience?.Stop();
    }

    /// <summary>When a side found the word, in seconds of the match clock, and how many places it pulls.</summary>
    private readonly record struct Find(float Stamp, int Multiplier)
    {
        // A stamp that is no number passes, and makes a tie.
        public bool IsPossible =>
            Stamp is not (< 0 or float.PositiveInfinity) && Multiplier is >= 1 and <= TugOfWar.StartDefaultLength;
    }
}
