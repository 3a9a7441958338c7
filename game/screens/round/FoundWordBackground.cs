namespace Wordtug.Screens;

/// <summary>Lights up behind the word of an endless round in the colour of the one who found it.</summary>
public sealed class FoundWordBackground : FrameBehaviour, ISampled
{
    private const float Paleness = 0.72f, ShownSeconds = 1, FadeSeconds = 0.2f;

    public Plate middleBox = null!;

    public static Color opponentWinColor => ColorsManager.opponentBackground;

    public void SetColor(bool playerWin)
    {
        middleBox.StopTweens();
        // As pale as a loop's filling, because the word on it is dark.
        middleBox.Color = Color.Mix(
            playerWin ? ColorsManager.foundWordBackground : opponentWinColor, Color.White, Paleness);
        middleBox.FadeTo(0, FadeSeconds).After(ShownSeconds).InRealTime();
    }

    /// <summary>Ends the fade and restores the default colour at once.</summary>
    public void SetDefaultColor()
    {
        middleBox.StopTweens();
        middleBox.Color = Color.Clear;
    }

    void ISampled.ShowSample()
    {
        SetColor(playerWin: true);
        middleBox.StopTweens();
    }
}
