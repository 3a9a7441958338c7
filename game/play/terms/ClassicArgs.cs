namespace Wordtug.Play;

/// <summary>Names the level that a list or boss round plays.</summary>
public sealed record ClassicArgs(string levelID = "", string? worldID = null) : IScenarioArgs
{
    // For callers that pick a board by number; a round reads only the level.
    public int categoryID { get; init; }

    public int gridID { get; init; }
}
