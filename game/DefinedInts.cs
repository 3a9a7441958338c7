namespace Wordtug;

/// <summary>Numbers that several parts of the game share.</summary>
public static class DefinedInts
{
    /// <summary>The most cells along one side of a board.</summary>
    public const int GRID_SIZE_CAP = 12;

    public const int DAY_IN_SECONDS = 86400;
}
