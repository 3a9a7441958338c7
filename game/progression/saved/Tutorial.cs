namespace Wordtug.Progression;

/// <summary>How far the player is in the main tutorial.</summary>
public static class Tutorial
{
    /// <summary>The game has no tutorial to play, so it holds nobody back.</summary>
    public static bool IsFinished => true;
}
