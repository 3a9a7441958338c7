using Wordtug.Cards;

namespace Wordtug.Play;

/// <summary>Names the card that a preview shows.</summary>
public sealed record CardEffectPeviewEndlessArgs(Card card)
    : EndlessArgs(Endless.Mode.BossFight, multiplayerMode: MultiplayerMode.Preview);

/// <summary>
/// The round in which a script shows one card: a fight over a duel's rope, without clock, tray, searching opponent or
/// winner. It belongs to no level, and is reported to nobody.
/// </summary>
public sealed class CardEffectPreviewEndless : BossFightEndless
{
    public CardEffectPreviewEndless(CardEffectPeviewEndlessArgs cardArgs) : base(cardArgs)
    {
        Card = cardArgs.card;
        TugOfWar.Reset(new TOWSetup());   // before any window draws the rope
    }

    /// <summary>The first board stands; told once.</summary>
    public event Action? BoardSupplied;

    public Card Card { get; }

    public bool isPreviewActive { get; private set; }

    protected override bool IsReported => false;

    public void StartPreview(Action previewFinished)
    {
        isPreviewActive = true;
        GameManager.UntilRoundEnds.Add(() => isPreviewActive = false);
        Bot.Start(cardsActive: false);   // so that a reflected attack has a side to land on
        Start(_ => previewFinished());
    }

    public override void ResumeGameplay()
    {
        base.ResumeGameplay();
        BoardSupplied?.Invoke();
        BoardSupplied = null;
    }

    /// <summary>Ends the round, and tells whoever started it.</summary>
    public void FinishPreview()
    {
        if (!isPreviewActive) return;
        GameManager.Instance.StopGame(RageQuit.None);
        Finish();
    }

    protected override void OnWordScored() => ScoreMultiplayerPoint(PlayerStatus.Player);

    protected override void OnWordLost() => ScoreMultiplayerPoint(LostPoint);

    protected override void Decide(bool hasPlayerWon) => RemoveLine();
}
