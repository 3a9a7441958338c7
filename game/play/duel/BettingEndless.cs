using ExponeaEvents;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// The rules of a duel, whoever the opponent is: both sides look for the same word, and each word is a point of the
/// <see cref="TugOfWar"/>. A subclass brings the opponent, and says when a word of the player counts.
/// </summary>
public abstract class BettingEndless : Endless
{
    /// <summary>From the meeting of the captains until the letters are dealt.</summary>
    public const float ClashSeconds = 1.7f;

    private readonly double startSeconds = GameTime.RealNow;

    protected BettingEndless(EndlessArgs args) : base(args)
    {
        Scheme = args.scheme as BettingScheme ?? throw new ArgumentException("A duel needs a betting scheme.");
        GameResults.wordsFoundEnemy = 0;
        (GameResults.playerCardsUseCount, GameResults.opponentCardsUseCount) = ([0, 0, 0], [0, 0, 0]);
        // Before any window draws the rope.
        TugOfWar.Reset(Scheme.towSetup);
    }

    /// <summary>Both captains are there; the letters follow after <see cref="ClashSeconds"/>.</summary>
    public event Action? ClashBegan;

    public BettingScheme Scheme { get; }

    /// <summary>The player may play cards.</summary>
    public bool cardsActive => Scheme.isCardsActive;

    /// <summary>The captain at the helm of the other tug.</summary>
    public abstract string OpponentAvatarId { get; }

    /// <summary>Whether analytics hears of the round.</summary>
    protected virtual bool IsReported => true;

    /// <summary>What a word of the opponent's is worth now.</summary>
    protected static PlayerStatus LostPoint =>
        CardsManager.isGuardianAngelActive ? PlayerStatus.NoneOpponentTry : PlayerStatus.Opponent;

    public override void Start()
    {
        base.Start();
        if (IsReported)
            ExponeaWrapper.LogLevelStart(GameMode.Endless, scheme: Scheme, multiplayerMode: currentMultiplayerMode);
    }

    public override void Terminate() => Report(DefinedStrings.quitResult);

    /// <summary>Counts the word that was just decided, and goes on to the next one or ends the duel.</summary>
    /// <param name="multiplier">How many places it pulls, unless the cards on this side are to say that.</param>
    public void ScoreMultiplayerPoint(PlayerStatus status, int? multiplier = null)
    {
        var winner = TugOfWar.ScorePointAndCheckWinner(status, multiplier ?? CardsManager.scoreMultiplier);
        EnableLastChanceMode(winner is null && TugOfWar.CurrentScore - 1 == -TugOfWar.CurrentLength);
        if (winner is null) RemoveLine(isIndependent: HidesNextWord(status));
        else Decide(hasPlayerWon: winner == PlayerStatus.Player);
    }

    /// <summary>Lets the captains meet, and then deals the letters.</summary>
    protected void BeginClash()
    {
        ClashBegan?.Invoke();
        GameManager.Steps.After(Wait.RealSeconds(ClashSeconds), RealStart);
        if (cardsActive) GameManager.Steps.After(Wait.RealSeconds(ClashSeconds), Mana.RestartManaRegeneration);
    }

    /// <summary>Calls <see cref="BeginClash"/> as soon as the opponent is ready.</summary>
    protected abstract override void ConfirmStart();

    /// <summary>Whether this side hides the word that follows such a point; otherwise the opponent sends it.</summary>
    protected abstract bool HidesNextWord(PlayerStatus point);

    protected override void ResumeGameplay()
    {
        if (CardsManager.shouldResetScoreMultipier) CardsManager.ResetScoreMultiplier();
        base.ResumeGameplay();
    }

    protected override void OnWordLost() => ScoreMultiplayerPoint(LostPoint);

    /// <summary>Ends the duel with a winner.</summary>
    protected virtual void Decide(bool hasPlayerWon)
    {
        GameStatistics.AddTimePlayed((int)(GameTime.RealNow - startSeconds));
        Report(hasPlayerWon ? DefinedStrings.winResult : DefinedStrings.loseResult);
        PlayEndGameEffects();
    }

    private void Report(string result)
    {
        GameResults.result = result;
        if (IsReported) ExponeaWrapper.LogLevelEnd(GameResults);
    }
}
