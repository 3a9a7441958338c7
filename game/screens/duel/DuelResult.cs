using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Dims the board of a duel that is over and names the winner, once the last shove has been seen.</summary>
public sealed class DuelResult : FrameBehaviour
{
    private const float ShoveSeconds = 1.5f, DimSeconds = 0.3f, DimAlpha = 0.86f;

    public Plate dim = null!;
    public SceneItem rays = null!;
    public ResultIndicator sign = null!;

    public void Show(Winner winner) => new Sequence()
        .Insert(ShoveSeconds, dim.FadeTo(DimAlpha, DimSeconds))
        .Insert(ShoveSeconds, () => Announce(winner));

    private void Announce(Winner winner)
    {
        const float TurnSeconds = 20;
        sign.ShowResultFrame(winner);
        Core.Audio.Play(winner == Winner.Player ? "winSaga" : "gameover");
        if (winner != Winner.Player) return;
        rays.SpringUp();
        rays.Placement.TurnBy(new Vector3(0, 0, -360), TurnSeconds).Ease(Easing.Linear).Loop();
    }
}
