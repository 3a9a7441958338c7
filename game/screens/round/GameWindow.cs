using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The screen of a round.</summary>
public sealed class GameWindow : StandardWindow
{
    public enum GameType
    {
        Classic = 0,
        Time = 1,
        Endless = 2,
    }

    public BoardGrid boardGrid = null!;

    /// <summary>The window of the game state, which is there as long as that state is.</summary>
    public static GameWindow Current => Core.UI.GetWindow<GameWindow>()
        ?? throw new InvalidOperationException("No scene of the game state has a GameWindow.");

    public void FadeInBoard() { }

    public void FadeOutBoard() { }

    /// <summary>Arranges everything around the board for a kind of round.</summary>
    public void SetMode(GameType type) { }

    protected override void Initialize()
    {
        base.Initialize();
        boardGrid.Initialize();
    }
}
