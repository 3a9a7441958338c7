using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>A card of the deck board's list. The selected one opens the card window, and can be dragged.</summary>
public sealed class CardPanel : CardSheet
{
    public Button cardPanelButton = null!;
    public Plate bkg = null!, lockedCard = null!, levelDisc = null!;
    public Label powerLevelValueLabel = null!;

    /// <summary>The parent of the draggable copy.</summary>
    public SceneItem slotTransform = null!;

    /// <summary>The marks of a card that is ready to upgrade, and of one that is in the deck.</summary>
    public SceneItem upgrade = null!, onDeck = null!;

    /// <summary>The captions of the selected panel: one of them says what a tap leads to.</summary>
    public SceneItem infoButton = null!, upgradeButton = null!;

    /// <summary>The panel has opened the card window.</summary>
    public event Action? cardButtonPressed;

    public bool isSelected
    {
        get;
        set
        {
            field = value;
            RefreshElement();
        }
    }

    /// <summary>Only the selected panel has a copy, and only of an owned card that is not in the deck.</summary>
    public DragSelectedCard? dragSelectedCard =>
        slotTransform.Children.FirstOrDefault(child => !child.IsDestroyed)?.Get<DragSelectedCard>();

    /// <summary>Where a copy flies to that returns.</summary>
    public Vector3 PicturePosition => cardPanelImage.Placement.Position;

    public void CardButton()
    {
        if (displayedCardTemp is not { } entry || Item.GetAbove<WildCardChooseBoard>() is not { } board) return;
        if (!isSelected) board.selectorFrame.CenterAt(this, animated: true);
        else if (Tutorial.IsFinished)
        {
            Core.UI.GetOrLoadWindow<ZoomWildCardWindow>()?.Show(entry);
            Core.Audio.PredefinedSounds.ButtonClick.Play();
            cardButtonPressed?.Invoke();
        }
    }

    public void ActivateOrb() => dragSelectedCard?.Activate();

    public void DeactivateOrb() => dragSelectedCard?.Deactivate();

    /// <summary>A caption does what the panel does, and nothing while that is switched off.</summary>
    public void PressCaption() => cardPanelButton.Press();

    protected override void SetCardPanel(CardTemp entry)
    {
        base.SetCardPanel(entry);
        var (id, owned) = (entry.card.ID, PlayerCards.GetCard(entry.card.ID));
        var (isReady, hasCaption) = (CardUpgrade.IsOffered(id), isSelected && Tutorial.IsFinished);
        (bkg.Item.IsActive, lockedCard.Item.IsActive) = (owned is not null, owned is null);
        powerLevelValueLabel.SetNumber(PlayerCards.GetCardVisibleLevel(id));
        levelDisc.Top = levelDisc.Bottom = progressBarImage.Fill;
        (infoButton.IsActive, upgradeButton.IsActive) = (hasCaption && !isReady, hasCaption && isReady);
        // The tutorial speaks of the arrow on the selected card.
        upgrade.IsActive = isReady && !(hasCaption && CardsTutorial.IsFinished);
        onDeck.IsActive = owned is not null && PlayerCards.IsCardRegisteredOnAnySlot(id);
        Offer(isSelected && !onDeck.IsActive ? owned : null);
    }

    private void Offer(PlayerCard? card)
    {
        if (dragSelectedCard is { } copy && copy.playerCard == card)
        {
            copy.Refresh();
            return;
        }
        dragSelectedCard?.Item.Destroy();
        if (card is not null) DragSelectedCard.Create(card, slotTransform);
    }
}
