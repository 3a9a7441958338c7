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
        ResetVariables();
    }

    /// <summary>Both captains are there; the letters follow after <see cref="ClashSeconds"/>.</summary>
    public event Action? ClashBegan;

    public BettingScheme Scheme { get; }

    /// <summary>The player may play cards.</summary>
    public bool cardsActive => Scheme.isCardsActive;

    /// <summary>The captain at the helm of the other tug.</summary>
    public abstract string OpponentAvatarId { get; }

    public override void Start()
    {
        base.Start();
        ExponeaWrapper.LogLevelStart(GameMode.Endless, scheme: Scheme, multiplayerMode: currentMultiplayerMode);
    }

    public sealed override void ResetVariables()
    {
        TugOfWar.Reset(Scheme.towSetup);
        base.ResetVariables();
    }

    /// <summary>Calls <see cref="BeginClash"/> as soon as the opponent is ready.</summary>
    public abstract override void ConfirmStart();

    public override void OnScenarioFinished(int? score, PlayerStatus? winner)
    {
        GameStatistics.AddTimePlayed((int)(GameTime.RealNow - startSeconds));
        Report(winner == PlayerStatus.Player ? DefinedStrings.winResult : DefinedStrings.loseResult);
        base.OnScenarioFinished(score, winner);
    }

    /// <summary>Lets the captains meet, and then deals the letters.</summary>
    protected void BeginClash()
    {
        ClashBegan?.Invoke();
        GameManager.Steps.After(Wait.RealSeconds(ClashSeconds), RealStart);
        if (cardsActive) GameManager.Steps.After(Wait.RealSeconds(ClashSeconds), Mana.RestartManaRegeneration);
    }

    protected override void OnWordLost() => ScoreMultiplayerPoint(LostPoint);
}
