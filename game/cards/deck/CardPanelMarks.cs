using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>What a panel of the list tells at a glance: whether its card is owned, on deck or fit to upgrade.</summary>
public sealed class CardPanelMarks : FrameBehaviour
{
    public Plate bkg = null!, lockedCard = null!, levelDisc = null!;

    /// <summary>The marks of a card that is ready to upgrade, and of one that is in the deck.</summary>
    public SceneItem upgrade = null!, onDeck = null!;

    /// <summary>The captions of the selected panel: one of them says what a tap leads to.</summary>
    public SceneItem infoButton = null!, upgradeButton = null!;

    /// <summary>Lies around the panel with its pegs and captions, and leaves out the neighbours.</summary>
    public Placement outline = null!;

    /// <summary>One of them tells whether the card acts for its time or after it.</summary>
    public Image durationCardCircle = null!, delayCardCircle = null!;

    public void Show(Card card, bool isSelected, Color levelColor)
    {
        var isOwned = PlayerCards.IsCardAvailable(card.ID);
        var (isReady, hasCaption) = (CardUpgrade.IsOffered(card.ID), isSelected && Tutorial.IsFinished);
        (bkg.Item.IsActive, lockedCard.Item.IsActive) = (isOwned, !isOwned);
        levelDisc.Top = levelDisc.Bottom = levelColor;
        (infoButton.IsActive, upgradeButton.IsActive) = (hasCaption && !isReady, hasCaption && isReady);
        // The tutorial speaks of the arrow on the selected card.
        upgrade.IsActive = isReady && !(hasCaption && CardsTutorial.IsFinished);
        onDeck.IsActive = isOwned && PlayerCards.IsCardRegisteredOnAnySlot(card.ID);
        delayCardCircle.Item.IsActive = card.isDurationDelay;
        durationCardCircle.Item.IsActive = !card.isDurationDelay;
        DyeCircle(isOwned && !onDeck.IsActive ? card.typeColorDark : null);
    }

    /// <param name="color">None greys it: the panel has no card to take.</param>
    public void DyeCircle(Color? color) =>
        durationCardCircle.Color = delayCardCircle.Color = color ?? ColorsManager.colorsConfig.mapPanelLockedLevelBkg;
}
