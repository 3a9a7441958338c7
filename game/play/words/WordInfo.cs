namespace Wordtug.Play;

/// <summary>On which kind of line a word lies.</summary>
public enum WordSetting
{
    Horizontal = 0,
    Vertical = 1,
    /// <summary>A line to the right and down.</summary>
    DiagonalFalling = 2,
    /// <summary>A line to the right and up.</summary>
    DiagonalRaising = 3,
}

/// <summary>A word of the word base, and how it lies on a board. The empty value stands for no word.</summary>
public record struct WordInfo
{
    // Plain fields in this order: boards travel between players with them.
    public string word;
    public string categoryID;
    public string theme;
    public int difficulty;
    /// <summary>Whether the word's letters follow the line; otherwise they run against it.</summary>
    public bool isForward;
    public WordSetting setting;

    public readonly bool IsEmpty => string.IsNullOrEmpty(word);

    /// <summary>The letter at a place of the line.</summary>
    public readonly string LetterAt(int place) => word.Substring(isForward ? place : word.Length - 1 - place, 1);
}
