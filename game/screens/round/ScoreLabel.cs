using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The score of the round. It counts up to each new one.</summary>
public sealed class ScoreLabel : FrameBehaviour
{
    public Label scoreLabel = null!;

    private Tween? counting;
    private int shown;

    public void SetScore(int score)
    {
        Item.IsActive = true;
        counting?.Stop();
        if (score < 1)
        {
            Write(0);
            return;
        }
        Core.Audio.Play("ScoreCounter");
        // From what it shows, so that quick words run into one another.
        counting = Motion.Number(shown, score, GameConstants.WordFoundAnimationTime, now => Write((int)now))
            .Ease(Easing.Linear).OwnedBy(this);
    }

    public void Hide() => Item.IsActive = false;

    protected override void OnActivated()
    {
        UntilDeactivated.Add(GameVariables.ScoreChanged.Listen(SetScore));
        Write(GameVariables.CurrentScore);
    }

    protected override void OnDeactivated() => counting?.Stop();

    private void Write(int score)
    {
        shown = score;
        scoreLabel.SetNumber(score);
    }
}
