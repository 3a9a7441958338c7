using Wordtug.Screens;
using static Wordtug.Screens.AtlassedResourcesManager;

namespace Wordtug.Tests.Screens;

public sealed class SpritesTests
{
    [Test]
    public void Stakes_leagues_medals_and_buttons_have_pictures()
    {
        Assert.That(
            new[] { GetStakeWormImage("Coast"), GetLeagueBadgeSprite("Ocean"), GetMedalSprite("gold") },
            Has.None.Null);
        Assert.That(cardTypeInactiveImages.Append(cardInfoSprite), Has.None.Null);
        Assert.That(GetMedalSprite("tin"), Is.Null);
        Assert.That(new[] { "circleActive", "circleDisabled", "shop", "allCards", "myCards" }
            .Select(GetButtonSprite), Has.None.Null);
    }

    [Test]
    public void The_lists_hold_all_that_the_configuration_names()
    {
        using var game = TestGame.StartInMenu();
        Assert.That(avatarSpritesList.Select(avatar => avatar.ID),
            Is.SupersetOf(AvatarsManager.allAvatars.Select(avatar => avatar.id)));
        Assert.That(rewardsContainersList.Select(container => container.ID),
            Is.SupersetOf(WSResourcesManager.rewardsConfig.chests.Select(chest => chest.ID)));
        Assert.That(tutorialSpritesList,
            Is.SupersetOf(WSResourcesManager.config.tutorialEntries.Select(entry => entry.imageID)));
        Assert.That(CurrencySpritesList.Select(currency => currency.ID),
            Is.EquivalentTo(Trelvane.Core.Store.GetAllCurrencyIDs()));
    }
}
