namespace Wordtug.Screens;

/// <summary>The pictures of what the configuration names. What has no picture gives none.</summary>
public static class AtlassedResourcesManager
{
    private const string AnyTheme = "All";

    /// <summary>Of a currency; "flying" before its name means the same picture, "ad" a video in its place.</summary>
    public static Picture? GetCurrencySprite(string currencyID) => currencyID switch
    {
        "ad" => Resources.Picture("icons/video"),
        "flyingSoft" => Resources.Picture("currencies/Soft"),
        "flyingHard" => Resources.Picture("currencies/Hard"),
        "flyingHint" => Resources.Picture("currencies/hint"),
        _ => Resources.Picture($"currencies/{currencyID}"),
    };

    /// <summary>Of a chest, a booster or a pack: of all that the shop sells.</summary>
    public static Picture? GetItemSprite(string itemID) => Resources.Picture($"items/{itemID}");

    /// <summary>Of the theme of a level's words; without one, of all themes.</summary>
    public static Picture? GetStakeLevelSprite(string? themeID) => Resources.Picture($"themes/{themeID ?? AnyTheme}");

    /// <summary>The same things as in the theme's picture, swimming away.</summary>
    public static Picture? GetLostCargoSprite(string? themeID) => Resources.Picture($"afloat/{themeID ?? AnyTheme}");

    public static Picture? GetAvatarSprite(string avatarID) => Resources.Picture($"avatars/{avatarID}");

    public static Picture? GetCardMediumSprite(string cardID) => Resources.Picture($"cards/{cardID}");
}
