using System.Globalization;
using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The screen of a round: the board and everything around it.</summary>
public sealed partial class GameWindow : StandardWindow, ISampled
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

    public ScoreLabel scoreLabel = null!;
    public HighScoreIndicator highScoreIndicator = null!;
    public TimerIndicator timerIndicator = null!;
    public SkipWordIndicator skipWordIndicator = null!;
    public ModiferIndicator modiferIndicator = null!;

    /// <summary>The decoration at the place where the skip offer lands.</summary>
    public SceneItem compassRose = null!;

    /// <summary>What else is on the quay, by the kind of round.</summary>
    public SceneItem gull = null!, crate = null!, coil = null!;

    /// <summary>How many words a time challenge still asks for.</summary>
    public Plate wordsCounterTag = null!;

    public Label wordsCounterLabel = null!;
    public WordFloats wordFloats = null!;
    public GradientsManager gradientsManager = null!;

    /// <summary>For testers: how much easier or harder the levels are made for this player.</summary>
    public Label debugLabel = null!;

    /// <summary>The window of the game state, which is there as long as that state is.</summary>
    public static GameWindow Current => Core.UI.GetWindow<GameWindow>()
        ?? throw new InvalidOperationException("No scene of the game state has a GameWindow.");

    /// <summary>The kind of round that the window is arranged for.</summary>
    public GameType gameType { get; private set; }

    /// <summary>Shows the window with its board, and with nothing left of an earlier round.</summary>
    public void Show()
    {
        boardGrid.EnableBoard(true);
        FadeInBoard();
        wordList.singleWord.foundWordBackground.SetDefaultColor();
        Mana.ResetMana();
        ArrangeCards(null);
        hintsIndicator.RefreshHints();
        base.Show();
    }

    /// <summary>Brings the board back after a pause.</summary>
    public void FadeInBoard() => boardFadeInEffect.Play();

    /// <summary>Hides the board, so that a pause is no time to look for words.</summary>
    public void FadeOutBoard() => boardFadeInEffect.PlayReverse();

    /// <summary>Arranges everything around the board for a kind of round, which has to be the current one.</summary>
    public void SetMode(GameType type)
    {
        var round = GameManager.Instance.currentScenario;
        gameType = type;
        var endless = type == GameType.Endless ? round as Endless : null;
        Arrange(endless?.currentMode);
        ArrangeCards(round);
        FadeInBoard();   // the last round may have ended in a pause
        hintsIndicator.SetHintsActive(round is { HasHints: true });
        if (endless is not null) ShowEndless(endless);
        else if (round is Classic level) ShowLevel(level);
    }

    /// <summary>Paints sea, bar and quay in the colours of the world and of the kind of round.</summary>
    public void SetColors()
    {
        var mode = gameType == GameType.Endless ? (GameManager.Instance.currentScenario as Endless)?.currentMode : null;
        var (set, node) = (ColorsManager.GameColors, ColorsManager.nodeBkg);
        (mainBackground.Top, mainBackground.Bottom) =
            (Color.Mix(set.mainBackground, node, 0.1f), Color.Mix(set.mainBackground, Color.White, 0.06f));
        var bar = mode switch
        {
            Endless.Mode.TwoClocks => ColorsManager.shopItemTopGradient,
            Endless.Mode.OneClock => set.foundWordBackground,
            _ => node,
        };
        (topBkgImage.Top, topBkgImage.Bottom) = (Color.Mix(bar, Color.White, 0.12f), bar);
        cardsAndHintBkg.Wood = mode is Endless.Mode.OneClock ? bar : set.bottomBarBackground;
        var hollow = Color.Mix(bar, ColorsManager.GridCellSelected, 0.45f);
        foreach (var counter in (Plate[])[wordsCounterBkg, wordsCounterTag])
            (counter.Top, counter.Bottom) = (hollow, hollow);
        starsIndicator.SetColors(hollow);
    }

    /// <summary>Arranges the bar for a duel: high enough for both sides, and without the displays of points.</summary>
    public void SetEndlessMatch()
    {
        const float MatchHeight = 292;
        SetHeight(topBkgImage.Placement, MatchHeight);
        scoreLabel.Hide();
        timerIndicator.Enable(false);
    }

    /// <summary>Shows all stars of the round, where it is played for stars.</summary>
    public void ResetStars()
    {
        if (GameManager.Instance.currentScenario?.StarLevel is { } level) ShowStars(level);
    }

    /// <summary>Shows how many words are still asked for; null hides the counter.</summary>
    public void SetWordsToFindCounter(int? count)
    {
        wordsCounterTag.Item.IsActive = count is not null;
        wordsCounterLabel.Text = $"{count}";
        wordFloats.SetWordsLeft(count);
    }

    /// <summary>Shows what a word brought, and that the next one in a row will bring more.</summary>
    public void PlayPointsGainedEffect(int points, int pointsForWord) =>
        highScoreIndicator.PlayPointsGained(points, pointsForWord);

    public void WriteDebug() => debugLabel.Text = string.Create(CultureInfo.InvariantCulture,
        $"Global tweak factor: {SagaTweaker.CurrentSpeedingFactor:0.00}\n{SagaTweaker.additionalDebugText}");

    void ISampled.ShowSample()
    {
        const string World = "World1", Level = "World1-Level5";
        WordsDatabaseParser.LoadDatabase(WordsDatabaseParser.currentLocaleLanguage);
        ColorsManager.SetGameColor(World);
        ColorsManager.SetMapColor(World);
        Arrange(null);
        FadeInBoard();
        var round = new Classic(new ClassicArgs(Level));
        ShowLevel(round);
        hintsIndicator.SetHintsActive(true);
        boardGrid.SetGrid(round.StarLevel.Level.GridSize, autoFill: true);
    }

    protected override void Initialize()
    {
        base.Initialize();
        boardGrid.Initialize();
        Timer.timerIndicator = timerIndicator;
        ListenToCards();
        UntilDestroyed.Add(GameManager.RoundPaused.Listen(FadeOutBoard));
        UntilDestroyed.Add(GameManager.RoundResumed.Listen(FadeInBoard));
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        dropEffect.ResetEffect();   // the words must not be seen in their place before they drop there
    }

    protected override void OnShown()
    {
        dropEffect.Play();
        WriteDebug();
        base.OnShown();
    }

    private void ShowLevel(Classic round)
    {
        wordList.InitializeWordList(round.GetCurrentWordsToFind(), round.GetCurrentCategory());
        wordList.SetRightClue(round.StarLevel.Level.CluesVisibility);
        ShowStars(round.StarLevel);
    }

    private void ShowStars(StarLevel level)
    {
        starsIndicator.Countdown = level.Stars;
        starsIndicator.ResetStars();
    }

    /// <param name="mode">None for a level with a list of words.</param>
    private void Arrange(Endless.Mode? mode)
    {
        SetColors();
        MakeRoom(isList: mode is null);
        HideBoss();
        untilNextRound.EndAll();
        starsIndicator.Item.IsActive = mode is null or Endless.Mode.OneClock;
        wordsCounterBkg.Item.IsActive = mode is null;
        var isForPoints = mode is Endless.Mode.TwoClocks;
        scoreLabel.Item.IsActive = highScoreIndicator.Item.IsActive = compassRose.IsActive = isForPoints;
        gull.IsActive = isForPoints;
        crate.IsActive = mode is null or Endless.Mode.BossFight;
        coil.IsActive = !crate.IsActive;
        timerIndicator.Enable(isForPoints);
        modiferIndicator.Item.IsActive = false;   // which ends the row of the last round
        modiferIndicator.Item.IsActive = isForPoints;
        skipWordIndicator.SetActive(false);
        boardGrid.boardShadow.ResetProgress();
        SetWordsToFindCounter(null);
        ResetPointsGainedEffect();
    }

    // A single word needs less room than a list, so the board moves up and the quay grows.
    private void MakeRoom(bool isList)
    {
        const float BarHeight = 164;
        var (boardTop, quayHeight) = isList ? (588, 270) : (560, 314);
        boardGrid.Placement.AnchoredPosition = boardGrid.Placement.AnchoredPosition with { Y = -boardTop };
        SetHeight(topBkgImage.Placement, BarHeight);
        SetHeight(cardsAndHintBkg.Placement, quayHeight);
    }

    private static void SetHeight(Placement part, float height) => part.Size = part.Size with { Y = height };
}
