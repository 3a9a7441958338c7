namespace Trelvane.Data.Configuration;

/// <summary>A named set of stored data; its identifier begins the keys under which that data is stored.</summary>
public sealed class ProfileDefinition : IProfile
{
    public string key = "";
    public string uniqueIdentifier = "";

    public string Key => key;

    public string UniqueIdentifier => uniqueIdentifier;
}

/// <summary>An older name of a type, for saves and settings that still use it.</summary>
public sealed class FormerTypeNameDefinition
{
    public string typeName = "";
    public string formerTypeName = "";
}
