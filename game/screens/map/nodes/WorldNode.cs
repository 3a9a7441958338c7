using System.Collections;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>One level on the map. It shows the stored progress, reveals what is new, and opens the intro.</summary>
public sealed partial class WorldNode : SagaPathWorldNode
{
    private const float BossBannerSeconds = 1.7f;
    private const int TestersTaps = 6;

    public NodeStars stars = null!;
    public NodeBoss boss = null!;

    /// <summary>The ripples around the level that is next.</summary>
    public SceneItem effectParent = null!;

    public Image friendImage = null!;

    private readonly RoutineGroup steps = new();   // not the component's own: those end when it is culled
    private StoryPathNode node = new();
    private Routine? coinEnumerator;
    private bool isInitialized;
    private int testcounter;

    public enum NodeState
    {
        Locked = 0,
        Unlocked = 1,
        Completed = 2,
        Finished = 3,
    }

    public string nodeID => node.identifier;

    public NodeState State { get; private set; }

    public override bool IsClickable => base.IsClickable && !IsPassedOver;

    // Whoever still clicks on from the result means the news, not the old level that happens to lie there.
    private bool IsPassedOver => IsCompleted && SagaWindow.Current.IsUnfolding;

    private LevelBuoy buoy =>
        field ??= Item.Get<LevelBuoy>() ?? throw new InvalidOperationException($"{this} has no LevelBuoy.");

    private bool IsBoss => node.level.levelType == LevelType.BossFight;

    private bool HasPortal => node.level.isFinalBoss && CheckIfPortalAviable();

    /// <summary>Binds the level and shows it as the player saw it last.</summary>
    public void SetNode(StoryPathNode pathNode)
    {
        Initialize(node = pathNode);
        Initialize();
        Item.Name = nodeID;
        buoy.SetLevel(node);
        stars.SetLevel(node.level);
        if (IsBoss) boss.SetLevel(node);
        SetFriend();
        ShowAsSeen();
    }

    /// <summary>Ties the node's sequences to its life, once.</summary>
    public void Initialize()
    {
        if (!isInitialized) UntilDestroyed.Add(steps);
        isInitialized = true;
    }

    /// <summary>Catches up with what was marked as seen elsewhere, and reveals the rest.</summary>
    public void OnWillShow()
    {
        if (!IsRevealing && SeenState() > State) ShowAsSeen();
        RefreshNode();
    }

    public void SetImageState(NodeState state)
    {
        State = state;
        buoy.Show(state);
        stars.Item.IsActive = !IsBoss && state >= NodeState.Completed;
        boss.Item.IsActive = IsBoss;
        if (IsBoss) boss.Show(state, HasPortal);
        SetEffects(state is NodeState.Unlocked or NodeState.Completed);
        StartCoinHop();
    }

    public void SetStars(int count) => stars.SetStars(count);

    /// <summary>Lets a boss's reward shake, or rest.</summary>
    public void SetEffects(bool enabled) => boss.bossReward.Item.Get<RewardAnimator>()?.IsOn = enabled;

    public void SetEffectParent(bool enabled) => effectParent.IsActive = enabled;

    /// <summary>Hides the friend's marker: the map knows of no friends.</summary>
    public void SetFriend() => friendImage.Item.IsActive = false;

    public void SetPicture(Picture? friend) => friendImage.Picture = friend;

    /// <summary>Keeps the rewards of the missing stars hopping.</summary>
    public IEnumerator CoinEnumerator()
    {
        while (true) yield return stars.HopRewards();
    }

    public void StopCoinCoro() => StopRoutine(coinEnumerator);

    /// <summary>Unlocks the level without ado, if those before it are won.</summary>
    public void Unlock()
    {
        if (node.TryUnlock()) SetEffectParent(true);   // no rope is on its way that would bring the ripples
    }

    /// <summary>Unlocks the level as the rope reaches it.</summary>
    public void Open()
    {
        if (node.TryUnlock() && State == NodeState.Unlocked) buoy.SpringUp();
        RefreshNode();
        Core.Audio.Play(node.level.isFinalBoss ? "bossUnlocked" : "levelUnlocked");
    }

    public void OpenLevelInfoWindow()
    {
        var data = node.NodeData;
        // Nobody has to wait for the rope.
        var isOpen = data.handledIsUnlocked
            || (node.CanBeUnlocked && StoryPathConfig.Instance.IsWorldUnlocked(node.worldID));
        var isLeftBehind = data.IsCompleted && !Tutorial.IsFinished;   // the owl leads on
        if (isOpen && !data.isFinished && !isLeftBehind && !IsPassedOver) ShowLevelInfo();
        else if (WSResourcesManager.config.isTestModeEnabled && ++testcounter % TestersTaps == 0) ShowLevelInfo();
        else buoy.Rock();
    }

    /// <summary>Opens the level's intro; that of a world's last boss comes after the banner.</summary>
    public void ShowLevelInfo()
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

    /// <summary>There is a next world, or the whole map can begin anew.</summary>
    public bool CheckIfPortalAviable() => StoryPathConfig.Instance.WorldBeside(node.worldID, 1) is not null
        || StoryPathConfig.Instance.CanBeginNewGamePlus;

    public void PortalButton()
    {
        if (!CheckIfPortalAviable()) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        SagaWindow.Current.NextWorldButton();
    }

    protected override void OnActivated() => StartCoinHop();

    protected override void OnUnlocked()
    {
        if (node.requiredCompletedNodes.Count > 0) SetEffectParent(false);   // until the rope has arrived
        if (State == NodeState.Locked) SetImageState(NodeState.Unlocked);
    }

    private void ShowAsSeen()
    {
        SetStars(Math.Min(node.NodeData.RevealedStars, node.NodeData.Stars));
        SetImageState(SeenState());
    }

    private NodeState SeenState() => node.NodeData switch
    {
        { handledIsCompleted: true, isFinished: true } data when data.RevealedStars == data.Stars => NodeState.Finished,
        { handledIsCompleted: true } => NodeState.Completed,
        { handledIsUnlocked: true } => NodeState.Unlocked,
        _ => NodeState.Locked,
    };

    private void StartCoinHop()
    {
        StopCoinCoro();
        if (IsWorking && !IsBoss && State == NodeState.Completed) coinEnumerator = StartRoutine(CoinEnumerator());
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
