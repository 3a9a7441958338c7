namespace Wordtug.Progression;

/// <summary>Further nodes of the story, such as those of a new world.</summary>
public sealed class StoryPathConfigExtension : SagaPathExtensionConfig<StoryPathNode>
{
    // What the levels were worked out from, for whoever adds more; no rule reads it.
    public NewGamePlusProgress? newGamePlusProgress;
    public MapMatrix? map;
    [WorldSelector] public string worldID = "";
    public int worldNumber;
    public int[] currencyForClassicLevel = [];
    public string[] currencyID = Level.CoinsForEveryStar;
    public int experienceForClassicLevel, experienceForTimeChallenge, experienceForBoss;
}
