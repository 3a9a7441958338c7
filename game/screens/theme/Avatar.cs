using Trelvane;
using Wordtug.Progression;

namespace Avatars;

/// <summary>A captain that the player can be. It is saved whole.</summary>
public sealed class Avatar
{
    /// <summary>The avatar's identifier, which names its picture too.</summary>
    public string id = "";

    public Rarity rarity;

    /// <summary>Every player has it from the start.</summary>
    public bool isDefault;
}

/// <summary>All captains that there are.</summary>
public sealed class AvatarsConfig : ConfigNode
{
    public const string ConfigKey = "Avatars";

    public List<Avatar> avatars = [];

    public override string Key => ConfigKey;
}
