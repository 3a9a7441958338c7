using System.Globalization;

namespace Wordtug.Progression;

/// <summary>A node of the story path with its level.</summary>
public sealed class StoryPathNode : SagaPathNode
{
    private const int NumbersPerRepetition = 1_000_000;

    // "World1-Level12": the world, five characters, and the place in the world.
    private const int NameLength = 5;

    [WorldSelector] public string worldID = "";

    /// <summary>The number of the node's world; worlds are played in this order.</summary>
    public int worldNumber;

    /// <summary>The number that the map shows.</summary>
    public int mainPathLevelNumber;

    /// <summary>The number of the node's side path; 0 on the main path.</summary>
    public int sidePathNumber;

    public int sidePathLevelNumber;

    /// <summary>The number that analytics know it by.</summary>
    public int exponeaNumber;

    public Level level = new();

    // Notes of whoever lays out the path; no rule reads them.
    public string localID = "";
    public int sideBranches;
    public bool isMainPath, forceSidePath;
    public List<string> requiredLocalCompletedNodes = [];

    public override StoryPathNodeData NodeData => (StoryPathNodeData)base.NodeData;

    public string LevelNumber => sidePathNumber > 0
        ? string.Create(CultureInfo.InvariantCulture, $"{mainPathLevelNumber}.{sidePathLevelNumber}")
        : mainPathLevelNumber.ToString(CultureInfo.InvariantCulture);

    /// <summary>The number that the player reads; it counts on through the repetitions.</summary>
    public int PlayedNumber => mainPathLevelNumber + Repetition * StoryPathConfig.Instance.PathNodesCount;

    /// <summary>The analytics number with the repetition in front.</summary>
    public int ExponeaNumberInt => exponeaNumber + Repetition * NumbersPerRepetition;

    public string ExponeaNumber => string.Create(CultureInfo.InvariantCulture, $"{Repetition}{exponeaNumber:D6}");

    public string WorldDifficulty => Repetition.ToString(CultureInfo.InvariantCulture);

    /// <summary>The identifier without the suffix that variants of one level differ in.</summary>
    public string UniversalIdentifier => identifier.Split('&')[0];

    /// <summary>The place of the level in its world.</summary>
    public int SequenceNumber => int.Parse(
        UniversalIdentifier.Split(Level.levelWorldSeparator)[1].AsSpan(NameLength), CultureInfo.InvariantCulture);

    private int Repetition => GameSave.GetWorldRepetition(worldID);

    /// <summary>Changes the progress as it is stored now and stores it, so that no other change is lost.</summary>
    public void Change(Action<StoryPathNodeData> change)
    {
        var data = (StoryPathNodeData)SagaPath.GetNodeData(this);   // a copy: a caller may hold the record before
        change(data);
        SagaPath.SetDataForNode(this, data);
    }
}
