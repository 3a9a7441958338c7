using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;

namespace Wordtug.Screens;

// What cards show on the bar.
public sealed partial class TugOfWarIndicator
{
    /// <summary>Takes the place of the mark while words count several times.</summary>
    public SceneItem multiscoreBadge = null!;

    public Label multiscoreLabel = null!;

    private Routine? thaw;

    /// <summary>Shows by how much the cards multiply each word.</summary>
    public void ShowMultiScoreEffect()
    {
        multiscoreLabel.Text = $"×{CardsManager.scoreMultiplier}";
        multiscoreBadge.SetShown(true);
        Core.Audio.Play("multiscoreTrigger");
    }

    public void HideMultiScoreEffect() => multiscoreBadge.SetShown(false);

    public void ShowGuardianAngelEffect() => playerTug.SetGuarded(true);

    public void HideGuardianAngelEffect() => playerTug.SetGuarded(false);

    /// <summary>Puts the opponent's captain on ice for so many seconds of play.</summary>
    public void FreezeOpponent(float time)
    {
        opponentTug.SetFrozen(true);
        thaw?.Stop();
        thaw = GameManager.Steps.After(Wait.RealSeconds(time), () => opponentTug.SetFrozen(false));
    }
}
