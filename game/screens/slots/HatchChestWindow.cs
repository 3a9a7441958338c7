using System.Collections;
using System.Numerics;
using ExponeaEvents;
using Trelvane;
using Trelvane.Advertisements;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>
/// A chest of the slots, close up: its clock is started here, cut short by a video, or skipped for gems.
/// </summary>
public sealed class HatchChestWindow : ModalWindow, IBackRequestHandler, ISampled
{
    private const string VideoKey = "VIDEO";

    public ChestAnimator animator = null!;
    public Label title = null!, timerLabel = null!, openLabel = null!, priceLabel = null!;
    public ProgressRing timerRing = null!;
    public SceneItem payWall = null!, watchAdButton = null!;

    private Chest currentChest = new();

    public override int HierarchyPower => 5;

    private bool CanStart => currentChest.state == Chest.ChestState.Closed && ChestsManager.HatchingAvailable;

    public static void Show(Chest chest)
    {
        if (Core.UI.GetOrLoadWindow<HatchChestWindow>() is not { } window) return;
        window.currentChest = chest;
        if (window is { IsVisible: true, IsHiding: false }) window.ShowChest();
        else window.Show();
    }

    public void OpenChestButton()
    {
        if (IsHiding) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (CanStart)
        {
            currentChest.StartHatching();
            timerRing.Placement.PunchScale(new Vector3(0.2f), 0.3f, vibrato: 4).InRealTime();
            animator.HatchChest();
            Refresh();
        }
        else if (currentChest.GetCurrentChestState() == Chest.ChestState.Open || currentChest.TryPayOpenCost())
        {
            Hide();
            ChestsManager.ConsumeChest(currentChest);
        }
    }

    public void AdVideoButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Report(Analytics.adActionPlayed);
        Core.Adverts.Videos.Show(VideoKey, (_, result) => EndVideo(result), earned: currentChest.SpeedUpByVideo);
    }

    public void CloseButton()
    {
        if (!Tutorial.IsFinished) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void ProcessBackRequest() => CloseButton();

    public void ShowSample()
    {
        currentChest = new Chest(DefinedStrings.chest_01, "");
        currentChest.StartHatching();
        ShowChest();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        var videos = Core.Adverts.Videos;
        videos.AvailabilityChanged += FollowVideos;
        UntilDeactivated.Add(() => videos.AvailabilityChanged -= FollowVideos);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (currentChest.ID.Length > 0) ShowChest();
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (currentChest.state == Chest.ChestState.Hatching) animator.HatchChest();
        StartRoutine(CountDown());
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        animator.StopAnimate();
    }

    private void ShowChest()
    {
        title.SetText($"{currentChest.ID}Name");
        animator.picture.Show(currentChest.ID);
        watchAdButton.IsActive = false;
        Refresh();
    }

    private IEnumerator CountDown()
    {
        while (currentChest.GetCurrentChestState() != Chest.ChestState.Open)
        {
            Refresh();
            yield return Wait.RealSeconds(1);
        }
        timerLabel.SetText("ChestOpenLabel");
        Hide();
    }

    private void Refresh()
    {
        var isHatching = currentChest.state == Chest.ChestState.Hatching;
        var secondsLeft = isHatching ? currentChest.TimeToHatchedChest : currentChest.hatchingTime;
        timerLabel.Text = isHatching || CanStart ? WordsearchUtil.SecondsToTimeString(secondsLeft) : "";
        timerRing.Value = (float)secondsLeft / Math.Max(1, currentChest.hatchingTime);
        openLabel.SetText(CanStart ? "UnlockReward" : "OpenNowLabel");
        payWall.IsActive = !CanStart;
        priceLabel.SetNumber(currentChest.OpenCost);
        var offersVideo = isHatching && Tutorial.IsFinished && Core.Adverts.Videos.IsAvailable(VideoKey);
        if (offersVideo && !watchAdButton.IsActive) Report(Analytics.adActionOffered);
        watchAdButton.IsActive = offersVideo;
    }

    private void FollowVideos(string key, bool isAvailable)
    {
        if (key == VideoKey) Refresh();
    }

    private void EndVideo(VideoPlaybackResult result)
    {
        if (result == VideoPlaybackResult.Failed) return;
        var isWatched = result == VideoPlaybackResult.Finished;
        Report(isWatched ? Analytics.adActionFinished : Analytics.adActionCanceled,
            Core.Plugins?.Ads.Video.LastShown?.ProviderId);
        if (!isWatched) return;
        watchAdButton.IsActive = false;   // the next video is a new offer
        Refresh();
    }

    private static void Report(string action, string? provider = null) => ExponeaWrapper.LogAdView(
        action, Analytics.locationHatchChest, Analytics.rewardReduceHatchingTime,
        ChestRewardsManager.config.AdVideoReduceUnlockTime, provider);
}
