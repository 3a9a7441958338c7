namespace Wordtug.Screens;

/// <summary>
/// The player's rope around what was chosen: it tightens around a new choice and slackens at the old.
/// </summary>
public sealed class ChoiceRope : CanvasGroup
{
    private const float ClosingSeconds = 0.28f, SlackeningSeconds = 0.15f, OpenLoop = 1.12f;

    /// <summary>The seconds before the loop closes, while the rope is still on its way.</summary>
    public float closingDelay;

    private bool? isShown;

    public bool IsChosen => isShown == true;

    /// <summary>Shows or hides the rope; the first time, and while it cannot be seen, at once.</summary>
    public void Show(bool isChosen)
    {
        if (isShown == isChosen) return;
        var isSeen = isShown is not null && IsWorking;
        isShown = isChosen;
        Item.StopTweens();
        Placement.LocalScale = new(isSeen && isChosen ? OpenLoop : 1);
        if (!isSeen) Alpha = isChosen ? 1 : 0;
        else if (!isChosen) this.FadeTo(0, SlackeningSeconds);
        else
        {
            this.FadeTo(1, 0.05f).After(closingDelay);
            Placement.ScaleTo(1, ClosingSeconds).Ease(Easing.OutBack, 1.6f).After(closingDelay);
        }
    }
}
