namespace Wordtug.Progression;

/// <summary>What other players see of a player.</summary>
public sealed class WordsearchUserData(string avatarID, bool isFacebookAvatar, int maxLevel)
{
    public string avatarID = avatarID;
    public bool isFacebookAvatar = isFacebookAvatar;
    public int maxLevel = maxLevel;

    public WordsearchUserData() : this("", false, 0) { }
}
