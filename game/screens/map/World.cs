using System.Numerics;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>One world of the map: its level nodes, the way between them, and the player's tug.</summary>
public sealed class World : FrameBehaviour
{
    private const string WorldNodeBlueprint = "Blueprints/WorldNode", MapLineBlueprint = "Blueprints/MapLine";

    // How far a node reaches from its middle, with ripples and a boss on top.
    private const float NodeReach = 240;

    public string worldID = "";
    public float height;

    /// <summary>The way runs straight from level to level instead of winding.</summary>
    public bool hasSharpTurns;

    /// <summary>One cell for each level, from the last to the first.</summary>
    public List<MapGridNode> mapGridNodes = null!;

    public SceneItem mapLinesBottomParent = null!, mapLinesTopParent = null!;

    /// <summary>Leads back from the foot of the world; the map decides whether it shows.</summary>
    public SceneItem previousWorldArrow = null!;

    public BossAnimator finalBoss = null!;
    public MapTug tug = null!;

    private readonly List<WorldNode> worldNodes = [];
    private readonly List<MapLine> mapLines = [];
    private readonly HeightCulling culling = new();
    private readonly Endings untilHidden = new();
    private string? lastCompletedLevelID;
    private bool isCullingInitialized;
    private int repetition;

    /// <summary>The rope has begun to grow towards a level at this height.</summary>
    public event Action<float>? WayGrows;

    /// <summary>A star has landed, or a boss has fallen asleep.</summary>
    public event Action? Revealed;

    public event Action? StarLanded;

    public string WorldID => worldID;

    public bool IsUnlocked { get; set; }

    public bool IsTutorial => worldID == StoryPathConfig.FirstWorld;

    /// <summary>New game plus has begun since the world was built.</summary>
    public bool IsStale => repetition != GameSave.GetWorldRepetition(worldID);

    /// <summary>Stars are still landing, or the rope is still growing.</summary>
    public bool IsRevealing =>
        worldNodes.Exists(static node => node.IsRevealing) || mapLines.Exists(static line => line.IsGrowing);

    /// <summary>Stars that count as revealed in the save, but are not in their sockets yet.</summary>
    public int StarsToLand => worldNodes.Sum(static node => node.StarsToLand);

    public IReadOnlyList<WorldNode> nodes => worldNodes;

    /// <summary>The ambient particles, which the world's decoration hands over.</summary>
    public IReadOnlyList<Particles> particleList { get; set; } = [];

    private MapGridNode? LastUnlockedCell => mapGridNodes.Find(cell => cell.worldNode is { IsUnlocked: true });

    /// <summary>Names a world that is put together by code; <see cref="AddNode"/> gives it its levels.</summary>
    public void Set(string id, float mapHeight) => (worldID, height) = (id, mapHeight);

    public void AddNode(MapGridNode cell) => (mapGridNodes ??= []).Add(cell);

    /// <summary>Builds the nodes and lines as the player saw them last.</summary>
    public void Show()
    {
        (IsUnlocked, repetition) =
            (StoryPathConfig.Instance.IsWorldUnlocked(worldID), GameSave.GetWorldRepetition(worldID));
        untilHidden.Add(WorldNode.OnNodeStateChanged.Listen(StoryPathWorldNode_OnNodeStateChanged));
        foreach (var cell in mapGridNodes)
        {
            if (cell.Show(WorldNodeBlueprint) is not { } node) continue;
            worldNodes.Add(node);
            node.Revealed += () => Revealed?.Invoke();
            node.StarLanded += () => StarLanded?.Invoke();
            culling.Add(cell.Item, cell.Position.Y - NodeReach, cell.Position.Y + NodeReach);
        }
        ShowLines();
        UnlockNodes();
    }

    /// <summary>Takes the nodes and lines away, with all that they were still doing.</summary>
    public void Hide()
    {
        untilHidden.EndAll();
        foreach (var cell in mapGridNodes) cell.Hide();
        foreach (var line in mapLines) line.Item.Destroy();
        worldNodes.Clear();
        mapLines.Clear();
    }

    /// <summary>Reveals what was won since the nodes were last shown.</summary>
    public void RefreshSagaMap()
    {
        foreach (var node in worldNodes) node.OnWillShow();
        if (!IsRevealing) UnlockNodes();
        else GameSave.SaveNow();   // what is being revealed counts as seen, even after a crash
    }

    public void UnlockWorld()
    {
        GameSave.UnlockWorld(worldID);
        IsUnlocked = true;
    }

    /// <summary>Keeps only what is near the screen active.</summary>
    /// <param name="currentHeight">The height at the lower edge of the screen.</param>
    /// <param name="isInit">The map has been put in its place; until then nothing is culled.</param>
    public void CullObjects(float currentHeight, bool isInit)
    {
        if (isCullingInitialized |= isInit) culling.Show(currentHeight);
    }

