namespace Wordtug.Progression;

/// <summary>What other players see of a player.</summary>
public sealed class WordsearchUserData
{
    public string avatarID = "";
    public bool isFacebookAvatar;
    public int maxLevel;
}
