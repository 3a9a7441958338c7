using System.Numerics;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Says how far a locked mode is, and offers it for coins, or once for a video.</summary>
public sealed class UnlockModeWindow : ModalWindow, IBackRequestHandler, ISampled
{
    // Long enough to see the coins go.
    private const float OpeningDelay = 0.5f;

    public Label modeLabel = null!, levelLabel = null!, priceLabel = null!;

    /// <summary>What waits behind the boom.</summary>
    public SceneItem endlessPicture = null!, duelPicture = null!;

    /// <summary>The rope from the start to the tug, which stands at its end.</summary>
    public Placement progress = null!;

    public Image captain = null!;

    private MainMode currentMode;

    public override int RenderLayer => 6;

    private UIManager.ActiveTab Tab =>
        currentMode == MainMode.Endless ? UIManager.ActiveTab.Endless : UIManager.ActiveTab.Multiplayer;

    public static void Show(MainMode mode)
    {
        if (Core.UI.GetOrLoadWindow<UnlockModeWindow>() is not { } window) return;
        window.Prepare(mode, UnlockModeModule.Instance.LevelsCompleted.Count);
        window.Show();
        MenuTabs.HideIntro();
    }

    public void BuyButton()
    {
        ProcessBackRequest();
        if (UnlockModeModule.Instance.TryBuy(currentMode))
            Core.FrameBehaviourHost.InvokeAfterRealtime(OpenBoughtMode, OpeningDelay);
        else
            ShopDialogs.TellShortfall(DefinedStrings.softCurrency, () => MenuTabs.OpenShop("Coins"));
    }

    public void TryButton()
    {
        ProcessBackRequest();
        var mode = currentMode;
        Core.Adverts.Videos.Show("VIDEO", VideoWatched, earned: () => UnlockModeModule.Instance.GrantTrial(mode));
    }

    public void VideoWatched(string key, VideoPlaybackResult result)
    {
        if (result == VideoPlaybackResult.Finished) MenuTabs.Open(Tab);
    }

    public void ProcessBackRequest()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    void ISampled.ShowSample() => Prepare(MainMode.Endless, levelsDone: 12);

    private void Prepare(MainMode mode, int levelsDone)
    {
        currentMode = mode;
        var (isEndless, needed) = (mode == MainMode.Endless, UnlockModeModule.LevelsNeeded(mode));
        (endlessPicture.IsActive, duelPicture.IsActive) = (isEndless, !isEndless);
        modeLabel.SetText(isEndless ? "EndlessModeLabel" : "DuelModeLabel");
        levelLabel.SetText(needed - levelsDone > 1 ? "MoreLevels" : "MoreLevel", needed - levelsDone);
        priceLabel.SetNumber(UnlockModeModule.Price);
        progress.AnchorMax = new Vector2(levelsDone / (float)needed, 1);
        captain.Picture = AvatarsManager.UserAvatar;
    }

    private void OpenBoughtMode()
    {
        if (IsHidden && Core.States.CurrentState is MenuState) MenuTabs.Open(Tab);
    }
}
