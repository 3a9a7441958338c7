using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class SpritesTests
{
    private static AtlassedResourcesManager Art => AtlassedResourcesManager.Current;

    [Test]
    public void Stakes_leagues_medals_and_buttons_have_pictures()
    {
        using var game = TestGame.Start();
        Assert.That(
            new[] { Art.GetStakeWormImage("Coast"), Art.GetLeagueBadgeSprite("Ocean"), Art.GetMedalSprite("gold") },
            Has.None.Null);
        Assert.That(Art.cardTypeInactiveImages.Append(Art.cardInfoSprite), Has.None.Null);
        Assert.That(Art.GetMedalSprite("tin"), Is.Null);
        Assert.That(new[] { "circleActive", "circleDisabled", "shop", "allCards", "myCards" }
            .Select(Art.GetButtonSprite), Has.None.Null);
    }

    [Test]
    public void The_lists_hold_all_that_the_configuration_names()
    {
        using var game = TestGame.StartInMenu();
        Assert.That(AtlassedResourcesManager.Instance, Is.SameAs(Art));
        Assert.That(Art.avatarSpritesList.Select(avatar => avatar.ID),
            Is.SupersetOf(AvatarsManager.allAvatars.Select(avatar => avatar.id)));
        Assert.That(Art.rewardsContainersList.Select(container => container.ID),
            Is.SupersetOf(WSResourcesManager.rewardsConfig.chests.Select(chest => chest.ID)));
        Assert.That(Art.tutorialSpritesList.Select(picture => picture.ID),
            Is.SupersetOf(WSResourcesManager.config.tutorialEntries.Select(entry => entry.imageID)));
        Assert.That(Art.CurrencySpritesList.Select(currency => currency.ID),
            Is.EquivalentTo(Trelvane.Core.Store.GetAllCurrencyIDs()));
    }
}
