using Trelvane;

namespace Wordtug.Play;

/// <summary>How much longer a bot looks for a word, by its direction and its length.</summary>
public sealed class AIBalanceConfig : ConfigNode
{
    public const string ConfigKey = "AIBalance", defaultNodeFileName = "AIBalanceConfig";

    public float forwardFactor, backwardFactor;
    public float horizontalFactor, verticalFactor, diagonalFactor;
    public float letterFactor3minus, letterFactor4, letterFactor5, letterFactor6, letterFactor7, letterFactor8plus;

    public override string Key => ConfigKey;
}
