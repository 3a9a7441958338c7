using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>The pictures and colours of a card.</summary>
public static class CardLooks
{
    extension(Card card)
    {
        /// <summary>Whoever shows one of the pictures greys or scales it for its state.</summary>
        public Picture? mediumSprite => AtlassedResourcesManager.Current.GetCardMediumSprite(card.ID);

        public Picture? mediumSpriteInactive => AtlassedResourcesManager.Current.GetCardInactiveMediumSprite(card.ID);

        public Picture? mediumSpriteUnavalible =>
            AtlassedResourcesManager.Current.GetCardUnavaliableMediumSprite(card.ID);

        public Picture? smallEffectSprite => AtlassedResourcesManager.Current.GetCardSmallEffectSprite(card.ID);

        public Picture? cardPanelImage => AtlassedResourcesManager.Current.GetCardPanelSprite(card.ID);

        /// <summary>The same for every card.</summary>
        public Picture? cardInfoSprite => AtlassedResourcesManager.Current.cardInfoSprite;

        public Color groupColor => ColorsManager.ColorOf(card.ShownRarity);

        public Color groupLightColor => ColorsManager.LightColorOf(card.ShownRarity);

        public Color typeColorDark => ColorsManager.ColorsOf(card.type).Dark;

        public Color typeColorLight => ColorsManager.ColorsOf(card.type).Light;

        // Legendary cards have no colours of their own.
        private Rarity ShownRarity => card.group > Rarity.Epic ? Rarity.Epic : card.group;
    }
}
