using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The bar below the player's own screens: it leads to the captains, to the settings and back.</summary>
public sealed class SettingsHud : HudWindow, ISampled
{
    public TabButton avatarsTab = null!, settingsTab = null!;

    private SlideEffector? avatarsEffector, settingsEffector;
    private bool isEffectorsInitialized;

    /// <summary>In the order in which their windows slide past each other.</summary>
    public enum ActiveButton { PlayerProfile = 0, Avatars = 1, Flags = 2, Settings = 3, None = 4 }

    public static SettingsHud Current => Core.UI.GetOrLoadWindow<SettingsHud>()
        ?? throw new InvalidOperationException("The blueprint of the SettingsHud is missing.");

    public ActiveButton lastActiveButton { get; private set; } = ActiveButton.None;

    private static AvatarsWindow? Captains => Core.UI.GetWindow<AvatarsWindow>();

    private static SettingsWindow? Settings => Core.UI.GetOrLoadWindow<SettingsWindow>();

    /// <summary>Shows the bar while one of its windows is in front, and hides it otherwise.</summary>
    public static void Follow(IFocusable? focused)
    {
        var tab = focused switch
        {
            AvatarsWindow => ActiveButton.Avatars,
            FlagWindow => ActiveButton.Flags,
            SettingsWindow => ActiveButton.Settings,
            _ => ActiveButton.None,
        };
        if ((tab == ActiveButton.None ? Core.UI.GetWindow<SettingsHud>() : Current) is not { } bar) return;
        bar.SetActiveTab(tab);
        if (tab == ActiveButton.None) bar.Hide();
        else bar.Show();
    }

    /// <summary>Hides the captains and the flags, which would keep the focus from any other window.</summary>
    public static void HideCovers()
    {
        Captains?.HideIfThere();
        Core.UI.GetWindow<FlagWindow>()?.HideIfThere();
    }

    /// <summary>The player's profile is the captain, who cannot be changed in the middle of a round.</summary>
    public void PlayerProfileButton()
    {
        if (Core.States.CurrentState is MenuState) AvatarButton();
    }

    public void SettingsButton()
    {
        // Any other window in front waits for an answer.
        var front = Core.UI.GetCurrentFocusedWindow();
        if (front is not (StandardWindow or LevelInfoWindow or ShopWindow or AvatarsWindow or FlagWindow)) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        // The settings count as hidden until the window before them has left, and a double click is quicker.
        var isAskedFor = lastActiveButton == ActiveButton.Settings;
        SetActiveTab(ActiveButton.Settings);
        if (front is StandardWindow) Settings?.Show();
        else if (!isAskedFor && Settings is { IsHidden: true } covered) covered.ShowWithoutTransition();
        MenuTabs.HideIntro();
        Core.UI.GetWindow<ShopWindow>()?.HideIfThere();
        HideCovers();
    }

    public void AvatarButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        SetActiveTab(ActiveButton.Avatars);
        Captains?.Show();
        Core.UI.GetWindow<FlagWindow>()?.HideIfThere();
    }

    /// <summary>Leaves all of the player's own screens for the map.</summary>
    public void BackButton()
    {
        SetActiveTab(ActiveButton.None);
        // The captains may lie over the map itself, and then leave its intro as it is.
        if (Core.UI.GetWindow<SettingsWindow>() is { IsHidden: false }
            || UIManager.lastActiveTab != UIManager.ActiveTab.Saga)
            MenuTabs.Open(UIManager.ActiveTab.Saga);
        Core.UI.GetWindow<ShopWindow>()?.HideIfThere();
        HideCovers();
    }

    /// <summary>Marks a tab, and sets the sides to which the old window leaves and from which the new comes.</summary>
    public void SetActiveTab(ActiveButton activeButton)
    {
        var last = lastActiveButton;
        if (activeButton == last) return;
        lastActiveButton = activeButton;
        Aim(last, other: activeButton);
        Aim(activeButton, other: last);
        if (activeButton == ActiveButton.None) return;   // the bar fades away as it is
        Mark(avatarsTab, activeButton == ActiveButton.Avatars);
        Mark(settingsTab, activeButton == ActiveButton.Settings);
    }

    /// <summary>What slides the window of a tab in and out; none for a tab without one.</summary>
    public SlideEffector? GetTabEffector(ActiveButton activeButton)
    {
        if (activeButton == ActiveButton.Settings && settingsEffector is null && Settings is not null)
            InitializeEffectors(forceInitialize: true);
        return activeButton switch
        {
            ActiveButton.PlayerProfile or ActiveButton.Avatars => avatarsEffector,
            ActiveButton.Settings => settingsEffector,
            _ => null,
        };
    }

    /// <summary>Takes the effectors of the windows that are loaded; the settings load when first asked for.</summary>
    public void InitializeEffectors(bool forceInitialize)
    {
        if (isEffectorsInitialized && !forceInitialize) return;
        avatarsEffector ??= EffectorOf(Captains?.slide);
        settingsEffector ??= EffectorOf(Core.UI.GetWindow<SettingsWindow>()?.slide);
        isEffectorsInitialized = true;
    }

    void ISampled.ShowSample() => SetActiveTab(ActiveButton.Settings);

    protected override void Initialize()
    {
        base.Initialize();
        InitializeEffectors(forceInitialize: false);
    }

    protected override void OnWillShow()
    {
        Core.UI.GetWindow<TopHud>()?.SetPlayerButtonActive(true);
        base.OnWillShow();
    }

    protected override void OnWillHide()
    {
        Core.UI.GetWindow<TopHud>()?.SetPlayerButtonActive(false);
        base.OnWillHide();
    }

    private static SlideEffector? EffectorOf(Effect? slide)
    {
        slide?.Initialize();
        return slide?.GetEffector<SlideEffector>();
    }

    // A window slides on the side on which its tab lies, seen from the other tab.
    private void Aim(ActiveButton tab, ActiveButton other)
    {
        if (GetTabEffector(tab) is not { } effector) return;
        var side = tab < other != Stage.Current.Layout.IsMirrored ? SlideDirection.Left : SlideDirection.Right;
        UIManager.RecalculateEffector(effector, other == ActiveButton.None ? SlideDirection.Top : side);
    }

    private static void Mark(TabButton tab, bool isActive)
    {
        tab.SetLook(isActive ? TabButton.Active : TabButton.Inactive);
        tab.Interactable = !isActive;
    }
}
