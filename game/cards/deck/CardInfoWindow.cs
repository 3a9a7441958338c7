using Trelvane.UI;

namespace Wordtug.Cards;

/// <summary>The pop-up that tells about a card whose picture the player presses.</summary>
public sealed class CardInfoWindow : ModalWindow, IBackRequestHandler, ISampled
{
    public Placement windowRect = null!;
    public CardFace image = null!;
    public CardTypePill cardType = null!;
    public Label name = null!, description = null!, level = null!;
    public Label firstVariableName = null!, secondVariableName = null!;
    public CardValues values = null!;

    /// <summary>Its height on the screen for a boss's cards, those of a stake, and all others.</summary>
    public float bossY, stakeListY, otherY;

    public override int RenderLayer => 6;

    // Above the windows that show cards.
    public override int HierarchyPower => 6;

    public void ProcessBackRequest() { }   // the button that opened it closes it

    public void SetCardInfo(PlayerCard shown)
    {
        if (shown.Card is not { } card) return;
        image.Show(card, shown.Level);
        cardType.Show(card);
        name.SetText($"{card.ID}Name");
        description.SetText($"{card.ID}Description");
        level.SetText("LevelLabel", shown.Level + 1);
        CardValues.Name(card, firstVariableName, secondVariableName);
        values.Show(card, shown.Level);
    }

    /// <summary>Tells about a card that a boss plays against the player, perhaps for the whole fight.</summary>
    public void SetBossCard(PlayerCard shown)
    {
        SetCardInfo(shown);
        if (shown.Card is not { } card) return;
        description.SetText($"Beware{card.ID}");
        if (card.LastsWholeLevel) values.duration.SetText("WholeLevel");
    }

    public void SetYPosition(bool boss, bool stakeList) => windowRect.AnchoredPosition =
        windowRect.AnchoredPosition with { Y = boss ? bossY : stakeList ? stakeListY : otherY };

    public void ShowSample() => SetCardInfo(new PlayerCard(CardsManager.cardsConfig.cards[0].ID, 3, 0, true));
}
