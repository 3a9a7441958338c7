using System.Collections;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>The world map, which is the game's home. It shows one world at a time.</summary>
public sealed partial class SagaWindow : StandardWindow, IBackRequestHandler, IUnfolding, ISampled
{
    private const float TutorialShowSeconds = 1.5f, TutorialDelay = 1;

    public MapScroll scrollView = null!;
    public Placement contentTransform = null!;
    public MapContent content = null!;
    public LockedWorldPanel lockedWorldSceneItem = null!;
    public MapDimmer loadingDimmerEffect = null!;
    public BossFightPopUp bossFightPopUp = null!;
    public StarsCounter starsCounter = null!;
    public LastDuel lastDuel = null!;

    /// <summary>Leads to the shop while its free chest is ready.</summary>
    public SceneItem dailyChestAvailable = null!;

    /// <summary>The shade behind the top bar; the tutorial's first show has none.</summary>
    public SceneItem topMask = null!;

    /// <summary>The next show is the tutorial's first one, which takes its time.</summary>
    public bool isTutorial;

    private readonly MapAmbience ambient = new();
    private bool keepsNewsBack;
    private Routine? homecoming;

    public event Action<string>? WorldShown;

    /// <summary>A star has landed in the shown world, or its boss has fallen asleep.</summary>
    public event Action? Revealed;

    public static SagaWindow Current => Core.UI.GetWindow<SagaWindow>()
        ?? throw new InvalidOperationException("The scene that holds the SagaWindow is not loaded.");

    /// <summary>The world that was shown last; empty until there was one.</summary>
    public static string CurrentWorldID
    {
        get => Core.Data.GetProperty("CURRENT_SAGA_WORLD", "").Value;
        private set => Core.Data.GetProperty("CURRENT_SAGA_WORLD", "").Value = value;
    }

    /// <summary>The world's view; none while the window is hidden.</summary>
    public World? currentWorld => content.World;

    /// <summary>The map reveals what was won, or is about to open the next level's intro.</summary>
    public bool IsUnfolding => IsEnabled && homecoming is { IsDone: false };

    public override int RenderLayer => 1;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    // The map stays where the last level was played; but a new run does not begin in a world that is done with.
    private static string HomeWorld
    {
        get
        {
            var home = Story.HomeWorld ?? KeptWorld;
            return GameVariables.isInitialMenu && Story.IsWorldDone(home) ? Story.NextNode?.worldID ?? home : home;
        }
    }

    private static string KeptWorld => Story.worldIDs.Contains(CurrentWorldID) ? CurrentWorldID : Story.worldIDs[0];

    /// <summary>Has the bosses of the signs read in the background, and the world on which the map will open.</summary>
    public static void ReadAhead() => Blueprints.ReadSoon(SagaTweaker.config.bosses.Select(BossFigure.BlueprintOf)
        .Concat(MapContent.BlueprintsOf(HomeWorld)));

    /// <summary>Opens the map on the world that it showed last.</summary>
    public void Show(bool isRestoringOrInitial) => Show(KeptWorld, isRestoringOrInitial);

    public void Show(string worldID, bool isRestoringOrInitial)
    {
        keepsNewsBack = false;
        Open(worldID, isRestoringOrInitial);
    }

    /// <summary>Reveals what was won, and leads on to the next level.</summary>
    public void ComeHome(bool isInitial) => homecoming = StartRoutine(new Homecoming(this, isInitial).Run());

    /// <summary>
    /// Shows the map at once in place of the round's window, which is about to go with its scene. What was won is kept
    /// back until <see cref="RevealNews"/>, for an advert or a chest may come first.
    /// </summary>
    public void Cover()
    {
        Core.UI.GetWindow<GameWindow>()?.HideWithoutTransition();
        keepsNewsBack = true;
        Open(HomeWorld, atOnce: true);
    }

    /// <summary>Lets the stars land and the rope grow for what was won since the map was last looked at.</summary>
    public void RevealNews()
    {
        keepsNewsBack = false;
        currentWorld?.RefreshSagaMap();
    }

    public void ShowWorld(string worldID, bool forceRefresh = false)
    {
        StopRoutine(switching);
        ChooseColors(worldID);
        if (forceRefresh || currentWorld is not { IsStale: false } || currentWorld.WorldID != worldID)
            LoadWorld(worldID);
        loadingDimmerEffect.Lift();
        if (currentWorld is not { } world) return;
        RefreshScrollViewInput();
        SetHeightActiveNode(world.GetPositionLastPlayedNode());
        world.CullObjects(scrollView.Height, isInit: true);
        if (!world.IsRevealing) starsCounter.ShowIfGated(worldID);   // first: new stars are added as they land
        if (!keepsNewsBack) world.RefreshSagaMap();
        if (world.IsUnlocked) GameSave.SeeWorld(worldID);
        lockedWorldSceneItem.SetLockedStateWorld(world.IsUnlocked ? null : SagaTweaker.config.GetLockedWorld(worldID));
        if (starsCounter.Item.IsActive) StarsTutorial.Instance.Start();
        ambient.Follow(world);
        if (world.IsUnlocked) world.StartParticles();
        else world.ClearParticles();
        CheckIfPortalsAvailable();
        if (IsVisible) StartRoutine(GoOnWithTutorial());
        Guard.Each(WorldShown, listener => listener(worldID));
    }

