namespace Wordtug;

/// <summary>Identifiers that configuration, saves and code share.</summary>
public static class DefinedStrings
{
    public const string softCurrency = "Soft";
    public const string hardCurrency = "Hard";
    public const string hintCurrency = "hint";
}
