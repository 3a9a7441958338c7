using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Names a card's type, with the type's symbol and in its colours.</summary>
public sealed class CardTypePill : FrameBehaviour
{
    public Plate plate = null!;
    public Image symbol = null!;
    public Label caption = null!;

    public void Show(Card card)
    {
        (plate.Top, plate.Bottom) = (card.typeColorLight, card.typeColorDark);
        symbol.Picture = AtlassedResourcesManager.Current.cardTypeImages[(int)card.type];
        caption.SetText($"{card.type.ToString().ToLowerInvariant()}Label");
    }
}
