using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Washes of colour that pass over the screen of a round when something happens.</summary>
public sealed class GradientsManager : FrameBehaviour
{
    // The dark tone of a world would look like a shadow at the strength of a card.
    private const float CardStrength = 0.45f, WorldStrength = 0.25f, EachWaySeconds = 0.3f;

    /// <summary>The player's side: the quay, the water before it, and a light over the quay.</summary>
    public Plate playerGradientBkg = null!, playerGradientSecondBkg = null!, playerGradient = null!;

    /// <summary>The same for the opponent's side, which is the bar.</summary>
    public Plate opponentGradientBkg = null!, opponentGardientSecondBkg = null!, opponentGradient = null!;

    /// <summary>Over the bar, and over the sea below it.</summary>
    public Plate scoreGradient = null!, wordFoundGradient = null!;

    /// <summary>Flashes the gradients to show who played a card, and of which kind.</summary>
    public void BlinkGradientsAfterUseCard(string cardId, bool player)
    {
        if (CardsManager.GetCard(cardId) is not { } card) return;
        var (light, dark) = ColorsManager.ColorsOf(card.type);
        Blink(player ? playerGradientBkg : opponentGradientBkg, dark, CardStrength);
        Blink(player ? playerGradientSecondBkg : opponentGardientSecondBkg, dark, CardStrength);
        Blink(player ? playerGradient : opponentGradient, light, CardStrength);
    }

    public void BlinkGradientAfterScored() => Blink(scoreGradient, ColorsManager.insideTimer, WorldStrength);

    public void BlinkAfterFoundWord() => Blink(wordFoundGradient, ColorsManager.insideTimer, WorldStrength);

    // Does nothing: the modifier has no gradient.
    public void BlinkGradientBumpModifier() { }

    protected override void OnActivated()
    {
        UntilDeactivated.Add(GameManager.WordFound.Listen(HearWord));
        UntilDeactivated.Add(GameVariables.ScoreChanged.Listen(HearScore));
    }

    private static void Blink(Plate gradient, Color color, float strength)
    {
        gradient.StopTweens();
        // The blueprint says towards which edge it fades.
        (gradient.Top, gradient.Bottom) = (color.WithAlpha(gradient.Top.a), color.WithAlpha(gradient.Bottom.a));
        gradient.Color = Color.Clear;
        gradient.FadeTo(strength, EachWaySeconds).Loop(2, backAndForth: true).InRealTime();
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
