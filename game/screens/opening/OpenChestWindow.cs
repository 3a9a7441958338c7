using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using ExponeaEvents;
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The pier on which every chest and booster bursts open, one owed container after another.</summary>
public sealed class OpenChestWindow : ModalWindow, IBackRequestHandler, IUnfolding, ISampled
{
    private const float ShakeDelay = 0.15f, ShakeSeconds = 1, ShakeStrength = 50, BurstDelay = 1.2f;
    private const float CoverSeconds = 0.5f, PanelsApart = 0.15f;
    private const float RoundLeavesAfter = 1, FarewellSeconds = 1.5f;

    public ContainerPicture container = null!;
    public FallingLettersController fallingLetters = null!;
    public CoinFountain fountain = null!;

    /// <summary>The light that comes out of the open container.</summary>
    public List<CanvasGroup> light = null!;

    /// <summary>Where the rewards come out.</summary>
    public Placement mouth = null!;

    /// <summary>The panel that is copied for each reward, and the places for them.</summary>
    public ChestRewardPanel rewardPanel = null!;

    public List<SceneItem> slots = null!;
    public Button acceptButton = null!;

    private readonly List<ChestRewardPanel> panels = [];
    private readonly Endings untilHidden = new();
    private Phase phase;
    private Unpacking? unpacking;
    private Action? afterLast;

    public event Action? rewardSpawned, summaryShown;

    private enum Phase { Away, Closed, Open, Accepted }

    // Above the shop and a level's intro.
    public override int HierarchyPower => 5;

    public bool IsUnfolding => phase != Phase.Open || acceptButton.Placement.LocalScale.X == 0;

    /// <summary>
    /// The container of the running opening, or else of the next. One that is set is owed, and waits for its turn.
    /// </summary>
    [DisallowNull]
    public static RewardsContainer? rewardsContainerToOpen
    {
        get => Core.UI.GetWindow<OpenChestWindow>()?.unpacking?.Container ?? OwedRewards.NextContainer?.container;
        set => OwedRewards.Owe(value);
    }

    /// <summary>Opens all that is owed, and goes on after the last; at once when nothing is.</summary>
    public static void ShowOwed(Action? then = null)
    {
        var window = OwedRewards.HasContainers
            ? Core.UI.GetOrLoadWindow<OpenChestWindow>()
            : Core.UI.GetWindow<OpenChestWindow>();
        if (window is null or { phase: Phase.Away } && !OwedRewards.HasContainers) then?.Invoke();
        else window?.OpenInTurn(then);
    }

    /// <summary>Owes the container, in the same save as whatever was paid for it, and opens it.</summary>
    public static void Show(RewardsContainer rewardsContainer)
    {
        rewardsContainerToOpen = rewardsContainer;
        ShowOwed();
    }

    public void AcceptButton()
    {
        if (phase != Phase.Open) return;
        phase = Phase.Accepted;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Core.Audio.Play("stamp");
        ExponeaWrapper.Container?.AcceptContainer();
        acceptButton.Placement.StopTweens();
        acceptButton.Placement.ScaleTo(0, PanelsApart).InRealTime().Then(() => acceptButton.Item.IsActive = false);
        if (Core.States.CurrentState is MenuState) MainHud.Current.ShowLocked();   // for the cards
        panels.ForEach(panel => panel.AcceptReward(panel.index * PanelsApart));
        StartRoutine(Leave());
    }

    public void CloseChest()
    {
        container.Open(0, CoverSeconds);
        Core.FrameBehaviourHost.InvokeAfterRealtime(ShowAllRewards, 0.7f);
    }

    public void ShowAllRewards() => summaryShown?.Invoke();

    public void ProcessBackRequest() { }   // the rewards must be taken

    public void ShowSample() => container.Show(DefinedStrings.booster_02);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        (phase, unpacking) = (Phase.Closed, Unpacking.Begin());
        if (Core.UI.GetWindow<TopHud>() is { } topBar) untilHidden.Add(topBar.ShowLocked());
        fallingLetters.StartParticles();
        acceptButton.Item.IsActive = false;
        light.ForEach(part => part.Alpha = 0);
        if (unpacking is null) return;
        container.Show(unpacking.Container.ID);
        container.Placement.Shake(new Vector3(ShakeStrength, ShakeStrength / 4, 0), ShakeSeconds, vibrato: 20)
            .After(ShakeDelay).InRealTime();
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (unpacking is not null) StartRoutine(Burst(unpacking));
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        untilHidden.EndAll();
        fallingLetters.StopParticles();
        fountain.Clear();
        panels.ForEach(panel => panel.Item.Destroy());
        panels.Clear();
        unpacking = null;
        OwedRewards.PayAll();   // in case it was taken away early
        Core.FrameBehaviourHost.InvokeAfterRealtime(GoOn, 0);   // not from inside its own hiding
    }

    private void OpenInTurn(Action? then)
    {
        afterLast += then;
        if (phase == Phase.Away) GoOn();
    }

    private void GoOn()
    {
        phase = OwedRewards.HasContainers ? Phase.Closed : Phase.Away;
        if (phase == Phase.Closed)
        {
            Show(cancelled: () => phase = Phase.Away);
            return;
        }
        var waiting = GameSave.afterChestAction + afterLast;
        GameSave.afterChestAction = afterLast = null;   // first, for they may lead back here
        waiting?.Invoke();
    }

    private IEnumerator Burst(Unpacking opened)
    {
        var isChest = opened.Container.type == RewardsContainer.Type.Chest;
        Core.Audio.Play(isChest ? "openingChest" : "openingBooster");
        yield return Wait.RealSeconds(BurstDelay);
        phase = Phase.Open;
        var rewards = opened.Settle();
        foreach (var reward in rewards)
            if (panels.Count < slots.Count) Spawn(reward, of: Math.Min(rewards.Count, slots.Count));
            else Unpacking.Grant(reward);
        container.Open(1, CoverSeconds);
        light.ForEach(part => part.FadeTo(1, CoverSeconds).InRealTime());
        if (isChest) fountain.Play();
        acceptButton.Item.SpringUp(CoverSeconds);
    }

    private void Spawn(ChestReward reward, int of)
    {
        var panel = Blueprints.Clone(rewardPanel.Item, Item).Get<ChestRewardPanel>()!;
        var place = (2 * panels.Count + 1) * slots.Count / (2 * of);   // a single one in the middle, two at the sides
        panel.Init(panels.Count, reward, slots[Stage.Current.Layout.IsMirrored ? slots.Count - 1 - place : place]);
        panel.Placement.Position = mouth.Position;
        panel.ShowAnimation(panel.index * PanelsApart);
        panels.Add(panel);
        rewardSpawned?.Invoke();
    }

    private IEnumerator Leave()
    {
        yield return Wait.RealSeconds(RoundLeavesAfter);
        if (Core.States.CurrentState is not MenuState) Core.UI.GetWindow<GameWindow>()?.HideIfThere();
        yield return Wait.RealSeconds(FarewellSeconds - RoundLeavesAfter);
        if (Core.States.CurrentState is not MenuState) Core.States.SwitchState<MenuState>();
        Hide();
    }
}
