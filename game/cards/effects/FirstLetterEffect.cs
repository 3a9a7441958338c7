using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Searches the board for the card's duration, and then marks one letter of a hidden word.</summary>
public sealed class FirstLetterEffect : CardEffect
{
    private IDisposable? letterLoop;

    private static FirstLetterIndicator Sight => GameWindow.Current.hintsIndicator.firstLetterIndicator;

    protected override void MakeEffectPreparing(float duration)
    {
        base.MakeEffectPreparing(duration);
        letterLoop = Loop("letterLoop");
        Keep(new Ending(Sight.ReverseEffect));   // also when it ends before it has settled
        Sight.StartSearching();
    }

    protected override void StopEffectPreparing()
    {
        base.StopEffectPreparing();
        letterLoop?.Dispose();
        Sight.StopSearching();
    }

    protected override void MakeEffectActive(float parameter) =>
        WhenWordIsOpen((_, _) => Sight.HighlightLetterEffect(hint: false));

    protected override void MakeEffectInactive() => Sight.ReverseEffect();
}
