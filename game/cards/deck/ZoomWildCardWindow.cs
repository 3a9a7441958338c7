/*
 * Opens one card close up and lets the player upgrade it, preview it or close the window. The
 * window keeps no card of its own: Show hands the entry to cardPanel, and later button presses
 * read it back through cardTemp and CardID. A paid upgrade runs from UpgradeButton to ScrollStats,
 * where the panel scrolls to the new level and then calls back to set the upgrade button again.
 * Opening and closing raise signals held by the current stage.
 */
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>The card window: one card close up, with its upgrade and the way to its preview.</summary>
public sealed class ZoomWildCardWindow : ModalWindow, IBackRequestHandler, ISampled
{
    private const float CheerSeconds = 0.5f, CheerScale = 0.12f;

    public ZoomedCardPanel cardPanel = null!;
    public Button closeButton = null!, previewButton = null!;
    public SceneItem upgradeButton = null!, plusButton = null!, minusButton = null!;
    public Label priceLabel = null!;
    public Particles upgradeParticle = null!;

    /// <summary>The picture of the card, which leaps at an upgrade.</summary>
    public Placement portrait = null!;

    public static ISignal<Action> ShowedZoomWildCardWindow => Signals.Showed;

    public static ISignal<Action> HiddenZoomWildCardWindow => Signals.Hidden;

    /// <summary>The player has asked for the card's preview, which begins next.</summary>
    public event Action? previewButtonPressed;

    public CardTemp? cardTemp => cardPanel.displayedCardTemp;

    public override int RenderLayer => 5;

    /// <summary>
    /// Held by the stage and not by a window, so the static signals can be subscribed to without an
    /// instance at hand.
    /// </summary>
    private static State Signals => Stage.Current.Own<State>();

    private string CardID => cardTemp?.card.ID ?? "";

    public void Show(CardTemp entry)
    {
        cardPanel.DisplayValue(entry);
        SetUpgradeButton(PlayerCards.GetCard(CardID));
        // When the window is already open, only its values are refreshed; it is not opened a
        // second time.
        if (!IsVisible) Show();
    }

    /// <summary>Offers the next level of a card that has the copies for it.</summary>
    public void SetUpgradeButton(PlayerCard? owned)
    {
        var cardID = owned?.cardID ?? "";
        priceLabel.SetNumber(PlayerCards.GetUpgradeCost(cardID));
        if (CardUpgrade.IsOffered(cardID)) upgradeButton.SpringUp();
        else upgradeButton.IsActive = false;
    }

    public void UpgradeButton()
    {
        // A shortfall closes this window before the shop dialog comes up. If the player can pay
        // but TryBuy returns false, nothing changes and no effect plays.
        if (!CardUpgrade.CanPay(CardID))
        {
            CloseButton();
            ShopDialogs.TellShortfall(
                DefinedStrings.softCurrency, () => CoinsShopWindow.OpenFor(DefinedStrings.softCurrency));
        }
        else if (CardUpgrade.TryBuy(CardID))
        {
            upgradeParticle.Play();
            portrait.PunchScale(new Vector3(CheerScale), CheerSeconds, vibrato: 3).InRealTime();
            Core.Audio.Play("cardUpgrade");
            ScrollStats();
        }
    }

    public void CloseButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void PreviewButton()
    {
        if (cardTemp is not { card: var card }) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        // Raised before DetachEvents, so a listener which that call removes still hears this
        // press.
        previewButtonPressed?.Invoke();
        if (!CardsTutorial.IsFinished) CardsTutorial.DetachEvents();
        PreviewRounds.Start(card);
    }

    /// <summary>In test mode: gives the player the card, or its next level.</summary>
    public void LevelPlusButton()
    {
        // A card not yet owned is only unlocked. Otherwise both new values are read before either
        // is assigned, so CardsCollected gets the CardsToNextLevel of the old level.
        if (PlayerCards.GetCard(CardID) is not { } owned)
        {
            PlayerCards.UnlockCard(CardID);
            ShowAgain();
        }
        else if (!owned.IsCardMaximized)
        {
            (owned.CardsCollected, owned.Level) = (owned.CardsToNextLevel, owned.Level + 1);
            ScrollStats();
        }
    }

    /// <summary>In test mode: takes a level away, with its copies.</summary>
    public void LevelMinusButton()
    {
        // Levels count from 0, while the panel displays Level + 1, so the lowest level stays as it
        // is.
        if (PlayerCards.GetCard(CardID) is not { Level: > 0 } owned) return;
        owned.Level--;
        // Level is already lowered here: going from 3 to 2 asks for the copies with 1, and going
        // from 1 to 0 asks with -1.
        owned.CardsCollected = CardsManager.GetCardsNeededToLevelUp(owned.Level - 1);
        ShowAgain();
    }

    public void ProcessBackRequest()
    {
        // While either tutorial is unfinished, the request is ignored and the window stays open.
        if (Tutorial.IsFinished && CardsTutorial.IsFinished) CloseButton();
    }

    public void ShowSample()
    {
        var card = CardsManager.cardsConfig.cards[0];
        cardPanel.DisplayValue(new CardTemp(card, card.mediumSprite));
        SetUpgradeButton(null);
    }

    protected override void OnWillShow()
    {
        plusButton.IsActive = minusButton.IsActive = WSResourcesManager.config.isTestModeEnabled;
        Signals.Showed.Listeners?.Invoke();
        base.OnWillShow();
        cardPanel.ExpandCardEffect();
    }

    protected override void OnWillHide()
    {
        Signals.Hidden.Listeners?.Invoke();
        base.OnWillHide();
        cardPanel.CollapseCardEffect();
    }

    // The button is away meanwhile, so that a double click buys one level.
    private void ScrollStats()
    {
        upgradeButton.IsActive = false;
        // CardID is read when the scroll ends, so the button suits the card displayed then. A Show
        // during the scroll stops it and sets the button itself.
        cardPanel.ScrollStats(() => SetUpgradeButton(PlayerCards.GetCard(CardID)));
    }

    private void ShowAgain()
    {
        if (cardTemp is { } entry) Show(entry);
        Core.UI.GetWindow<WildCardChooseBoard>()?.RefreshCurrentPanel();
    }

    private sealed class State
    {
        public readonly Signal<Action> Showed = new(), Hidden = new();
    }
}
