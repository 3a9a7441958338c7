namespace Wordtug.Tutorials;

/// <summary>Fades a button in and out, whatever the game's time does.</summary>
public sealed class ButtonAlphaEffect : FrameBehaviour
{
    private CanvasGroup Group => Item.Get<CanvasGroup>() ?? Item.Add<CanvasGroup>();

    /// <param name="hidesFirst">It begins unseen, however it was.</param>
    public void Show(float seconds, bool hidesFirst = false)
    {
        if (hidesFirst) Hide(0);
        Fade(1, seconds);
    }

    public void Hide(float seconds) => Fade(0, seconds);

    private void Fade(float alpha, float seconds)
    {
        Group.StopTweens();
        if (seconds > 0) Group.FadeTo(alpha, seconds).InRealTime();
        else Group.Alpha = alpha;
    }
}
