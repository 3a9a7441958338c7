namespace Wordtug.Play;

/// <summary>What a scenario must know to begin; each has its own record.</summary>
public interface IScenarioArgs;
