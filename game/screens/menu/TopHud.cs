using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The bar above the menu: the captain, and what the player owns.</summary>
public sealed class TopHud : HudWindow
{
    public Image profileImage = null!;

    public Label rankLabel = null!;

    /// <summary>The ring on which the tutorial of duels shows the level rising.</summary>
    public ProgressRing progressBar = null!;

    public Label cashLabel = null!, gemsLabel = null!, hintsLabel = null!;

    /// <summary>Lets gains fly to their chips.</summary>
    public AnimCoins currencyAnimator = null!;

    public Button playerProfileButtonSceneItem = null!, coinsShopButtonSceneItem = null!;
    public Button hintsShopButtonSceneItem = null!;

    /// <summary>Holds all buttons.</summary>
    public CanvasGroup bar = null!;

    /// <summary>The buttons that lead to the shop and to the settings; they are there only in the menu.</summary>
    public List<SceneItem> menuButtons = null!;

    /// <summary>The ring around the captain while the player's own screens are open.</summary>
    public SceneItem profileBkgImage = null!;

    /// <summary>The gear; it makes way for the bar that has a tab for the settings.</summary>
    public Button settingsButtonSceneItem = null!;

    private readonly Trelvane.Semaphore locks = new();
    private readonly Dictionary<string, Tween> counting = [];
    private readonly Dictionary<string, long> shown = [];

    /// <summary>The player's level; it stays at the last one that there is.</summary>
    public static int Rank => Math.Min(GameSave.levelsCompleted.Count + 1,
        StoryPathConfig.Instance.PathNodesCount * (StoryPathConfig.LastRepetition + 1));

    /// <summary>Shows the player's level, captain and hints, the hints without counting.</summary>
    public void RefreshProfileInfo()
    {
        rankLabel.SetNumber(Rank);
        profileImage.Picture = AvatarsManager.UserAvatar;
        const string Hints = DefinedStrings.hintCurrency;
        counting.GetValueOrDefault(Hints)?.Stop();
        hintsLabel.SetNumber(shown[Hints] = Core.Store.GetCurrencyCount(Hints));
    }

    /// <summary>The menu begins; the first time is like any other.</summary>
    public void SetMenu(bool isInitialMenu) => RefreshProfileInfo();

    /// <summary>Offers the shop and the settings until the returned ending.</summary>
    public IDisposable ShowMenuButtons()
    {
        menuButtons.ForEach(button => button.IsActive = true);
        return new Ending(() => menuButtons.ForEach(button => button.IsActive = false));
    }

    public void SetPlayerButtonActive(bool enabled) =>
        (profileBkgImage.IsActive, settingsButtonSceneItem.Item.IsActive) = (enabled, !enabled);

    public void ShowPlayerProfileButtons(bool enabled)
    {
        if (enabled) ContextHuds.ShowContextHud(SettingsHud.Current.Key);
        else ContextHuds.HideLastHud();
    }

    public void CoinsShopButton() => OpenShop(ShopConfig.SegmentOf(DefinedStrings.softCurrency));

    public void HintsShopButton() => OpenShop(ShopConfig.SegmentOf(DefinedStrings.hintCurrency));

    public void ShopButton() => OpenShop(segment: null);

    /// <summary>Enables the bar's buttons, or disables them during a tutorial.</summary>
    public void EnableAllButtons(bool enabled)
    {
        foreach (var button in Item.GetAll<Button>(alsoInactive: true)) button.Interactable = enabled;
        if (!Tutorial.IsFinished)   // there is no shop yet
            coinsShopButtonSceneItem.Interactable = hintsShopButtonSceneItem.Interactable = false;
    }

    public void PlayerProfileButton() => SettingsHud.Current.PlayerProfileButton();

    public void SettingsButton() => SettingsHud.Current.SettingsButton();

    /// <summary>
    /// Shows the bar as the goal of flights, with no button to press. The ending leaves it as it was found.
    /// </summary>
    public IDisposable ShowLocked()
    {
        var (wasAway, locked) = (IsHidden || IsHiding, locks.Hold());
        if (wasAway) Show();
        return new Ending(() =>
        {
            locked.Dispose();
            if (wasAway) Hide();
        });
    }

    /// <summary>Counts from what it shows, so that quick changes run into one another.</summary>
    public void RefreshCurrency(string currencyID, long count)
    {
        if (LabelOf(currencyID) is not { } label) return;
        counting.GetValueOrDefault(currencyID)?.Stop();
        var from = shown.GetValueOrDefault(currencyID);
        counting[currencyID] = Motion.Number(0, 1, GameConstants.RefreshCurrencyAnimationTime, share =>
        {
            var now = from + (long)((count - from) * (double)share);
            shown[currencyID] = now;
            label.SetNumber(now);
        }).Ease(Easing.Linear).OwnedBy(label);
    }

    // Does nothing: the bar fades, and has no effector to aim.
    public void InitializeEffectors(bool forceInitialize) { }

    protected override void Initialize()
    {
        base.Initialize();
        playerProfileButtonSceneItem.InvitesWhile = () => Core.States.CurrentState is MenuState;
        locks.Locked += () => bar.interactable = false;
        locks.Unlocked += () => bar.interactable = true;
        UntilDestroyed.Add(Core.Store.ListenToBalances(RefreshCurrency));
        foreach (var currency in Core.Store.GetAllCurrencyIDs())
            RefreshCurrency(currency, Core.Store.GetCurrencyCount(currency));
        UntilDestroyed.Add(AvatarsManager.Choice.Watch(_ => RefreshProfileInfo()));
    }

    protected override void OnShown()
    {
        base.OnShown();
        EnableAllButtons(true);
    }

    private static void OpenShop(string? segment)
    {
        if (!Tutorial.IsFinished) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        MenuTabs.OpenShop(segment);
    }

    private Label? LabelOf(string currencyID) => currencyID switch
    {
        DefinedStrings.softCurrency => cashLabel,
        DefinedStrings.hardCurrency => gemsLabel,
        DefinedStrings.hintCurrency => hintsLabel,
        _ => null,
    };
}
