using System.Numerics;
using Trelvane;
using Trelvane.Audio;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// The clock of an endless round: the round's time on the outer ring, the word's time on the inner one. The one that
/// runs makes a sound when it runs low.
/// </summary>
public sealed class TimerIndicator : FrameBehaviour, ISampled
{
    // From here on a clock is in danger.
    private const float LastShare = 0.3f;

    // As many steps as can be told apart: a ring is drawn anew only when that shows.
    private const float Steps = 360;

    /// <summary>
    /// The rings of the round's time; the second shows behind the first how much a quick word won back.
    /// </summary>
    public ProgressRing fullTimeMask = null!, secondTime = null!, wordTimeImage = null!;

    public TextGraphic timeLeftLabel = null!;
    public Color timeColor, lastColor;

    private ICoreAudioSource? waterDrop, wordTimeWarning;
    private Tween? transfer;
    private bool isInDanger;

    public void Enable(bool enabled) => Item.IsActive = enabled;

    /// <summary>Fills both rings, for a round with a clock for each word.</summary>
    public void SetFull() => Begin(wordShare: 1);

    /// <summary>Fills the round's ring, for a round without a clock for each word.</summary>
    public void SetOneClockFull() => Begin(wordShare: 0);

    public void SetVisualProgress(float progress, float? seconds = null)
    {
        fullTimeMask.Value = Stepped(progress);
        if (seconds is { } left) timeLeftLabel.Text = $"{Math.Max(0, (int)left)}";
    }

    public void SetWordVisualProgress(float progress) => wordTimeImage.Value = Stepped(progress);

    /// <summary>Shows how far the round's time will reach, if that is further than now.</summary>
    public void AddTimeToSecondTimer(float progress)
    {
        if (progress <= fullTimeMask.Value) return;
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

    public void StopSounds()
    {
        Stop(ref waterDrop);
        Stop(ref wordTimeWarning);
        SetDanger(false);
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
    }

    protected override void OnDeactivated() => StopSounds();

    // No clock reports in a pause or after the end, so nothing else would silence them.
    protected override void OnFrame()
    {
        if (!GameManager.IsPlaying) StopSounds();
    }

    private static float Stepped(float progress) => MathF.Ceiling(progress * Steps) / Steps;

    private static void Stop(ref ICoreAudioSource? sound)
    {
        sound?.Stop();
        sound = null;
    }

    private void Begin(float wordShare)
    {
        transfer?.Stop();
        SetVisualProgress(1);
        SetWordVisualProgress(wordShare);
        SecondTimerEnable(false);
        StopSounds();
    }

    private void ShowTime(float secondsLeft, float share)
    {
        Stop(ref wordTimeWarning);
        if (GameManager.Instance.currentMode == GameMode.Endless && share > 0)
            waterDrop ??= Core.Audio.Play("waterDrop");
        SetDanger(share is > 0 and < LastShare && wordTimeImage.Value < LastShare);
        fullTimeMask.Fill = !isInDanger ? timeColor
            : Color.Mix(lastColor, Color.White, 0.35f * MathF.Abs(MathF.Sin(MathF.PI * secondsLeft)));
        if (share <= 0) Stop(ref waterDrop);
        if (transfer is not { IsRunning: true }) SetVisualProgress(share, secondsLeft);
    }

    private void ShowWordTime(float secondsLeft, float share)
    {
        Stop(ref waterDrop);
        SetDanger(false);
        if (share < LastShare) wordTimeWarning ??= Core.Audio.Play("endWordTime");
        if (transfer is not { IsRunning: true }) SetWordVisualProgress(share);
    }

    // What is left of the word's time flows over into that of the round.
    private void ShowSavedTime(SavedTime saved)
    {
        StopSounds();
        AddTimeToSecondTimer(saved.To);
        transfer?.Stop();
        transfer = Motion.Number(0, 1, saved.AnimationSeconds, share =>
        {
            SetVisualProgress(float.Lerp(saved.From, saved.To, share), saved.SecondsLeft);
            SetWordVisualProgress(float.Lerp(saved.Word, 0, share));
        }).OwnedBy(this).Ease(Easing.Linear).Then(() => SecondTimerEnable(false));
    }

    private void SetDanger(bool isNear)
    {
        if (isInDanger == isNear) return;
        isInDanger = isNear;
        if (!isNear) fullTimeMask.Fill = timeColor;
        GameManager.Instance.PlayStarBlink(isNear);
    }
}
