using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Washes of colour that pass over the screen of a round when something happens.</summary>
public sealed class GradientsManager : FrameBehaviour
{
    private const float Strength = 0.6f, EachWaySeconds = 0.3f;

    /// <summary>
    /// The gradients over the player's side (the quay), the opponent's (the bar), and the sea between them.
    /// </summary>
    public Plate playerGradient = null!, opponentGradient = null!, wordFoundGradient = null!;

    /// <summary>Flashes the gradients to show who played a card, and of which kind.</summary>
    public void BlinkGradientsAfterUseCard(string cardId, bool player)
    {
        if (CardsManager.GetCard(cardId) is not { } card) return;
        var (light, dark) = ColorsManager.ColorsOf(card.type);
        Blink(player ? playerGradient : opponentGradient, light, dark);
    }

    public void BlinkGradientAfterScored() =>
        Blink(opponentGradient, ColorsManager.bottomBarBackground, ColorsManager.bottomBarBackground);

    public void BlinkAfterFoundWord() =>
        Blink(wordFoundGradient, ColorsManager.bottomBarBackground, ColorsManager.bottomBarBackground.WithAlpha(0));

    protected override void OnActivated()
    {
        UntilDeactivated.Add(GameManager.WordFound.Listen(HearWord));
        UntilDeactivated.Add(GameVariables.ScoreChanged.Listen(HearScore));
    }

    private static void Blink(Plate gradient, Color top, Color bottom)
    {
        gradient.StopTweens();
        (gradient.Top, gradient.Bottom, gradient.Color) = (top, bottom, Color.Clear);
        gradient.FadeTo(Strength, EachWaySeconds).Loop(2, backAndForth: true).InRealTime();
    }

    private void HearWord(PlayerStatus finder, string word)
    {
        if (finder == PlayerStatus.Player) BlinkAfterFoundWord();
    }

    private void HearScore(int score)
    {
        if (score > 0) BlinkGradientAfterScored();
    }
}
