/*
 * Drives the bot by the round's own events: each search that opens starts it, each decided word
 * stops it, and its find is reported through WordFoundByOpponent.
 */
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A duel against the <see cref="Bot"/>, which starts to search whenever the player can.</summary>
public sealed class ComputerDuel(EndlessArgs args) : BettingEndless(args)
{
    public override string OpponentAvatarId { get; } = args.opponentAvatarId ?? AvatarsManager.DrawRivalId();

    public override void Start()
    {
        Bot.Initialize(Scheme.ID);
        Bot.Start(cardsActive: false);
        // The lambda runs anew for each word, so the edge status is the one at the moment that
        // search opens.
        SearchBegan += word => Bot.StartWordSearching(
            WordFoundByOpponent, isOnEdge: TugOfWar.CurrentEdgeStatus == TugOfWar.EdgeStatus.BotOnEdge, word);
        WordDecided += Bot.StopWordSearching;
        base.Start();
    }

    /// <summary>
    /// Nobody has to be waited for, so the clash begins while Start is still running.
    /// </summary>
    public override void ConfirmStart() => BeginClash();

    /// <summary>
    /// A word blocked by the bot's guardian angel still goes through ScoreMultiplayerPoint, which
    /// moves on to the next word or ends the round.
    /// </summary>
    protected override void OnWordScored() =>
        ScoreMultiplayerPoint(Bot.isGuardianAngelActive ? PlayerStatus.NonePlayerTry : PlayerStatus.Player);

    protected override void Decide(bool hasPlayerWon)
    {
        if (hasPlayerWon) BotTweaker.BotLosses();
        else BotTweaker.BotWin();
        base.Decide(hasPlayerWon);
    }
}
