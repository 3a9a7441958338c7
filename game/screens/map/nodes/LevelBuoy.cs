using System.Numerics;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The lifebuoy of a level, with one look for each state.</summary>
public sealed class LevelBuoy : FrameBehaviour, IControlLook
{
    private const float SpringSeconds = 0.4f, SmallestScale = 0.6f, SunkScale = 0.1f;
    private const float RockingSeconds = 0.5f, RockingDegrees = 10;
    private const float PressedScale = 0.92f, HighlightedScale = 1.08f, PressSeconds = 0.08f;

    /// <summary>Holds all looks.</summary>
    public Placement body = null!;

    public SceneItem ahead = null!, challengeAhead = null!, bossAhead = null!, current = null!, done = null!;

    /// <summary>Each look shows the level's number, or a stopwatch for a time challenge.</summary>
    public List<Label> levelNumberLabel = null!;

    public List<SceneItem> stopwatch = null!;

    private LevelType kind;

    public void SetLevel(StoryPathNode node)
    {
        kind = node.level.levelType;
        foreach (var watch in stopwatch) watch.IsActive = kind == LevelType.TimeChallenge;
        foreach (var label in levelNumberLabel)
        {
            label.SetNumber(node.PlayedNumber);
            label.Item.IsActive = kind != LevelType.TimeChallenge;
        }
    }

    public void Show(WorldNode.NodeState state)
    {
        var look = (state, kind) switch
        {
            (WorldNode.NodeState.Locked, LevelType.BossFight) => bossAhead,
            (WorldNode.NodeState.Locked, LevelType.TimeChallenge) => challengeAhead,
            (WorldNode.NodeState.Locked, _) => ahead,
            (WorldNode.NodeState.Unlocked, _) => current,
            _ => done,
        };
        foreach (var child in body.Item.Children) child.IsActive = child == look;
    }

    /// <summary>Takes an old look under water, until a new one springs up.</summary>
    public void Sink(float seconds)
    {
        body.StopTweens(complete: true);
        body.ScaleTo(SunkScale, seconds).Ease(Easing.InBack);
    }

    /// <summary>Lets a new look come up out of the water.</summary>
    public void SpringUp()
    {
        body.StopTweens(complete: true);
        body.LocalScale = Vector3.Min(body.LocalScale, new Vector3(SmallestScale));
        body.ScaleTo(1, SpringSeconds).Ease(Easing.OutBack);
    }

    /// <summary>Rocks the buoy, as the answer to a tap that opens nothing.</summary>
    public void Rock()
    {
        body.StopTweens(complete: true);
        body.PunchTurn(new Vector3(0, 0, RockingDegrees), RockingSeconds, vibrato: 8);
    }

    void IControlLook.Show(ControlState state, bool atOnce)
    {
        if (atOnce) body.LocalScale = Vector3.One;
        else body.ScaleTo(state switch
        {
            ControlState.Pressed => PressedScale,
            ControlState.Highlighted when current.IsActive || done.IsActive => HighlightedScale,
            _ => 1,
        }, PressSeconds);
    }
}
