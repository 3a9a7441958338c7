using Trelvane;

namespace Wordtug.Play;

/// <summary>How much of a hidden word the list shows.</summary>
public enum CluesVisibility
{
    WholeWords = 0,
    HalfWords = 1,
    FirstLetters = 2,
    Lengths = 3,
    NoClues = 4,
}

/// <summary>Writes hidden words as far as the player may read them.</summary>
public static class CluesUtil
{
    public const char Hidden = '_';

    public static string GetWordWithCluesVisibility(string word, CluesVisibility visibility)
    {
        word = WordsBaseManager.GetSpelling(word);
        return visibility switch
        {
            CluesVisibility.HalfWords => ShowSome(word),
            CluesVisibility.FirstLetters => word[..1] + new string(Hidden, word.Length - 1),
            CluesVisibility.Lengths => new string(Hidden, word.Length),
            CluesVisibility.NoClues => "",
            _ => word,
        };
    }

    /// <summary>A clue as the player reads it: an empty plate would look broken.</summary>
    public static string Write(string clue) =>
        clue.Length > 0 ? clue : Core.Localization.GetString("UnknownWord");

    // The first letter and half of the others.
    private static string ShowSome(string word)
    {
        var clue = GetWordWithCluesVisibility(word, CluesVisibility.FirstLetters).ToCharArray();
        var places = Enumerable.Range(1, word.Length - 1).ToList();
        places.Shuffle();
        foreach (var place in places.Take(places.Count / 2))
            clue[place] = word[place];
        return new string(clue);
    }
}
