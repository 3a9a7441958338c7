using Avatars;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>The captains that the player owns, and the one that the player is.</summary>
public static class AvatarsManager
{
    private const string ownedAvatarsKey = "owned_avatars", chosenAvatarKey = "chosen_avatar";

    public static IReadOnlyList<Avatar> allAvatars => WSResourcesManager.avatarsConfig.avatars;

    /// <summary>In the order in which they were won.</summary>
    public static IReadOnlyList<Avatar> OwnedAvatars => Owned.Value ?? [];

    /// <summary>Empty until the player has chosen.</summary>
    public static string ChosenAvatarId
    {
        get => Chosen.Value;
        set => Chosen.Value = value;
    }

    public static Picture? UserAvatar => AtlassedResourcesManager.GetAvatarSprite(ChosenAvatarId);

    private static SmartProperty<List<Avatar>?> Owned => Core.Data.GetProperty<List<Avatar>?>(ownedAvatarsKey);

    private static SmartProperty<string> Chosen =>
        Core.Data.GetProperty<string>(chosenAvatarKey, containerKey: Core.Data.DefaultLocalContainerKey);

    /// <summary>Gives the captains that everybody has.</summary>
    public static void Initialize()
    {
        var missing = allAvatars.Where(avatar => avatar.isDefault && !IsOwned(avatar.id)).ToList();
        if (missing.Count > 0) Owned.Value = [.. OwnedAvatars, .. missing];
    }

    public static bool IsOwned(string id) => OwnedAvatars.Any(avatar => avatar.id == id);
}
