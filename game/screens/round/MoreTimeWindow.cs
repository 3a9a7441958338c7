/*
 * Runs one offer from OnWillShow, which takes a pause and turns the board effects off, to Close,
 * which gives the pause back and hides the window. Spent gems and a finished video both lead to
 * ResumeGame, which adds the time and restarts the clock before closing. Giving up closes without
 * added time. The draw in showAd, made anew at each showing, decides whether an offer and its
 * refusal are reported.
 */
using ExponeaEvents;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// Offers more time for a level, for gems or for a video. Whoever shows it has paused the round's clock; the window
/// resumes it, and holds the level's obstacles until then.
/// </summary>
public sealed class MoreTimeWindow : ModalWindow, ISampled
{
    private const string Gems = DefinedStrings.hardCurrency, VideoKey = "VIDEO";
    private const string Location = "time_challenge_mode", Reward = "extra_time";
    private const float AfterVideoSeconds = 1;

    /// <summary>In gems.</summary>
    public int extraTimeCost = 10;

    /// <summary>In seconds.</summary>
    public int timeAmount = 30;

    /// <summary>From 0 to 1.</summary>
    public float chanceToEnableAdButton = 1;

    public SceneItem watchAdButtonSceneItem = null!;
    public Label extraTimeCostLabel = null!, extraTimeAmountLabel = null!;

    /// <summary>Holds all buttons.</summary>
    public CanvasGroup choices = null!;

    private bool showAd;
    /// <summary>
    /// Held from OnWillShow until Close, and also handed to GameManager.UntilRoundEnds, so Close is
    /// not its only holder.
    /// </summary>
    private IDisposable? pause;

    public void BuyTimeButton()
    {
        // The check itself takes the gems. If it fails, no time is added and this window stays
        // open, so the player can try again after the shop.
        if (!Core.Store.TryReduceCurrency(Gems, extraTimeCost))
        {
            CoinsShopWindow.OpenFor(Gems);
            return;
        }
        ExponeaWrapper.LogGemsPayment("buy_more_time", extraTimeCost, 1, Reward);
        if (showAd) Report("declined");
        ResumeGame();
    }

    public void WatchAdButton()
    {
        Report("played");
        Core.Adverts.Videos.Show(VideoKey, VideoWatched);
    }

    /// <summary>Loses the level.</summary>
    public void GiveUpButton()
    {
        if (showAd) Report("declined");
        // The pause is released before the level is lost. Without a scenario or a StarLevel, the
        // window just closes.
        Close();
        GameManager.Instance.currentScenario?.StarLevel?.Lose();
    }

    /// <summary>
    /// Only a finished video with this window's key earns the time; a canceled one is reported and
    /// leaves the choices usable.
    /// </summary>
    public void VideoWatched(string videoKey, VideoPlaybackResult result)
    {
        var provider = Core.Plugins?.Ads.Video.LastShown?.ProviderId;
        if (result == VideoPlaybackResult.Canceled) Report("canceled", provider);
        if (result != VideoPlaybackResult.Finished || videoKey != VideoKey) return;
        Report("finished", provider);
        choices.interactable = false;   // the time is won; it must not be bought on top
        // Counted in real time, because the window still holds its pause during this delay.
        new Sequence().Delay(AfterVideoSeconds).InRealTime().OwnedBy(this).Then(ResumeGame);
    }

    public void ResumeGame()
    {
        // Blocks a second press while the window hides, which would add the time twice.
        choices.interactable = false;
        Timer.AddTime(timeAmount);
        Timer.ResumeMasterTimer();
        OnBoardEffectsManager.EnableEffect(true);
        Close();
    }

    void ISampled.ShowSample() => ShowOffer();

    protected override void Initialize()
    {
        base.Initialize();
        var videos = Core.Adverts.Videos;
        videos.AvailabilityChanged += ShowVideoButton;
        UntilDestroyed.Add(() => videos.AvailabilityChanged -= ShowVideoButton);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        // Undoes the lock that ResumeGame or a finished video left from an earlier showing.
        choices.interactable = true;
        GameManager.UntilRoundEnds.Add(pause = GameManager.HoldPause());
        OnBoardEffectsManager.EnableEffect(false);
        // With a chance of 0.25, a draw of 0.2 lets the video be offered if one is available,
        // while 0.6 rules it out.
        showAd = Dice.Luck.Value <= chanceToEnableAdButton && Core.Adverts.Videos.IsAvailable(VideoKey);
        ShowVideoButton(VideoKey, showAd);
        if (showAd) Report("offered");
        ShowOffer();
    }

    private void ShowOffer()
    {
        extraTimeCostLabel.SetNumber(extraTimeCost);
        extraTimeAmountLabel.SetText("MoreSeconds", timeAmount);
    }

    private void ShowVideoButton(string videoKey, bool isAvailable)
    {
        // The event passes a key, and changes to other videos must not touch this button.
        if (videoKey == VideoKey) watchAdButtonSceneItem.IsActive = isAvailable;
    }

    private void Close()
    {
        pause?.Dispose();
        Hide();
    }

    private void Report(string action, string? provider = null) =>
        ExponeaWrapper.LogAdView(action, Location, Reward, timeAmount, provider);
}
