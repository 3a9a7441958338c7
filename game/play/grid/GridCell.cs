namespace Wordtug.Play;

/// <summary>A letter of the board, and whether it only fills a gap between words.</summary>
public sealed class GridCell(string letter, bool isFiller)
{
    public string letter = letter;
    public bool isFiller = isFiller;

    /// <summary>A random letter of the words language.</summary>
    public GridCell() : this(WordsearchUtil.GetRandomLetter(), false) { }
}