    public void SetNodeEffects(bool enabled) => mapGridNodes.ForEach(cell => cell.SetEffect(enabled));

    public void GoToPreviousWorldButton()
    {
        if (SagaHud.IsBrowsable) SagaWindow.Current.PreviousWorldButton();
    }

    public Vector2 GetNodePosition(string nodeID)
    {
        if (CellOf(nodeID) is { } cell) return cell.Position;
        EngineLog.Warning($"can't find node {nodeID}!", this);
        return Vector2.Zero;
    }

    /// <summary>The lines that lead on from a level.</summary>
    public List<MapLine> GetLines(string nodeID) => mapLines.FindAll(line => line.requiredWorldNodeID == nodeID);

    public float GetPositionLastUnlockedNode() => LastUnlockedCell?.Position.Y ?? 0;

    public float GetPositionLastCompletedNode() =>
        lastCompletedLevelID is null ? GetPositionLastUnlockedNode() : GetNodePosition(lastCompletedLevelID).Y;

    public float GetPositionLastPlayedNode() =>
        CellOf(GameSave.lastSagaLevelID ?? "")?.Position.Y ?? GetPositionLastCompletedNode();

    public void SetMapOnLastCompletedNode() => SagaWindow.Current.SetHeightActiveNode(GetPositionLastCompletedNode());

    public void AnimateCompletedLine(string levelID)
    {
        foreach (var line in GetLines(levelID))
            line.AnimateLine(GetNodePosition(line.requiredWorldNodeID), GetNodePosition(line.targetWorldNodeID));
    }

    public void StoryPathWorldNode_OnNodeStateChanged(WorldNode.NodeState state, string levelID)
    {
        if (state == WorldNode.NodeState.Completed)
        {
            AnimateCompletedLine(levelID);
            lastCompletedLevelID = levelID;
        }
        SetMapOnLastCompletedNode();
    }

    /// <summary>Brings the particles back, unless the world is locked.</summary>
    public void OnFocused()
    {
        if (IsUnlocked) StartParticles();
    }

    public void OnUnfocused() => StopParticles();

    public void StartParticles()
    {
        if (!Tutorial.IsFinished) return;
        foreach (var particles in particleList) particles.Play();
    }

    public void StopParticles()
    {
        foreach (var particles in particleList)
        {
            particles.Clear();
            particles.Stop();
        }
    }

    public void ClearParticles() => StopParticles();

    protected override void OnDestroyed() => untilHidden.EndAll();

    private void ShowLines()
    {
        foreach (var target in mapGridNodes)
            foreach (var required in CellsBefore(target))
            {
                if (Blueprints.Build(MapLineBlueprint, mapLinesTopParent)?.Get<MapLine>() is not { } line) continue;
                line.Item.Name = target.levelID + "MapLine";
                line.Initialize(required.levelID, target.levelID, required.node.IsCompleted);
                line.Neighbours = hasSharpTurns ? null : NeighboursOf(required, target);
                line.SetPosition(target.Position, required.Position);
                line.BeganToGrow += () => Follow(line, target);
                line.Arrived += () => Reach(target);
                mapLines.Add(line);
                var (from, to) = (required.Position.Y, target.Position.Y);
                culling.Add(line.Item, Math.Min(from, to) - NodeReach, Math.Max(from, to) + NodeReach);
            }
    }

    private (Vector2, Vector2) NeighboursOf(MapGridNode from, MapGridNode to) => (
        CellsBefore(from).FirstOrDefault(from).Position,
        (mapGridNodes.Find(cell => CellsBefore(cell).Contains(to)) ?? to).Position);

    // A node whose rope is still to grow is left to that rope.
    private void UnlockNodes()
    {
        foreach (var node in worldNodes)
            if (IsUnlocked && !mapLines.Exists(line => line.targetWorldNodeID == node.nodeID && line.IsAwaited))
                node.Unlock();
        tug.MoorAt(LastUnlockedCell);
    }

    private void Follow(MapLine line, MapGridNode target)
    {
        if (target.node.CanBeCompleted) return;   // several levels were won at once; the tug goes to the last
        tug.SailTo(target, line.Middle);
        WayGrows?.Invoke(target.Position.Y);
    }

    private void Reach(MapGridNode target)
    {
        target.worldNode?.Open();
        SetNodeEffects(true);
    }

    private MapGridNode? CellOf(string nodeID) => mapGridNodes.Find(cell => cell.levelID == nodeID);

    private IEnumerable<MapGridNode> CellsBefore(MapGridNode cell) =>
        cell.node.requiredCompletedNodes
            .Select(required => CellOf(StoryPathConfig.Instance.GetStoryPathNode(required).UniversalIdentifier))
            .OfType<MapGridNode>();
}
