using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The stars of a level and the bar of its time. They run out one by one, the third one first.</summary>
public sealed class StarsIndicator : FrameBehaviour
{
    // The last part of the time is told in another colour, which swells once a second.
    private const float LastShare = 0.3f;

    public List<RoundStar> star = null!;
    public ProgressBar timeBar = null!;
    public Color timeColor, lastColor;

    private StarCountdown? countdown;

    public void SetColors(Color hollow)
    {
        timeBar.Trough = hollow;
        foreach (var one in star)
            one.socket.Color = hollow;
    }

    /// <summary>Shows all stars of a round that begins.</summary>
    public void ResetStars(StarCountdown ofRound)
    {
        countdown = ofRound;
        timeBar.FromRight = Stage.Current.Layout.IsMirrored;
        Show(ofRound.FullTime, 1);
    }

    protected override void OnActivated() => UntilDeactivated.Add(Timer.TimeChanged.Listen(Show));

    private void Show(float secondsLeft, float share)
    {
        if (countdown is null) return;
        timeBar.Value = MathF.Round(share * Placement.Size.X) / Placement.Size.X;
        timeBar.Fill = share > LastShare ? timeColor
            : Color.Mix(lastColor, Color.White, 0.35f * MathF.Abs(MathF.Sin(MathF.PI * secondsLeft)));
        for (var i = 0; i < star.Count; i++)
        {
            var (left, time) = (secondsLeft - countdown.EndOf(i + 1), countdown.TimeOf(i + 1));
            float? danger = left is > 0 and < StarCountdown.WarningSeconds ? left : null;
            star[i].Show(time > 0 ? Math.Clamp(left / time, 0, 1) : 0, danger);
        }
    }
}
