using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The screen of a round: the board and everything around it.</summary>
public sealed class GameWindow : StandardWindow, ISampled
{
    public enum GameType
    {
        Classic = 0,
        Time = 1,
        Endless = 2,
    }

    public BoardGrid boardGrid = null!;
    public Effect boardFadeInEffect = null!;

    /// <summary>Lets the words drop from the bar.</summary>
    public Effect dropEffect = null!;

    public WordList wordList = null!;
    public HintsIndicator hintsIndicator = null!;
    public StarsIndicator starsIndicator = null!;

    /// <summary>The sea, the bar above it, the quay below it, and the hollow for the count of words.</summary>
    public Plate mainBackground = null!, topBkgImage = null!, wordsCounterBkg = null!;

    public Planks cardsAndHintBkg = null!;

    /// <summary>The window of the game state, which is there as long as that state is.</summary>
    public static GameWindow Current => Core.UI.GetWindow<GameWindow>()
        ?? throw new InvalidOperationException("No scene of the game state has a GameWindow.");

    /// <summary>Brings the board back after a pause.</summary>
    public void FadeInBoard() => boardFadeInEffect.Play();

    /// <summary>Hides the board, so that a pause is no time to look for words.</summary>
    public void FadeOutBoard() => boardFadeInEffect.PlayReverse();

    /// <summary>Arranges everything around the board for a kind of round.</summary>
    public void SetMode(GameType type)
    {
        SetColors();
        FadeInBoard();   // the last round may have ended in a pause
        if (type == GameType.Classic && GameManager.Instance.currentScenario is Classic round) ShowLevel(round);
    }

    void ISampled.ShowSample()
    {
        const string World = "World1", Level = "World1-Level5";
        Item.Add<GameManager>();
        WordsDatabaseParser.LoadDatabase(WordsDatabaseParser.currentLocaleLanguage);
        ColorsManager.SetGameColor(World);
        ColorsManager.SetMapColor(World);
        SetColors();
        FadeInBoard();
        var round = new Classic(new ClassicArgs(Level));
        ShowLevel(round);
        boardGrid.SetGrid(round.StarLevel.Level.GridSize);
        boardGrid.FillGrid(() => { });
    }

    protected override void Initialize()
    {
        base.Initialize();
        boardGrid.Initialize();
    }

    protected override void OnShown()
    {
        dropEffect.Play();
        base.OnShown();
    }

    private void ShowLevel(Classic round)
    {
        wordList.InitializeWordList(round.GetCurrentWordsToFind(), round.GetCurrentCategory());
        wordList.SetRightClue(round.StarLevel.Level.CluesVisibility);
        starsIndicator.ResetStars(round.StarLevel.Stars);
        hintsIndicator.SetHintsActive(round.StarLevel.Level.hintsAvailable);
    }

    private void SetColors()
    {
        var (sea, bar) = (ColorsManager.GameColors.mainBackground, ColorsManager.MapColors.nodeBkg);
        (mainBackground.Top, mainBackground.Bottom) = (Color.Mix(sea, bar, 0.1f), Color.Mix(sea, Color.White, 0.06f));
        (topBkgImage.Top, topBkgImage.Bottom) = (Color.Mix(bar, Color.White, 0.12f), bar);
        cardsAndHintBkg.Wood = ColorsManager.GameColors.bottomBarBackground;
        var hollow = Color.Mix(bar, ColorsManager.colorsConfig.gridCellSelected, 0.45f);
        (wordsCounterBkg.Top, wordsCounterBkg.Bottom) = (hollow, hollow);
        starsIndicator.SetColors(hollow);
    }
}
