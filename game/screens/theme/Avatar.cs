using Trelvane;
using Wordtug.Progression;

namespace Avatars;

/// <summary>A captain that the player can be. It is saved whole.</summary>
public sealed class Avatar
{
    /// <summary>The avatar's identifier, which names its picture too.</summary>
    [AvatarSelector] public string id = "";

    public Rarity rarity;

    /// <summary>Every player has it from the start.</summary>
    public bool isDefault;
}

/// <summary>Marks a field that holds the identifier of a captain.</summary>
public sealed class AvatarSelectorAttribute : SelectorAttribute;

/// <summary>All captains that there are.</summary>
public sealed class AvatarsConfig : ConfigNode
{
    public const string configKey = "Avatars", defaultNodeFileName = "AvatarsConfig";

    public List<Avatar> avatars = [];

    public override string Key => configKey;
}
