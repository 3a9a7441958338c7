using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>The buttons below the deck board: one for each type of card, the filter, and the arrows.</summary>
public sealed class InventoryHud : HudWindow, ISampled
{
    /// <summary>Each lights up its button while a card of that type is selected.</summary>
    public SceneItem attackBkg = null!, defenceBkg = null!, helpBkg = null!;

    /// <summary>The arrows; each is there while a card hangs on its side.</summary>
    public SceneItem left = null!, right = null!;

    public Label allCardsLabel = null!, myCardsLabel = null!;

    /// <summary>Lies behind the caption of the active filter.</summary>
    public Placement knob = null!;

    public Color activeColor, inactiveColor;

    public enum ActiveFilter { All = 0, Mine = 1 }

    public ActiveFilter activeFilter => WildCardChooseBoard.allCards ? ActiveFilter.All : ActiveFilter.Mine;

    // How many cards of a type there are, and how many of them the player owns.
    public int offensiveCards => Count(CardType.Attack, isOwnedOnly: false);

    public int defensiveCards => Count(CardType.Defence, isOwnedOnly: false);

    public int playerOffensiveCards => Count(CardType.Attack, isOwnedOnly: true);

    public int playerDefensiveCards => Count(CardType.Defence, isOwnedOnly: true);

    private static WildCardChooseBoard? Board => Core.UI.GetWindow<WildCardChooseBoard>();

    /// <summary>Switches the list between all cards and the owned ones.</summary>
    public void ShowCards()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        WildCardChooseBoard.allCards = !WildCardChooseBoard.allCards;
    }

    public void ScrollToOffensive() => Board?.ScrollToEntry(0);

    public void ScrollToDefensive() =>
        Board?.ScrollToEntry(activeFilter == ActiveFilter.All ? offensiveCards : playerOffensiveCards);

    public void ScrollToHint() => Board?.ScrollToEntry(activeFilter == ActiveFilter.All
        ? offensiveCards + defensiveCards
        : playerOffensiveCards + playerDefensiveCards);

    public void LeftButton() => Board?.ScrollLeft();

    public void RightButton() => Board?.ScrollRight();

    public void GoToStore() => MenuTabs.OpenShop();

    public void EnableButtons(bool enable)
    {
        foreach (var button in Item.GetAll<Button>(alsoInactive: true)) button.Interactable = enable;
    }

    /// <summary>
    /// Shows the filter with its counts, the type of the selected card, and whether others hang before and after it.
    /// </summary>
    public void Refresh(CardType? selectedType, bool hasBefore, bool hasAfter)
    {
        var isMirrored = Stage.Current.Layout.IsMirrored;
        (left.IsActive, right.IsActive) = isMirrored ? (hasAfter, hasBefore) : (hasBefore, hasAfter);
        allCardsLabel.SetText("allCardsLabel", Count(null, isOwnedOnly: false));
        myCardsLabel.SetText("myCardsLabel", Count(null, isOwnedOnly: true));
        var isAll = activeFilter == ActiveFilter.All;
        (allCardsLabel.Color, myCardsLabel.Color) = isAll ? (activeColor, inactiveColor) : (inactiveColor, activeColor);
        var place = knob.AnchoredPosition;
        place.X = Math.Abs(place.X) * (isAll != isMirrored ? -1 : 1);
        knob.AnchoredPosition = place;
        ColorButtonCardType(selectedType);
    }

    public void ColorButtonCardType(CardType? type) => (attackBkg.IsActive, defenceBkg.IsActive, helpBkg.IsActive) =
        (type == CardType.Attack, type == CardType.Defence, type == CardType.Help);

    public void ShowSample() => Refresh(CardType.Attack, hasBefore: true, hasAfter: true);

    private static int Count(CardType? type, bool isOwnedOnly) =>
        CardsManager.FilterCards(type: type).Count(card => !isOwnedOnly || PlayerCards.IsCardAvailable(card.ID));
}