    /// <summary>Lets the map scroll and come alive, as soon as the tutorial has ended.</summary>
    public void Release()
    {
        RefreshScrollViewInput();
        if (IsEnabled) currentWorld?.OnFocused();
    }

    public void OnCurrentWorldWillHide() => currentWorld?.ClearParticles();

    /// <summary>Opens the shown world for its fee, or offers the shop when the player lacks it.</summary>
    public void UnlockButton()
    {
        if (currentWorld is not { IsUnlocked: false } world) return;
        if (SagaTweaker.config.GetLockedWorld(world.WorldID) is not { } toll) return;
        if (!WSResourcesManager.config.isTestModeEnabled && !toll.TryPay())
        {
            CoinsShopWindow.OpenFor(toll.currencyID);
            return;
        }
        world.UnlockWorld();
        GameSave.SaveNow();
        Core.Audio.Play("levelUnlocked");
        ShowWorld(world.WorldID, forceRefresh: true);
    }

    public void ShopButton() => Core.UI.GetWindow<TopHud>()?.ShopButton();

    /// <summary>For testers: begins the next repetition of the shown world alone.</summary>
    public void AddWorldRepetition()
    {
        GameSave.AddWorldRepetition(CurrentWorldID);
        Story.ClearWorldProgress(CurrentWorldID);
        ShowWorld(CurrentWorldID, forceRefresh: true);
    }

    public void ShowBossFightPopUp() => bossFightPopUp.Show();

    public void SetDailyChestIndicator() =>
        dailyChestAvailable.IsActive = Tutorial.IsFinished && ChestsManager.IsFreeChestReady;

    public void ProcessBackRequest()
    {
        if (Tutorial.IsFinished) WordsearchUtil.ShowExitGamePopup();
    }

    void ISampled.ShowSample()
    {
        // On the last voyage a boss has the longest number and the largest bag.
        GameSave.SetNewGamePlus(StoryPathConfig.LastRepetition);
        Story.SetNextStoryPathNode(worldNumber: 3, levelNumber: 5);
        Story.GetNextStoryPathNode();
        foreach (var node in Story.nodes) node.Change(data => data.revealedStars = data.stars);
        ShowWorld(Story.currentWorld, forceRefresh: true);
    }

    protected override void Initialize()
    {
        base.Initialize();
        scrollView.Moved += height => currentWorld?.CullObjects(height, isInit: false);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ShowWorld(KeptWorld);
        Core.UI.GetWindow<SagaHud>()?.Show();
    }

    protected override void OnShown()
    {
        base.OnShown();
        // A chest that has opened meanwhile keeps its letters.
        if (Core.UI.GetWindow<OpenChestWindow>() is { IsHidden: true })
            FallingLettersController.Instance?.StopParticles();
        StartRoutine(GoOnWithTutorial());
    }

    // A window above may have shown a level of another world, or begun new game plus.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetDailyChestIndicator();
        if (currentWorld is not { } world) return;
        ChooseColors(world.WorldID);
        if (world.IsStale) HideCurrentAndShowWorld(Story.worldIDs[0]);
        else world.OnFocused();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        currentWorld?.OnUnfocused();
        bossFightPopUp.Hide();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        ambient.Follow(null);
    }

    protected override void OnHidden()
    {
        Core.UI.GetWindow<SagaHud>()?.HideWithoutTransition();
        content.Clear();
        keepsNewsBack = false;
        base.OnHidden();
    }

    private void Open(string worldID, bool atOnce)
    {
        CurrentWorldID = worldID;
        if (currentWorld is not null) ShowWorld(worldID);
        if (IsVisible || IsShowing) return;
        topMask.IsActive = !isTutorial;
        if (isTutorial) ShowSlowly();
        else if (atOnce) ShowWithoutTransition();
        else Show();
    }

    private void ShowSlowly()
    {
        var usual = showTransitionTime;
        (showTransitionTime, isTutorial) = (TutorialShowSeconds, false);
        Show(Restore, Restore);

        void Restore() => showTransitionTime = usual;
    }

    private static void ChooseColors(string worldID)
    {
        ColorsManager.SetGameColor(worldID);
        ColorsManager.SetMapColor(worldID);
    }

    private void LoadWorld(string worldID)
    {
        foreach (var paint in Item.GetAll<WorldPaint>()) paint.Apply();
        if (content.Load(worldID) is not { } world) return;
        CurrentWorldID = worldID;
        scrollView.SetContentHeight(world.height);
        world.Revealed += () => Revealed?.Invoke();
        world.WayGrows += height => SetHeightActiveNodeAnimated(height, GlideSeconds);
        world.StarLanded += starsCounter.CountStar;
    }

    private IEnumerator GoOnWithTutorial()
    {
        yield return Wait.RealSeconds(TutorialDelay);
        if (bossFightPopUp.IsShown || Core.UI.GetWindow<LevelInfoWindow>() is { IsHidden: false }) yield break;
        var goOn = GameSave.setTutorialHoleOnWorldShown;
        GameSave.setTutorialHoleOnWorldShown = null;
        goOn?.Invoke();
    }
}
