namespace Wordtug.Progression;

/// <summary>How far the player is in the tutorial of the deck board.</summary>
public static class CardsTutorial
{
    /// <summary>The game has no such tutorial to play, so it holds nobody back.</summary>
    public static bool IsFinished => true;

    /// <summary>A card's preview has been watched since the game was started.</summary>
    public static bool IsPreviewWatched { get => Now.IsPreviewWatched; set => Now.IsPreviewWatched = value; }

    private static State Now => Stage.Current.Own<State>();

    private sealed class State
    {
        public bool IsPreviewWatched;
    }
}
