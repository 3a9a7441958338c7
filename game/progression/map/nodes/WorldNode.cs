using System.Collections;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// One level on the map. It shows the stored progress, reveals what is new, and opens the level's intro. What is new
/// is stored as seen before its animation begins, so nothing depends on the animation's end.
/// </summary>
public sealed class WorldNode : SagaPathWorldNode
{
    private const float RevealDelay = 1, StarDelay = 0.2f, StarPause = 0.6f;
    private const float CompletedLookDelay = 0.5f, InterstitialDelay = 3.9f, BossBannerSeconds = 1.7f;
    private const int TestersTaps = 6;

    public NodeStars stars = null!;
    public NodeBoss boss = null!;

    private readonly RoutineGroup steps = new();   // not the component's own: those end when it is culled
    private StoryPathNode node = new();
    private int testcounter;

    public enum NodeState
    {
        Locked = 0,
        Unlocked = 1,
        Completed = 2,
        Finished = 3,
    }

    /// <summary>The level's first win is being shown; tells the coming state and the level.</summary>
    public event Action<NodeState, string>? OnNodeStateChanged;

    /// <summary>A star has landed, or the boss has fallen asleep.</summary>
    public event Action? Revealed;

    public event Action? StarLanded;

    public string nodeID => node.identifier;

    public NodeState State { get; private set; }

    public bool IsRevealing { get; private set; }

    public int StarsToLand { get; private set; }

    private LevelBuoy buoy =>
        field ??= Item.Get<LevelBuoy>() ?? throw new InvalidOperationException($"{this} has no LevelBuoy.");

    private bool IsBoss => node.level.levelType == LevelType.BossFight;

    /// <summary>Binds the level and shows it as the player saw it last.</summary>
    public void SetNode(StoryPathNode pathNode, BossAnimator finalBoss)
    {
        Initialize(node = pathNode);
        UntilDestroyed.Add(steps);
        Item.Name = nodeID;
        var data = node.NodeData;
        buoy.SetLevel(node);
        stars.SetLevel(node.level);
        stars.SetStars(Math.Min(data.revealedStars, data.stars));
        if (IsBoss) boss.SetLevel(node, finalBoss);
        SetImageState(data switch
        {
            { handledIsCompleted: true, isFinished: true } when data.revealedStars == data.stars => NodeState.Finished,
            { handledIsCompleted: true } => NodeState.Completed,
            { handledIsUnlocked: true } => NodeState.Unlocked,
            _ => NodeState.Locked,
        });
    }

    /// <summary>Reveals a win and the stars that the map has not shown yet.</summary>
    public void RefreshNode()
    {
        node.TryComplete();
        var data = node.NodeData;
        if (IsRevealing || data.stars <= data.revealedStars) return;
        node.Change(stored => (stored.revealedStars, stored.isRewardReceived) = (stored.stars, true));
        steps.Start(ShowStarsCoroutine(data.revealedStars, data.stars));
    }

    /// <summary>Unlocks the level without ado, if those before it are won.</summary>
    public void Unlock() => node.TryUnlock();

    /// <summary>Unlocks the level as the rope reaches it.</summary>
    public void Open()
    {
        if (!node.TryUnlock() || State != NodeState.Unlocked) return;
        buoy.SpringUp();
        Core.Audio.Play(node.level.isFinalBoss ? "bossUnlocked" : "levelUnlocked");
    }

    public void OpenLevelInfoWindow()
    {
        var data = node.NodeData;
        if (data.IsCompleted && !Tutorial.IsFinished) return;
        // Nobody has to wait for the rope.
        var isOpen = data.handledIsUnlocked
            || (node.CanBeUnlocked && StoryPathConfig.Instance.IsWorldUnlocked(node.worldID));
        if (isOpen && !data.isFinished) ShowLevelInfo();
        else if (WSResourcesManager.config.isTestModeEnabled && ++testcounter % TestersTaps == 0) ShowLevelInfo();
        else buoy.Rock();
    }

    protected override void OnUnlocked()
    {
        if (State == NodeState.Locked) SetImageState(NodeState.Unlocked);
    }

    protected override void OnCompleted()
    {
        OnNodeStateChanged?.Invoke(NodeState.Completed, nodeID);
        steps.Start(Complete());
    }

    private void SetImageState(NodeState state)
    {
        State = state;
        buoy.Show(state);
        stars.Item.IsActive = !IsBoss && state >= NodeState.Completed;
        boss.Item.IsActive = IsBoss;
        if (IsBoss) boss.Show(state);
    }

    private IEnumerator Complete()
    {
        yield return Wait.Seconds(CompletedLookDelay);
        SetImageState(NodeState.Completed);
        buoy.SpringUp();
        yield return Wait.Seconds(InterstitialDelay);
        if (!IsBoss && Tutorial.IsFinished && Core.States.CurrentState is MenuState)
            Core.Adverts.Interstitials.Show("GAME");
    }

    private IEnumerator ShowStarsCoroutine(int shown, int earned)
    {
        (IsRevealing, StarsToLand) = (true, IsBoss ? 0 : earned - shown);
        yield return Wait.Seconds(RevealDelay);
        for (var star = shown; star < earned && !IsBoss; star++)
        {
            yield return Wait.Seconds(StarDelay);
            stars.Reveal(star);
            StarsToLand--;
            StarLanded?.Invoke();
            Revealed?.Invoke();
            yield return Wait.Seconds(StarPause);
        }
        if (earned == GameConstants.MAX_STARS) yield return CrossFadeColorFinishedNode();
        IsRevealing = false;
    }

    private IEnumerator CrossFadeColorFinishedNode()
    {
        Core.Audio.Play("levelCheck");
        if (IsBoss) yield return boss.GiveUp();
        else stars.Cheer();
        SetImageState(NodeState.Finished);
        Revealed?.Invoke();
    }

    private void ShowLevelInfo()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        var banner = SagaWindow.Current.bossFightPopUp;
        if (banner.IsShown) return;
        if (!node.level.isFinalBoss)
        {
            ShowIntro();
            return;
        }
        banner.SetPosition(Placement.Position);
        SagaWindow.Current.ShowBossFightPopUp();
        steps.After(Wait.RealSeconds(BossBannerSeconds), ShowIntro);
    }

    private void ShowIntro()
    {
        // During the banner the player may have turned to another window or world.
        if (SagaWindow.Current is not { IsEnabled: true, loadingDimmerEffect.IsDown: false }) return;
        if (Core.UI.GetWindow<LevelInfoWindow>() is not { IsHidden: true } window) return;
        window.SetLevelInfo(nodeID, LevelInfoWindow.State.Intro);
        window.Show();
    }
}
