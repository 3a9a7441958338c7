using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Arranges its item's children in rows of equal cells, from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 cell = new(100);
    public Vector2 spacing;

    /// <summary>Cells in a row; 0 takes as many as fit.</summary>
    public int columns;

    /// <summary>A last row that is not full stands in the middle.</summary>
    public bool centresLastRow;

    private int inRow = 1;

    private int Rows => (Members.Count + inRow - 1) / inRow;

    // A single row is as wide as its members.
    private int EmptyCells => Rows > 1 ? Rows * inRow - Members.Count : 0;

    protected override float Measure(int axis)
    {
        if (axis == 0) return Length(axis, columns > 0 ? Math.Min(columns, Members.Count) : Members.Count);
        return Length(axis, Rows);
    }

    protected override void Arrange(int axis, float room)
    {
        if (axis == 0) inRow = columns > 0 ? columns : Math.Max(1, (int)((room + spacing.X) / (cell.X + spacing.X)));
        var used = Length(axis, axis == 0 ? Math.Min(inRow, Members.Count) : Rows);
        var start = (room - used) * Alignment(axis);
        for (var i = 0; i < Members.Count; i++)
        {
            var place = axis == 0 ? i % inRow : i / inRow;
            var shift = axis == 0 && centresLastRow && i / inRow == Rows - 1 ? EmptyCells / 2f : 0;
            Place(Members[i], axis, start + (place + shift) * (cell[axis] + spacing[axis]), cell[axis]);
        }
    }

    private float Length(int axis, int cells) => cells == 0 ? 0 : cells * (cell[axis] + spacing[axis]) - spacing[axis];
}
