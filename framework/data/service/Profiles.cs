using Trelvane.Data.Configuration;

namespace Trelvane.Data;

/// <summary>The configured profiles, or the one that a game without profiles runs in.</summary>
public sealed class Profiles
{
    /// <summary>The identifier of a game without profiles, whose keys are stored as they are.</summary>
    public const string FirstProfileUniqueId = "";

    private IReadOnlyList<IProfile> profilesDefinitions = [];

    public void Initialize(IReadOnlyList<ProfileDefinition>? configured) =>
        profilesDefinitions = configured is { Count: > 0 }
            ? configured
            : [new ProfileDefinition { key = "DefaultProfile", uniqueIdentifier = FirstProfileUniqueId }];

    public IReadOnlyList<string> GetProfilesKeys() => [.. profilesDefinitions.Select(profile => profile.Key)];

    public IReadOnlyList<IProfile> GetProfiles() => profilesDefinitions;

    public IProfile? GetProfile(string profileKey) =>
        profilesDefinitions.FirstOrDefault(profile => profile.Key == profileKey);

    public bool ProfileExists(string profileKey) => GetProfile(profileKey) is not null;

    public IProfile? GetProfileByIdentifier(string profileIdentifier) =>
        profilesDefinitions.FirstOrDefault(profile => profile.UniqueIdentifier == profileIdentifier);
}
