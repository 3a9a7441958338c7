/*
 * Fills the shared widgets of a card view from one list entry. DisplayValue keeps the entry and
 * hides the item if there is none; otherwise it calls SetCardPanel, which looks up the player's
 * copy and draws the card as owned or as locked. Only an owned card goes on to ShowCopies.
 * RefreshElement runs the same path again with the kept entry.
 */
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>What every large view of a card shows: its picture, price, rarity and name, and its copies.</summary>
public abstract class CardSheet : IScrollableElement
{
    // A card that is not owned keeps a trace of its type's colour.
    private const float LockedTint = 0.16f, LockedAlpha = 0.5f;

    public Plate cardBkg = null!, cardGroupPlate = null!;
    public Image cardPanelImage = null!;
    public Label name = null!, manaCostLabel = null!, cardGroupLabel = null!, levelProgressValueLabel = null!;
    public ProgressBar progressBarImage = null!;
    public SceneItem progress = null!, padlock = null!;
    public Material greyScale = null!;

    public CardTemp? displayedCardTemp { get; private set; }

    protected static ColorsConfig Colors => ColorsManager.colorsConfig;

    public override void DisplayValue(object? entry)
    {
        // An entry of another type becomes null here, so it hides the view just as null does
        // instead of throwing.
        displayedCardTemp = entry as CardTemp;
        Item.IsActive = displayedCardTemp is not null;
        if (displayedCardTemp is not null) SetCardPanel(displayedCardTemp);
    }

    public void RefreshElement() => DisplayValue(displayedCardTemp);

    protected virtual void SetCardPanel(CardTemp entry)
    {
        // Ownership is looked up at each draw and not kept, so a refresh is enough to show a card
        // that has been unlocked or levelled up meanwhile.
        var (card, owned) = (entry.card, PlayerCards.GetCard(entry.card.ID));
        (cardBkg.Top, cardBkg.Bottom) = owned is null
            ? (Color.Mix(Colors.lockedCardPanel, card.typeColorLight, LockedTint),
                Color.Mix(Colors.lockedFrameBkg, card.typeColorDark, LockedTint))
            : (card.typeColorLight, card.typeColorDark);
        cardPanelImage.Picture = owned is null ? card.mediumSpriteUnavalible : card.cardPanelImage;
        (cardPanelImage.Material, cardPanelImage.Alpha) = owned is null ? (greyScale, LockedAlpha) : (null, 1);
        // A card that is not owned has no level and shows its price at level 0.
        manaCostLabel.SetNumber(card.GetManaCost(owned?.Level ?? 0));
        name.SetText($"{card.ID}Name");
        cardGroupLabel.SetText($"{card.group.ToString().ToLowerInvariant()}Label");
        cardGroupPlate.Top = cardGroupPlate.Bottom = owned is null ? Colors.mapPanelLockedLevelBkg : card.groupColor;
        (progress.IsActive, padlock.IsActive) = (owned is not null, owned is null);
        if (owned is not null) ShowCopies(card, owned);
    }

    private void ShowCopies(Card card, PlayerCard owned)
    {
        // IsOffered is false for a maximized card, so a full bar at the last level has the group's
        // colour, not green.
        progressBarImage.Fill = CardUpgrade.IsOffered(card.ID) ? Colors.upgradeGreen : card.groupColor;
        progressBarImage.Value = owned.IsCardMaximized ? 1 : owned.CurrentLevelProgress;
        progressBarImage.FromRight = Stage.Current.Layout.IsMirrored;
        if (owned.IsCardMaximized) levelProgressValueLabel.SetText("MaxLabel");
        else levelProgressValueLabel.SetTextDirectly(PlayerCards.GetProgress(card.ID));
    }
}
