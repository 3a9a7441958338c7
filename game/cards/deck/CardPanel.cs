using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>
/// A large view of a card: its picture, price, rarity and name, and its copies. In the deck board's list the selected
/// one opens the card window, and can be dragged.
/// </summary>
public class CardPanel : IScrollableElement
{
    // A card that is not owned keeps a trace of its type's colour.
    private const float LockedTint = 0.16f, LockedAlpha = 0.5f;

    // Who leafs by quick presses means the list, whichever card slides in; to open one takes a look at it.
    private const float SecondsToSee = 1;

    public Plate cardBkg = null!, cardGroupPlate = null!;
    public Image cardPanelImage = null!;
    public Label name = null!, manaCostLabel = null!, cardGroupLabel = null!;
    public Label powerLevelValueLabel = null!, levelProgressValueLabel = null!;
    public ProgressBar progressBarImage = null!;
    public SceneItem progress = null!, padlock = null!;
    public Material greyScale = null!;

    // Only a panel of the list has these three.
    public Button? cardPanelButton;
    public CardPanelMarks? marks;

    /// <summary>The parent of the draggable copy.</summary>
    public SceneItem? slotTransform;

    /// <summary>The panel has opened the card window.</summary>
    public event Action? cardButtonPressed;

    public CardTemp? displayedCardTemp { get; private set; }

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
        slotTransform?.Children.FirstOrDefault(child => !child.IsDestroyed)?.Get<DragSelectedCard>();

    /// <summary>Where a copy flies to that returns.</summary>
    public Vector3 PicturePosition => cardPanelImage.Placement.Position;

    private static ColorsConfig Colors => ColorsManager.colorsConfig;

    public override void DisplayValue(object? entry)
    {
        displayedCardTemp = entry as CardTemp;
        Item.IsActive = displayedCardTemp is not null;
        if (displayedCardTemp is not null) SetCardPanel(displayedCardTemp);
    }

    public void RefreshElement() => DisplayValue(displayedCardTemp);

    public virtual void SetCardPanel(CardTemp entry)
    {
        var (card, owned) = (entry.card, PlayerCards.GetCard(entry.card.ID));
        cardPanelButton?.secondsToSee = isSelected ? SecondsToSee : 0;
        (cardBkg.Top, cardBkg.Bottom) = owned is null
            ? (Color.Mix(Colors.lockedCardPanel, card.typeColorLight, LockedTint),
                Color.Mix(Colors.lockedFrameBkg, card.typeColorDark, LockedTint))
            : (card.typeColorLight, card.typeColorDark);
        cardPanelImage.Picture = owned is null ? card.mediumSpriteUnavalible : card.cardPanelImage;
        (cardPanelImage.Material, cardPanelImage.Alpha) = owned is null ? (greyScale, LockedAlpha) : (null, 1);
        manaCostLabel.SetNumber(card.GetManaCost(owned?.Level ?? 0));
        name.SetText($"{card.ID}Name");
        cardGroupLabel.SetText($"{card.group.ToString().ToLowerInvariant()}Label");
        cardGroupPlate.Top = cardGroupPlate.Bottom = owned is null ? Colors.mapPanelLockedLevelBkg : card.groupColor;
        (progress.IsActive, padlock.IsActive) = (owned is not null, owned is null);
        if (owned is not null) ShowCopies(card, owned);
        WriteLevel(owned);
        marks?.Show(card, isSelected, progressBarImage.Fill);
        Offer(isSelected && !PlayerCards.IsCardRegisteredOnAnySlot(card.ID) ? owned : null);
    }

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

    /// <summary>Greys the circle, because the card has left its panel.</summary>
    public void DeactivateCircle() => marks?.DyeCircle(null);

    /// <summary>A caption does what the panel does, and nothing while that is switched off.</summary>
    public void PressCaption() => cardPanelButton?.Press();

    protected virtual void WriteLevel(PlayerCard? owned) => powerLevelValueLabel.SetNumber(owned?.Level + 1 ?? 0);

    private void ShowCopies(Card card, PlayerCard owned)
    {
        progressBarImage.Fill = CardUpgrade.IsOffered(card.ID) ? Colors.upgradeGreen : card.groupColor;
        progressBarImage.Value = owned.IsCardMaximized ? 1 : owned.CurrentLevelProgress;
        if (owned.IsCardMaximized) levelProgressValueLabel.SetText("MaxLabel");
        else levelProgressValueLabel.SetTextDirectly(PlayerCards.GetProgress(card.ID));
    }

    private void Offer(PlayerCard? card)
    {
        if (dragSelectedCard is { } copy && copy.playerCard == card)
        {
            copy.Refresh();
            return;
        }
        dragSelectedCard?.Item.Destroy();
        if (card is not null && slotTransform is not null) DragSelectedCard.Create(card, slotTransform);
    }
}
