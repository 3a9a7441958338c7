/*
 * Methods that take a key look up the profile, and the container if one is named, then hand over
 * to Ask or Clear, which walk the controllers through Steps.InTurn. Controllers are addressed by
 * the profile's UniqueIdentifier, while callers and results use its Key. An unknown key is logged
 * and answered with false before any controller is asked.
 */
namespace Trelvane.Data;

/// <summary>Finds out which profiles have stored data, and deletes it.</summary>
internal sealed class ProfileStates(Profiles profiles, IReadOnlyDictionary<string, DataContainerController> controllers)
{
    /// <summary>Finds out whether a profile is empty, which it is when it is so in every container.</summary>
    public void GetState(string profileKey, Action<bool, ProfileState> callback)
    {
        // The controllers are copied, so one added or removed while answers are pending does not
        // disturb the walk.
        if (Find(profileKey) is { } profile) Ask(profile, [.. controllers.Values], callback);
        else callback(false, new ProfileState(profileKey, IsEmpty: false));
    }

    public void GetState(string profileKey, string containerKey, Action<bool, ProfileState> callback)
    {
        if (Find(profileKey) is { } profile && FindContainer(containerKey) is { } controller)
            Ask(profile, [controller], callback);
        else
            callback(false, new ProfileState(profileKey, IsEmpty: true));
    }

    public void GetStates(Action<bool, IReadOnlyList<ProfileState>> callback)
    {
        List<ProfileState> states = [];
        // A profile with data still counts as a success, so the walk goes on; an unknown state
        // ends it, and the states gathered so far are dropped.
        Steps.InTurn(profiles.GetProfiles(),
            (profile, answer) => Ask(profile, [.. controllers.Values], (succeeded, state) =>
            {
                states.Add(state);
                answer(succeeded);
            }),
            succeeded => callback(succeeded, succeeded ? states : []));
    }

    public void Clear(string profileKey, Action<bool>? callback)
    {
        if (Find(profileKey) is { } profile) Clear(profile, [.. controllers.Values], callback);
        else callback?.Invoke(false);
    }

    public void Clear(string profileKey, string containerKey, Action<bool>? callback)
    {
        if (Find(profileKey) is { } profile && FindContainer(containerKey) is { } controller)
            Clear(profile, [controller], callback);
        else
            callback?.Invoke(false);
    }

    /// <summary>
    /// Stops at the first container that fails, and does not undo what earlier ones deleted.
    /// </summary>
    private static void Clear(
        IProfile profile, IReadOnlyList<DataContainerController> containers, Action<bool>? callback) =>
        Steps.InTurn(containers,
            (controller, answer) => controller.ClearProfileData(profile.UniqueIdentifier, answer),
            succeeded => callback?.Invoke(succeeded));

    private static void Ask(
        IProfile profile, IReadOnlyList<DataContainerController> containers, Action<bool, ProfileState> callback)
    {
        var isKnown = true;
        // The step answers emptiness, not success, so the first container with data ends the walk:
        // if the second of three holds some, the third is not asked. Without containers the
        // profile counts as empty.
        Steps.InTurn(containers,
            (controller, answer) => controller.IsProfileEmpty(profile.UniqueIdentifier, (succeeded, isEmpty) =>
            {
                // Overwriting is enough, since every earlier container answered empty. Only a
                // failed query that says not empty leaves the state unknown.
                isKnown = succeeded || isEmpty;
                answer(isEmpty);
            }),
            isEmpty => callback(isKnown, new ProfileState(profile.Key, isEmpty)));
    }

    private IProfile? Find(string profileKey)
    {
        var profile = profiles.GetProfile(profileKey);
        if (profile is null) Log.WarningFormat("Profile does not exist '{0}'", profileKey);
        return profile;
    }

    private DataContainerController? FindContainer(string containerKey)
    {
        var controller = controllers.GetValueOrDefault(containerKey);
        if (controller is null) Log.WarningFormat("Data Container '{0}' does not exist.", containerKey);
        return controller;
    }
}
