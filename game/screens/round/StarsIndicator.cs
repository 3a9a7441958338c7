using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The stars of a level and the bar of its time. They run out one by one, the third one first.</summary>
public sealed class StarsIndicator : FrameBehaviour
{
    // The last part of the time is told in another colour, which swells once a second.
    private const float LastShare = 0.3f;

    public RoundStar firstStar = null!, secondStar = null!, thirdStar = null!;
    public ProgressBar timeBar = null!;
    public Color timeColor, lastColor;

    /// <summary>Tells when each star runs out.</summary>
    public StarCountdown? Countdown { get; set; }

    /// <summary>A star by its number, from 1.</summary>
    public RoundStar StarOf(int number) => number switch { 1 => firstStar, 2 => secondStar, _ => thirdStar };

    public void SetColors(Color hollow)
    {
        timeBar.Trough = hollow;
        firstStar.socket.Color = secondStar.socket.Color = thirdStar.socket.Color = hollow;
    }

    /// <summary>Shows all stars of a round that begins.</summary>
    public void ResetStars() => Show(Countdown?.FullTime ?? 0, 1);

    protected override void OnActivated() => UntilDeactivated.Add(Timer.TimeChanged.Listen(Show));

    private void Show(float secondsLeft, float share)
    {
        if (Countdown is not { } countdown) return;
        timeBar.Value = MathF.Round(share * Placement.Size.X) / Placement.Size.X;
        timeBar.Fill = share > LastShare ? timeColor
            : Color.Mix(lastColor, Color.White, 0.35f * MathF.Abs(MathF.Sin(MathF.PI * secondsLeft)));
        for (var number = 1; number <= GameConstants.MAX_STARS; number++)
            StarOf(number).Show(secondsLeft - countdown.EndOf(number), countdown.TimeOf(number));
    }
}
