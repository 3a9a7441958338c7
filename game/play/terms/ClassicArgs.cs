namespace Wordtug.Play;

/// <summary>Names the level that a list or boss round plays.</summary>
public sealed record ClassicArgs(string levelID) : IScenarioArgs;
