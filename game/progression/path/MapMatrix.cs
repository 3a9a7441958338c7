namespace Wordtug.Progression;

/// <summary>A grid of texts in which a world's levels can be sketched.</summary>
public sealed class MapMatrix(int width, int height)
{
    private const int UsualWidth = 3;

    public StringRow[] rows = [.. Enumerable.Range(0, height).Select(_ => new StringRow(width))];

    public MapMatrix() : this(UsualWidth, 1) { }

    public string GetTileValue(int x, int y) => rows[y].columns[x];

    public int GetWidth() => rows[0].columns.Length;

    public int GetHeight() => rows.Length;

    /// <summary>One row of the grid.</summary>
    public sealed class StringRow(int width)
    {
        public string[] columns = [.. Enumerable.Repeat("", width)];

        public StringRow() : this(UsualWidth) { }
    }
}
