namespace Trelvane.Data;

/// <summary>A named set of stored data.</summary>
public interface IProfile
{
    string Key { get; }

    /// <summary>Begins the keys under which the profile's data is stored.</summary>
    string UniqueIdentifier { get; }
}

/// <summary>Whether a profile has no stored data.</summary>
public sealed record ProfileState(string Key, bool IsEmpty);
