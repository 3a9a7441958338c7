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

    /// <summary>Shows how full the bar is; a change of the points bumps the number, and a gain is heard.</summary>
    public void SetProgress(float progress, int points)
    {
        if (points < currentPoints) ClearManaPanels(currentPoints - points);
        Fill(progress, points);
        if (points == currentPoints) return;
        if (points > currentPoints) Core.Audio.Play("manaFill");
        label.SetNumber(currentPoints = points);
        drop.StopTweens(complete: true);
        drop.PunchScale(new Vector3(0.18f), BumpSeconds, vibrato: 6);
    }

    /// <summary>Empties the panels that a cost takes, and the one that was filling.</summary>
    public void ClearManaPanels(int cost)
    {
        for (var i = Math.Max(0, currentPoints - cost + 1); i < manaPanels.Count; i++) manaPanels[i].Show(0);
    }

    public void ResetMana() => manaPanels.ForEach(panel => panel.Show(0));

    protected override void OnActivated()
    {
        UntilDeactivated.Add(Mana.manaProgressChanged.Listen(share => SetProgress(share, Mana.currentManaPoints)));
        UntilDeactivated.Add(Mana.BarReset.Listen(() => SetProgress(0, 0)));
        ResetMana();
        label.SetNumber(currentPoints = Mana.currentManaPoints);
        Fill(Mana.currentManaProgress, currentPoints);
    }

    protected override void OnFrame() => manaBkg.Top = manaBkg.Bottom =
        Mana.manaRegenerationFactor < 0 ? drainedColor : ColorsManager.manaBkg;

    private void Fill(float progress, int points)
    {
        for (var i = 0; i < points; i++) manaPanels[i].Show(1);
        if (points < manaPanels.Count)
            manaPanels[points].Show(MathF.Floor(Math.Max(0, progress * Mana.fullManaPoints - points) * Steps) / Steps);
    }
}
