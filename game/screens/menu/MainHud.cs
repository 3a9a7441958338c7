using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The bar below the menu, with a tab for each part of the game.</summary>
public sealed class MainHud : HudWindow, ISampled
{
    private const float RefreshSeconds = 2, SinkSeconds = 0.15f;

    public TabButton inventory = null!, endless = null!, playSaga = null!, multiplayer = null!, shop = null!;

    /// <summary>The marks that say that something waits in the shop, or among the cards.</summary>
    public SceneItem dailyChestAvailable = null!, cardUpgradeAvailable = null!;

    public Placement bar = null!;

    /// <summary>How far the bar sinks while no tab is active, to make room for the button of an intro.</summary>
    public float sunkBy;

    private readonly Endings untilHidden = new();

    public enum ActiveButton { Inventory = 0, Endless = 1, PlaySaga = 2, Multiplayer = 3, Shop = 4, None = 5 }

    public static MainHud Current => Core.UI.GetOrLoadWindow<MainHud>()
        ?? throw new InvalidOperationException("The blueprint of the MainHud is missing.");

    public ActiveButton currentActiveButton { get; private set; } = ActiveButton.None;

    // In the order of ActiveButton.
    private TabButton[] Tabs => field ??= [inventory, endless, playSaga, multiplayer, shop];

    internal static UnlockModeModule Modes => UnlockModeModule.Instance;

    public void InventoryButton()
    {
        if (Press(inventory)) MenuTabs.Open(UIManager.ActiveTab.Cards);
    }

    public void EndlessButton()
    {
        if (!Press(endless)) return;
        if (Modes.IsOpen(MainMode.Endless)) MenuTabs.Open(UIManager.ActiveTab.Endless);
        else UnlockModeWindow.Show(MainMode.Endless);
    }

