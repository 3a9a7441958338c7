using Avatars;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The avatars (captains) that the player owns, and the chosen one.</summary>
public static class AvatarsManager
{
    public const string ownedAvatarsKey = "owned_avatars", chosenAvatarKey = "chosen_avatar",
        isFacebookAvatarKey = "facebook_avatar";

    public static IReadOnlyList<Avatar> allAvatars => WSResourcesManager.avatarsConfig.avatars;

    /// <summary>The player's avatars, in the order in which they were won.</summary>
    public static IReadOnlyList<Avatar> OwnedAvatars
    {
        get => Core.Data.GetProperty<List<Avatar>?>(ownedAvatarsKey).Value ?? [];
        set
        {
            // A new list each time, or the save would not see the change.
            Keep(Core.Data.GetProperty<List<Avatar>?>(ownedAvatarsKey), [.. value]);
        }
    }

    /// <summary>The chosen avatar's identifier; empty only until a new player has chosen.</summary>
    public static string ChosenAvatarId
    {
        get
        {
            if (Chosen.Value.Length == 0 && PresentationManager.IsPresentationFinished)
                Chosen.Value = Draw(allAvatars.Where(avatar => avatar.isDefault), Dice.Deal)?.id ?? "";
            return Chosen.Value;
        }
        set
        {
            if (allAvatars.Any(avatar => avatar.id == value)) Keep(Chosen, value);
            else Log.Error("Cannot set invalid avatar");
        }
    }

    /// <summary>The chosen avatar's identifier, for screens to watch.</summary>
    public static IReadonlySmartProperty<string> Choice => Chosen;

    /// <summary>Whether the player shows the social network's picture; never while signed out.</summary>
    public static bool IsFacebookAvatar
    {
        get => Social.Value && Core.Plugins?.Social.Facebook.IsLoggedIn() == true;
        set => Keep(Social, value);
    }

    /// <summary>Whether that picture was chosen, for screens to watch.</summary>
    public static IReadonlySmartProperty<bool> SocialChoice => Social;

    public static Picture? UserAvatar => GetAvatarSprite(ChosenAvatarId);

    private static SmartProperty<string> Chosen =>
        Core.Data.GetProperty(chosenAvatarKey, "", Core.Data.DefaultLocalContainerKey);

    private static SmartProperty<bool> Social => Core.Data.GetProperty<bool>(isFacebookAvatarKey);

    /// <summary>Gives the player the default avatars; before this call the player owns none.</summary>
    public static void Initialize() => Unlock(allAvatars.Where(avatar => avatar.isDefault));

    public static bool IsOwned(string id) => OwnedAvatars.Any(avatar => avatar.id == id);

    public static bool IsAnyAvatarAvailableToUnlock(Rarity rarity) => Unowned(rarity).Any();

    /// <summary>Gives a captain of that rarity; none when the player owns all of them.</summary>
    public static Avatar? UnlockRandomAvatar(Rarity rarity)
    {
        var drawn = Draw(Unowned(rarity), Dice.Deal);
        if (drawn is not null) Unlock([drawn]);
        return drawn;
    }

    public static void UnlockAllAvatars() => Unlock(allAvatars);

    /// <summary>Takes a captain back. False when the player does not own it.</summary>
    public static bool LockOwnedAvatarByID(string id)
    {
        List<Avatar> owned = [.. OwnedAvatars];
        if (owned.Find(avatar => avatar.id == id) is not { } taken) return false;
        owned.Remove(taken);
        OwnedAvatars = owned;
        return true;
    }

    /// <summary>How many avatars of a rarity there are, whether owned or not.</summary>
    public static int NumberAvatarsByRarity(Rarity rarity) => allAvatars.Count(avatar => avatar.rarity == rarity);

    public static int NumberOwnedAvatarsByRarity(Rarity rarity) =>
        OwnedAvatars.Count(avatar => avatar.rarity == rarity);

    public static Picture? GetAvatarSprite(string id) => AtlassedResourcesManager.Current.GetAvatarSprite(id);

    public static Picture? GetRandomAvatar() => GetAvatarSprite(allAvatars[Dice.Looks.Range(0, allAvatars.Count)].id);

    /// <summary>Any captain but the player's own, for the other tug of a duel.</summary>
    public static string DrawRivalId() =>
        Draw(allAvatars.Where(avatar => avatar.id != ChosenAvatarId), Dice.Looks)?.id ?? "";

    /// <summary>
    /// An avatar's picture for a player who has sent none: the same identifier always gets the same one.
    /// </summary>
    public static Picture? GetRandomAvatarForID(string? id) => id is null
        ? GetRandomAvatar()
        : GetAvatarSprite(allAvatars[WordsearchUtil.GetStringSum(id) % allAvatars.Count].id);

    /// <summary>The colour of an avatar's rarity; white for an unknown avatar.</summary>
    public static Color GetRatityColor(string id) =>
        allAvatars.FirstOrDefault(avatar => avatar.id == id) is { } known
            ? ColorsManager.ColorOf(known.rarity) : Color.White;

    /// <summary>Hears of the player's new level. No captain depends on that, and no server wants to know.</summary>
    public static void UpdateCustomData() { }

    // What was won or chosen must survive a crash.
    private static void Keep<T>(SmartProperty<T> property, T value)
    {
        property.Value = value;
        GameSave.SaveNow();
    }

    private static IEnumerable<Avatar> Unowned(Rarity rarity) =>
        allAvatars.Where(avatar => avatar.rarity == rarity && !IsOwned(avatar.id));

    private static void Unlock(IEnumerable<Avatar> avatars)
    {
        Avatar[] gained = [.. avatars.Where(avatar => !IsOwned(avatar.id))];
        if (gained.Length > 0) OwnedAvatars = [.. OwnedAvatars, .. gained];
    }

    // The last one is kept for when it is the only one left.
    private static Avatar? Draw(IEnumerable<Avatar> candidates, Dice dice)
    {
        Avatar[] all = [.. candidates];
        return all is [] ? null : all[dice.Range(0, all.Length - 1)];
    }
}
