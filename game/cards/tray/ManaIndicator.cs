using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Shows the player's mana as ten panels and a number. It turns red while the mana is drained.</summary>
public sealed class ManaIndicator : FrameBehaviour
{
    private const float BumpSeconds = 0.3f;

    // The filling panel grows by whole steps, so that it is not drawn anew in every frame.
    private const float Steps = 46;

    public Plate manaBkg = null!;
    public Label label = null!;

    /// <summary>The drop that carries the number.</summary>
    public Placement drop = null!;

    /// <summary>One for each point.</summary>
    public List<ManaPanel> manaPanels = null!;

    public Color drainedColor;

    private int currentPoints;

    protected override void OnActivated()
    {
        UntilDeactivated.Add(Mana.manaProgressChanged.Listen(SetProgress));
        UntilDeactivated.Add(Mana.manaPointsChanged.Listen(SetPoints));
        SetProgress(Mana.currentManaProgress);
        label.SetNumber(currentPoints = Mana.currentManaPoints);
    }

    protected override void OnFrame() => manaBkg.Top = manaBkg.Bottom =
        Mana.manaRegenerationFactor < 0 ? drainedColor : ColorsManager.manaBkg;

    private void SetProgress(float progress)
    {
        for (var i = 0; i < manaPanels.Count; i++)
            manaPanels[i].Show(i < Mana.currentManaPoints
                ? 1 : MathF.Floor(Math.Clamp(progress * Mana.fullManaPoints - i, 0, 1) * Steps) / Steps);
    }

    private void SetPoints(int points)
    {
        if (points > currentPoints) Core.Audio.Play("manaFill");
        label.SetNumber(currentPoints = points);
        drop.StopTweens(complete: true);
        drop.PunchScale(new Vector3(0.18f), BumpSeconds, vibrato: 6);
    }
}
