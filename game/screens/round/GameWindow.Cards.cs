using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

// What the window shows of cards. Each card brings its own look, and lays it into a layer.
public sealed partial class GameWindow
{
    public CardsTray cardsTray = null!;

    /// <summary>Stands on the quay unless the tray needs its room.</summary>
    public SceneItem bollard = null!;

    /// <summary>The player's row gets no cards: what acts on that side is seen on the board.</summary>
    public CurrentEffectsIndicator playerCurrentEffectsIndicator = null!, opponentCurrentEffectsIndicator = null!;

    /// <summary>The layers for the overlays of cards: on the board, and above everything.</summary>
    public SceneItem boardEffects = null!, screenEffects = null!;

    public ShieldEffectIndicator shieldEffectIndicator = null!;

    private readonly Dictionary<string, IDisposable> opponentLooks = [];
    private readonly Endings untilThawed = new();
    private EffectOverlay? storm;

    public IceIndicator iceIndicator => EffectOverlay.Kept<IceIndicator>("Ice", boardEffects);

    public WandIndicator wandIndicator => EffectOverlay.Kept<WandIndicator>("Wand", boardEffects);

    public EraserIndicator eraserIndicator => EffectOverlay.Kept<EraserIndicator>("Eraser", boardEffects);

    /// <summary>Shows frost on the board for so many seconds, or thaws it. It holds no input.</summary>
    public void EnableIce(bool enabled, float duration)
    {
        untilThawed.EndAll();
        if (!enabled) return;
        iceIndicator.Play();
        untilThawed.Add(iceIndicator.Stop);
        untilThawed.Add(GameManager.Steps.After(Wait.Seconds(duration), untilThawed.EndAll).Stop);
    }

    /// <summary>Tints the side that a card acts on in the colour of the card's kind, for a moment.</summary>
    public void BlinkHudAfterUseCard(string cardId, bool useOnOpponent) =>
        gradientsManager.BlinkGradientsAfterUseCard(cardId, player: !useOnOpponent);

    /// <summary>Halts the mana and puts the tray's cards to rest; false lets only the mana go on.</summary>
    public void BlockInput(bool enabled)
    {
        Mana.manaRegenerationFactor = enabled ? 0 : 1;
        if (!enabled) return;
        foreach (var card in cardsTray.cards) card.MakeActive(false);
    }

    private void ListenToCards()
    {
        UntilDestroyed.Add(GameManager.GameFinished.Listen(_ => BlockInput(true)));
        UntilDestroyed.Add(CardsManager.CardPlayed.Listen((card, holder) =>
            BlinkHudAfterUseCard(card.ID, useOnOpponent: holder != PlayerStatus.Player)));
        UntilDestroyed.Add(CardsManager.AttackArrived.Listen(AttackFlight.Play));
        UntilDestroyed.Add(CardsManager.EffectRemoved.Listen(playerCurrentEffectsIndicator.RemoveEffect));
        UntilDestroyed.Add(CardsManager.OpponentEffectPlaced.Listen(ShowOnOpponent));
        UntilDestroyed.Add(CardsManager.OpponentEffectRemoved.Listen(HideOnOpponent));
        UntilDestroyed.Add(CardsManager.OffensiveEffectSet.Listen(ShowStorm));
    }

    private void ArrangeCards(IScenario? round)
    {
        untilThawed.EndAll();
        playerCurrentEffectsIndicator.RemoveAllEffects();
        opponentCurrentEffectsIndicator.RemoveAllEffects();
        // Overlays of the last round may still be fading.
        foreach (var overlay in Item.GetAll<EffectOverlay>(alsoInactive: true).ToArray())
            overlay.Item.Destroy();
        var hasTray = round is BettingEndless { cardsActive: true };
        cardsTray.SetActive(hasTray);
        bollard.IsActive = !hasTray;
        coil.IsActive &= !hasTray;
    }

    private void ShowOnOpponent(Card card, int level)
    {
        opponentCurrentEffectsIndicator.SetPlaceForEffect(card.ID, level);
        if (towIndicator is not { } bar) return;
        if (card.GetBotEffect() is IOpponentLook look)
            opponentLooks[card.ID] = look.ShowOn(bar, card.effectDuration[level]);
    }

    private void HideOnOpponent(string cardID)
    {
        opponentCurrentEffectsIndicator.RemoveEffect(cardID);
        if (opponentLooks.Remove(cardID, out var look)) look.Dispose();
    }

    // A storm hangs over the opponent while any attack runs there.
    private void ShowStorm(bool enabled)
    {
        if (enabled && towIndicator is { } bar)
        {
            storm ??= EffectOverlay.On<EffectOverlay>("Storm", bar.opponentTug.boat.Item);
            return;
        }
        storm?.Dispose();
        storm = null;
    }
}
