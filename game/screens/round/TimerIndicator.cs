using System.Numerics;
using Trelvane.Localization;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The clock of an endless round: its time on the outer ring, the word's time on the inner one.</summary>
public sealed class TimerIndicator : FrameBehaviour, ISampled
{
    // As many steps as can be told apart: a ring is drawn anew only when that shows.
    private const float Steps = 360;

    /// <summary>
    /// The rings of the round's time; the second shows behind the first how much a quick word won back.
    /// </summary>
    public ProgressRing fullTimeMask = null!, secondTime = null!, wordTimeImage = null!;

    public TextGraphic timeLeftLabel = null!;
    public Color timeColor, lastColor;

    private Tween? transfer;
    private int shownSeconds = -1;

    public void Enable(bool enabled) => Item.IsActive = enabled;

    /// <summary>Fills both rings, for a round with a clock for each word.</summary>
    public void SetFull() => Begin(wordShare: 1);

    /// <summary>Fills the round's ring, for a round without a clock for each word.</summary>
    public void SetOneClockFull() => Begin(wordShare: 0);

    public void SetVisualProgress(float progress, float? seconds = null)
    {
        fullTimeMask.Value = Stepped(progress);
        if (seconds is not { } left || Math.Max(0, (int)left) == shownSeconds) return;
        shownSeconds = Math.Max(0, (int)left);
        timeLeftLabel.Text = Numbers.Write(shownSeconds);
    }

    public void SetWordVisualProgress(float progress) => wordTimeImage.Value = Stepped(progress);

    /// <summary>Shows how far the round's time will reach, if that is further than now.</summary>
    public void AddTimeToSecondTimer(float progress)
    {
        if (progress <= fullTimeMask.Value || fullTimeMask.Value >= 1) return;
        SecondTimerEnable(true);
        secondTime.Value = progress;
        PlayAddTimeEffect();
    }

    public void SecondTimerEnable(bool enabled) => secondTime.Item.IsActive = enabled;

    public void PlayAddTimeEffect()
    {
        Placement.StopTweens(complete: true);
        Placement.PunchScale(new Vector3(0.12f), 0.4f, vibrato: 6);
    }

    void ISampled.ShowSample()
    {
        SetVisualProgress(0.5f, 9);
        SetWordVisualProgress(0.55f);
        AddTimeToSecondTimer(0.7f);
    }

    protected override void OnActivated()
    {
        UntilDeactivated.Add(Timer.TimeChanged.Listen(ShowTime));
        UntilDeactivated.Add(Timer.SingleWordTimeChanged.Listen(ShowWordTime));
        UntilDeactivated.Add(Timer.SavedTimeAdded.Listen(ShowSavedTime));
        // The window may appear only after the round has started its clock.
        if (Timer.IsMasterRunning && Timer.fullTime > 0) ShowTime(Timer.time, Timer.time / Timer.fullTime);
    }

    private static float Stepped(float progress) => MathF.Ceiling(progress * Steps) / Steps;

    private void Begin(float wordShare)
    {
        transfer?.Stop();
        SetVisualProgress(1);
        SetWordVisualProgress(wordShare);
        SecondTimerEnable(false);
    }

    private void ShowTime(float secondsLeft, float share)
    {
        fullTimeMask.Fill = share >= Timer.dangerLevelProgress ? timeColor
            : Color.Mix(lastColor, Color.White, 0.35f * MathF.Abs(MathF.Sin(MathF.PI * secondsLeft)));
        if (transfer is not { IsRunning: true }) SetVisualProgress(share, secondsLeft);
    }

    private void ShowWordTime(float secondsLeft, float share)
    {
        if (transfer is not { IsRunning: true }) SetWordVisualProgress(share);
    }

    // What is left of the word's time flows over into that of the round.
    private void ShowSavedTime(SavedTime saved)
    {
        fullTimeMask.Fill = timeColor;
        AddTimeToSecondTimer(saved.To);
        transfer?.Stop();
        transfer = Motion.Number(0, 1, saved.AnimationSeconds, share =>
        {
            SetVisualProgress(float.Lerp(saved.From, saved.To, share), saved.SecondsLeft);
            SetWordVisualProgress(float.Lerp(saved.Word, 0, share));
        }).OwnedBy(this).Ease(Easing.Linear).Then(() => SecondTimerEnable(false));
    }
}
