using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Says that the network is missing, and lets the player try again or go on without it.</summary>
public sealed class CheckConnectionWindow : ModalWindow, IBackRequestHandler
{
    public Label titleLabel = null!, subtitleLabel = null!;
    public SceneItem retryButton = null!, playOfflineButton = null!;
    public Effect shakeEffect = null!;

    public override int RenderLayer => 10;

    // A chest asks for it from the shop.
    public override int HierarchyPower => 6;

    /// <param name="isCheckingConnection">It only asks for patience, and has no buttons.</param>
    public static void Show(bool isCheckingConnection)
    {
        if (Core.UI.GetOrLoadWindow<CheckConnectionWindow>() is not { } window) return;
        window.titleLabel.SetText(isCheckingConnection ? "CheckingNetwork" : "NetworkError");
        window.subtitleLabel.SetText(isCheckingConnection ? "TryingReachServer" : "NoConnection");
        window.retryButton.IsActive = window.playOfflineButton.IsActive = !isCheckingConnection;
        if (!window.IsVisible) window.Show();
    }

    public void RetryButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (ConnectionModule.Instance.IsConnectedToServer) Hide();
        else shakeEffect.Restart();
    }

    public void PlayOfflineButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        ConnectionModule.Instance.IsPlayingOffline = true;
        Hide();
        Tutorial.StartTutorial();
    }

    public void ProcessBackRequest() => PlayOfflineButton();

    protected override void OnHidden()
    {
        base.OnHidden();
        if (Core.UI.GetCurrentFocusedWindow() is null) MenuTabs.Open(UIManager.ActiveTab.Saga);
    }
}
