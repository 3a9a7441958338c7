using Wordtug.Cards;

namespace Wordtug.Play;

/// <summary>A duel against another player. <see cref="WSNetworking"/> starts it and says whose each word is.</summary>
public sealed class RealtimeDuel(EndlessArgs args) : BettingEndless(args)
{
    private int opponentMultiplier = 1;

    /// <summary>Whose a word of the player's is, and by how many seconds if both found it.</summary>
    public event Action<PlayerStatus, float?>? Settled;

    /// <summary>The opponent's words do not count now.</summary>
    public static bool IsGuarded => CardsManager.isGuardianAngelActive;

    public override string OpponentAvatarId => Protocol.OpponentAvatarId;

    protected override bool IsNextWordReady => base.IsNextWordReady && Protocol.IsDataExchanged;

    private static WSNetworking Protocol => WSNetworking.Instance;

    public override void Start()
    {
        RemoteCards.Opponent = Protocol;
        BoardUpdated += Protocol.SendUpdatedWordSearch;
        base.Start();
    }

    /// <summary>Both sides are ready.</summary>
    public void Begin() => BeginClash();

    /// <summary>Gives the word to the opponent, who alone has found it.</summary>
    public void Concede(int multiplier)
    {
        opponentMultiplier = multiplier;
        GameManager.Instance.WordFoundByOpponent(CurrentWord.word);
    }

    /// <summary>Counts a word that the player has found, now that the opponent's side of it is known.</summary>
    public void Settle(PlayerStatus point, int multiplier, float? contestSeconds)
    {
        if (point != PlayerStatus.None)
            BoardGrid.Instance.foundWordsIndicator.VerifyLastIndicator(
                point == PlayerStatus.Opponent ? ScoredStatus.Opponent : ScoredStatus.Player);
        Settled?.Invoke(point, contestSeconds);
        ScoreMultiplayerPoint(point, multiplier);
    }

    public override void ConfirmStart() => Protocol.PlayerIsReady();

    protected override bool HidesNextWord(PlayerStatus point) => point == PlayerStatus.None
        ? Protocol.IsMaster : point is PlayerStatus.Opponent or PlayerStatus.NoneOpponentTry;

    protected override void OnWordScored() => Protocol.WordFoundByPlayer(wordID: 0);

    protected override void OnWordLost() => ScoreMultiplayerPoint(LostPoint, opponentMultiplier);
}
