using System.Globalization;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Shows a card: its picture, its mana cost and its level.</summary>
public sealed class CardFace : FrameBehaviour
{
    private const int LevelsEachPip = 3;

    public Plate face = null!;
    public Image picture = null!;
    public TextGraphic manaCost = null!, level = null!;

    /// <summary>The marks of the card's level; each stands for three levels.</summary>
    public List<Placement> pips = null!;

    public void Show(Card card, int cardLevel)
    {
        (face.Top, face.Bottom) = ColorsManager.ColorsOf(card.type);
        picture.Picture = AtlassedResourcesManager.GetCardMediumSprite(card.ID);
        manaCost.Text = card.GetManaCost(cardLevel).ToString(CultureInfo.InvariantCulture);
        level.Text = (cardLevel + 1).ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < pips.Count; i++)
            pips[i].AnchorMax = pips[i].AnchorMax with
            {
                X = Math.Clamp((cardLevel + 1f - i * LevelsEachPip) / LevelsEachPip, 0, 1),
            };
    }
}
