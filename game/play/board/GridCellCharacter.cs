using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A letter that lies on a tile. It is used again and again: a free one waits out of sight.</summary>
public sealed class GridCellCharacter : FrameBehaviour
{
    private const float EnlargedScale = 1.15f, GrowSeconds = 0.12f, FallSeconds = 0.18f;

    private static readonly Vector2 outOfSight = new(0, 10000);

    /// <summary>Its own item hops and shakes, while this one falls, grows and turns.</summary>
    public TextGraphic characterLetter = null!;

    /// <summary>How much higher Arabic letters stand, because they hang far below their line.</summary>
    public float arabicRaise;

    private Vector2 labelPlace;

    /// <summary>What it shows; none while it is free.</summary>
    public GridCell? displayedGridCell { get; private set; }

    public bool IsFree => displayedGridCell is null;

    private static ColorsConfig Colors => ColorsManager.colorsConfig;

    protected override void OnCreated() => labelPlace = characterLetter.Placement.AnchoredPosition;

    /// <summary>Shows the next letter of a column. False when the column has all of its letters.</summary>
    public bool Refill(int columnIndex)
    {
        var scenario = GameManager.Instance.currentScenario;
        displayedGridCell = scenario is null ? new GridCell() : scenario.RefillGridCell(columnIndex);
        if (displayedGridCell is not { letter: var letter }) return false;
        characterLetter.Text = letter;
        var raise = letter[0] is >= '\u0600' and <= '\u06FF' ? arabicRaise : 0;
        characterLetter.Placement.AnchoredPosition = labelPlace + new Vector2(0, raise);
        return true;
    }

    /// <summary>Becomes free.</summary>
    public void Reset()
    {
        displayedGridCell = null;
        Placement.StopTweens();
        characterLetter.StopTweens();
        characterLetter.Placement.StopTweens(complete: true);
        characterLetter.Color = Colors.boardFont;
        (Placement.LocalScale, Placement.LocalRotation) = (Vector3.One, Quaternion.Identity);
        Placement.AnchoredPosition = outOfSight;
    }

    /// <summary>Falls out of the board and becomes free.</summary>
    public void Dispose() =>
        Placement.MoveBy(new Vector3(0, -0.8f * Tile.Side, 0), FallSeconds).Ease(Easing.Linear).InRealTime().Then(Reset);

    /// <summary>Stands at a place at once, or after falling one tile's height.</summary>
    public void FallTo(Vector2 place, float seconds)
    {
        Placement.AnchoredPosition = place;
        if (seconds <= 0) return;
        Placement.AnchoredPosition += new Vector2(0, Tile.Side);
        Placement.MoveAnchoredTo(place, seconds).Ease(Easing.Linear).InRealTime();
    }

    public void SetSelected(bool selected)
    {
        characterLetter.Color = selected ? Colors.gridCellSelected : Colors.gridCellDeselected;
        Placement.ScaleTo(selected ? EnlargedScale : 1, GrowSeconds).Ease(Easing.OutBack);
    }

    /// <summary>Grows out of its tile.</summary>
    public void PopIn(float delay)
    {
        Placement.LocalScale = Vector3.Zero;
        Placement.ScaleTo(1, 0.35f).Ease(Easing.OutBack).After(delay).InRealTime();
    }

    /// <summary>A small jump for joy.</summary>
    public void Hop(float delay)
    {
        const float Height = 8;
        var label = characterLetter.Placement;
        label.StopTweens(complete: true);
        label.JumpTo(label.AnchoredPosition, Height, jumps: 1, seconds: 0.25f).After(delay);
    }

    /// <summary>Shakes its head.</summary>
    public void PlayNoEffect()
    {
        var label = characterLetter.Placement;
        label.StopTweens(complete: true);
        Indicator.ShakeHead(label);
    }
}
