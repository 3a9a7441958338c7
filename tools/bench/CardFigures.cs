using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Bench;

/// <summary>What a frame costs while a card acts on the board of the current round.</summary>
internal static class CardFigures
{
    private const int ActingFrames = 200, FadingFrames = 130;

    /// <summary>Milliseconds of the slowest frame of any card at its lowest and highest level.</summary>
    public static double DearestFrame(HeadlessHost host)
    {
        using var clock = Timer.Hold();
        return CardsManager.FilterCards().Max(card => Math.Max(
            SlowestFrame(host, card, 0), SlowestFrame(host, card, CardsManager.cardsConfig.maximumLevel)));
    }

    // The frames in which the card is played and taken away count too.
    private static double SlowestFrame(HeadlessHost host, Card card, int level)
    {
        var frame = 0;
        return Gauge.SlowestStep(() =>
        {
            if (frame == 0) CardsManager.ApplyCard(card.ID, level);
            if (frame == ActingFrames) CardsManager.RemoveAllEffectsFromList();
            frame = (frame + 1) % (ActingFrames + FadingFrames);
            host.Step();
        }, ActingFrames + FadingFrames, rounds: 3);
    }
}
