using System.Collections;
using System.Numerics;
using Trelvane.UI;

namespace Wordtug.Screens;

public enum Winner
{
    Player = 0,
    Opponent = 1,
}

/// <summary>Says who won, throws some spray, and fades by itself.</summary>
public sealed class ResultIndicator : FrameBehaviour, ISampled
{
    private const float SpraySeconds = 0.5f, ShownSeconds = 5, FadeSeconds = 0.5f;

    public Label resultLabel = null!;
    public Plate board = null!;
    public Particles particle = null!;

    public void ShowResultFrame(Winner winner)
    {
        var (colors, hasWon) = (ColorsManager.GameColors, winner == Winner.Player);
        resultLabel.SetText(hasWon ? "youWinText" : "youLoseText");
        (board.Top, board.Bottom) = hasWon
            ? (colors.playerBackground, colors.playerBackground)
            : (ColorsManager.opponentBackground, ColorsManager.opponentBackground);
        board.Lip = hasWon ? colors.foundWordBackground : ColorsManager.darkResult;
        Item.Get<CanvasGroup>()!.Alpha = 1;
        Item.IsActive = true;
        Placement.LocalScale = new Vector3(0.4f);
        Placement.ScaleTo(1, SpraySeconds).Ease(Easing.OutBack);
        StartRoutine(Fade());
    }

    public void HideResultFrame() => Item.IsActive = false;

    void ISampled.ShowSample()
    {
        if (Item.IsActive) ShowResultFrame(Winner.Opponent);
    }

    private IEnumerator Fade()
    {
        yield return Wait.RealSeconds(SpraySeconds);
        particle.Play();
        yield return Wait.RealSeconds(ShownSeconds - SpraySeconds);
        Item.Get<CanvasGroup>()!.FadeTo(0, FadeSeconds);
    }
}