    public void SagaButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        MenuTabs.Open(UIManager.ActiveTab.Saga);
    }

    public void MultiplayerButton()
    {
        if (!Press(multiplayer)) return;
        if (!ConnectionModule.Instance.IsConnectedToServer) CheckConnectionWindow.Show(isCheckingConnection: false);
        else if (Modes.IsOpen(MainMode.Multiplayer)) MenuTabs.Open(UIManager.ActiveTab.Multiplayer);
        else UnlockModeWindow.Show(MainMode.Multiplayer);
    }

    public void ShopButton()
    {
        if (Press(shop)) MenuTabs.Open(UIManager.ActiveTab.Shop);
    }

    public void SetInventoryTab() => Choose(ActiveButton.Inventory);

    public void SetEndlessHud() => Choose(ActiveButton.Endless);

    public void SetSagaTab() => Choose(ActiveButton.PlaySaga);

    public void SetShopHud() => Choose(ActiveButton.Shop);

    public void SetMultiplayerHud() => Choose(ActiveButton.Multiplayer);

    public void SetNoneTab() => Choose(ActiveButton.None);

    /// <summary>Goes to a tab without the click, because its window has come to the front.</summary>
    public void Follow(ActiveButton button)
    {
        if (button == ActiveButton.Inventory && !Tutorial.IsFinished) WildCardChooseBoard.allCards = false;
        SetTab(button, button switch
        {
            ActiveButton.Inventory => Core.UI.GetOrLoadWindow<InventoryHud>(),
            ActiveButton.Endless => Core.UI.GetOrLoadWindow<FramesHud>(),
            ActiveButton.PlaySaga => Core.UI.GetWindow<SagaHud>(),
            ActiveButton.Shop => Core.UI.GetOrLoadWindow<ShopHud>(),
            _ => null,
        });
    }

    /// <summary>Leaves all tabs for a level's intro, under which the sign of the world stays.</summary>
    public void FollowIntro() =>
        SetTab(ActiveButton.None, SagaWindow.Current.IsVisible ? Core.UI.GetWindow<SagaHud>() : null);

    /// <summary>Shows the bar as the goal of flights, with no tab to press until it follows a window again.</summary>
    public void ShowLocked()
    {
        foreach (var tab in Tabs) tab.Interactable = false;
        Show();
    }

    /// <summary>Gives one button the active look, and brings all marks up to date.</summary>
    public void SetActiveTab(ActiveButton activeButton)
    {
        for (var i = 0; i < Tabs.Length; i++) Tabs[i].SetLook(LookOf((ActiveButton)i, activeButton));
        var (isEndlessOpen, isDuelOpen) = (Modes.IsOpen(MainMode.Endless), Modes.IsOpen(MainMode.Multiplayer));
        endless.SetLock(isEndlessOpen || activeButton == ActiveButton.Endless ? null : Modes.EndlessProgress);
        multiplayer.SetLock(isDuelOpen || activeButton == ActiveButton.Multiplayer ? null : Modes.MultiProgress);
        SetDailyChestIndicator();
        SetCardUpgradeIndicator();
    }

    public void RefreshMultiplayerButton() =>
        multiplayer.SetLook(LookOf(ActiveButton.Multiplayer, currentActiveButton));

    public void SetDailyChestIndicator() =>
        dailyChestAvailable.IsActive = Tutorial.IsFinished && ChestsManager.IsFreeChestReady;

    public void SetCardUpgradeIndicator() => cardUpgradeAvailable.IsActive = PlayerCards.IsAnyCardUpgradeAvailable;

    public void HideContextHuds()
    {
        ContextHuds.HideLastHud();
        foreach (var tab in Tabs) tab.Interactable = true;
    }

    void ISampled.ShowSample() => SetTab(ActiveButton.PlaySaga);

    protected override void OnWillShow()
    {
        base.OnWillShow();
        SetActiveTab(currentActiveButton);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Core.UI.GetWindow<TopHud>()?.Show();
        if (StartRoutine(RefreshMultiplayerButtonEnumerator()) is { } refreshing) untilHidden.Add(refreshing.Stop);
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        untilHidden.EndAll();
    }

    // False while the tutorial leads the way.
    private static bool Press(TabButton tab)
    {
        if (Tutorial.IsFinished) Core.Audio.PredefinedSounds.ButtonClick.Play();
        else tab.Rock();
        return Tutorial.IsFinished;
    }

    private void Choose(ActiveButton button)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Follow(button);
    }

    private void SetTab(ActiveButton button, HudWindow? contextHud = null)
    {
        currentActiveButton = button;
        if (button is ActiveButton.Inventory or ActiveButton.Endless or ActiveButton.Multiplayer)
            ColorsManager.selectedSet = 0;   // they lie in no world
        SetActiveTab(button);
        if (contextHud?.Key != ContextHuds.currentActiveContext) ContextHuds.HideLastHud();   // or it would blink
        if (contextHud is not null)
            ContextHuds.ShowContextHud(
                contextHud.Key, Core.UI.GetWindow<EndlessWindow>()?.endlessSlotPanelsSelectorFrame);
        for (var i = 0; i < Tabs.Length; i++) Tabs[i].Interactable = i != (int)button;
        var height = bar.Size.Y / 2 - (button == ActiveButton.None ? sunkBy : 0);
        bar.StopTweens();
        bar.MoveAnchoredTo(new Vector2(0, height), SinkSeconds);
    }

    private static string LookOf(ActiveButton button, ActiveButton active) => button switch
    {
        _ when button == active => TabButton.Active,
        not ActiveButton.PlaySaga when !Tutorial.IsFinished => TabButton.Disabled,
        ActiveButton.Multiplayer when !ConnectionModule.Instance.IsConnectedToServer => TabButton.Disabled,
        _ => TabButton.Inactive,
    };

    // The network comes and goes, and the free chest drifts in, while the bar stands.
    private IEnumerator RefreshMultiplayerButtonEnumerator()
    {
        while (true)
        {
            yield return Wait.RealSeconds(RefreshSeconds);
            RefreshMultiplayerButton();
            SetDailyChestIndicator();
            SetCardUpgradeIndicator();
        }
    }
}
