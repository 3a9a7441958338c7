namespace Wordtug.Play;

/// <summary>A place on the board: the column from the left and the row from the top.</summary>
public sealed class Coordinates(int x, int y)
{
    public int x = x;
    public int y = y;

    public Coordinates() : this(0, 0) { }

    public override string ToString() => $"Coordinates, x: {x}, y: {y}";
}
