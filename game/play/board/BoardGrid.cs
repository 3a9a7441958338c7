using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The board of letters that the player touches. There is one, in the window of the round.</summary>
public sealed partial class BoardGrid : FrameBehaviour
{
    // The largest board, and a row that falls out of it while another one falls in.
    private const int Letters = 160;

    /// <summary>Has the size of all tiles and is scaled to the board's room.</summary>
    public Placement frameRectTransform = null!;

    /// <summary>Everything that moves when the board bounces.</summary>
    public Placement boardParent = null!;

    public SceneItem tilesParent = null!;
    public GridCellCharactersManager charactersManager = null!;
    public FoundWordsIndicator foundWordsIndicator = null!;
    public Indicator currentWordIndicator = null!;

    /// <summary>Holds what fills the loop under the pointer.</summary>
    public SceneItem indicatorParent = null!;

    /// <summary>Holds what cards lay between the tiles and their loops.</summary>
    public SceneItem tileEffects = null!;

    public Tray tray = null!;
    public BoardShadow boardShadow = null!;

    /// <summary>Lies over the tiles outside the tray's mask, so that spray can fly over its edge.</summary>
    public Placement overTray = null!;

    /// <summary>Sprays along a word that the player has found.</summary>
    public Particles particleRect = null!;

    /// <summary>Splashes where the last word of a board ends.</summary>
    public Particles foundWordEndParticles = null!;

    /// <summary>Hides the letters and loops that fall into the tray or out of it.</summary>
    public Mask masks = null!;

    private readonly List<Tile> allTiles = [];

    public BoardGrid()
    {
        (gridSupplier, selection) = (new GridSupplier(this), new WordsearchSelectedTiles(this));
        gridSupplier.gridSupplied += TakeUpEarlyDrag;
    }

    public static BoardGrid Instance =>
        Seat<BoardGrid>.Taken ?? throw new InvalidOperationException("There is no board outside the game state.");

    public GridSupplier gridSupplier { get; }

    /// <summary>By column and row, rows from the top.</summary>
    public Tile[,] tiles { get; private set; } = new Tile[0, 0];

    /// <summary>Prepares everything that a round must not wait for.</summary>
    public void Initialize()
    {
        Seat<BoardGrid>.Taken = this;
        charactersManager.InitializeGridCellCharacters(Letters);
        currentWordIndicator.Initialize(isCurrentWordIndicator: true);
        foundWordsIndicator.Initialize(this);
    }

    /// <summary>Shows or hides the board.</summary>
    public void EnableBoard(bool enabled) => Item.IsActive = enabled;

    /// <summary>Lays out the tiles of a round.</summary>
    /// <param name="autoFill">Deals the letters too; <see cref="GridSupplier.gridSupplied"/> tells the end.</param>
    public void SetGrid(int gridSize, bool autoFill = false, SelectingMode mode = SelectingMode.Wordsearch)
    {
        Paint();
        tray.Rows = gridSize;
        boardShadow.ResetProgress();
        CancelDrag();
        selection = mode == SelectingMode.Wordsearch
            ? new WordsearchSelectedTiles(this) : new NeighbourSelectedTiles(this);
        frameRectTransform.Size = new Vector2(gridSize * Tile.Side);
        frameRectTransform.LocalScale = new Vector3(Placement.Size.X / frameRectTransform.Size.X);
        (overTray.Size, overTray.LocalScale) = (frameRectTransform.Size, frameRectTransform.LocalScale);
        while (allTiles.Count < gridSize * gridSize)
            allTiles.Add(Blueprints.Clone(WSResourcesManager.tileBlueprint, tilesParent).Get<Tile>()!);
        tiles = new Tile[gridSize, gridSize];
        for (var i = 0; i < allTiles.Count; i++)
        {
            var isUsed = allTiles[i].Item.IsActive = i < tiles.Length;
            if (!isUsed) continue;
            tiles[i % gridSize, i / gridSize] = allTiles[i];
            allTiles[i].Initialize(this, i % gridSize, i / gridSize);
        }
        if (autoFill) FillGrid();
    }

    /// <summary>Deals the letters of a new round, and tells when all of them are there.</summary>
    public void FillGrid(Action? supplied = null) => gridSupplier.SupplyBoard(isStart: true, supplied);

    /// <summary>Takes all letters and loops away.</summary>
    public void EmptyGrid()
    {
        gridSupplier.Stop();
        CancelDrag();
        foundWordsIndicator.Clear();
        particleRect.Clear();
        foundWordEndParticles.Clear();
        tray.Placement.StopTweens();
        tray.Placement.LocalScale = Vector3.One;
        foreach (var tile in tiles)
            tile.Reset();
        charactersManager.FreeAllCharacters();
    }

    /// <summary>Lifts the tray's mask, so that a swelling loop can reach over its edge, or puts it back.</summary>
    public void ParentMasks(bool isPlumping) => masks.IsOn = !isPlumping;

    /// <summary>Does nothing: no tile gives away that it fits the selection.</summary>
    public void HighlightMatchingTiles() { }

    /// <summary>Flips the whole board as in a mirror, or back.</summary>
    public void MirrorBoard(bool enabled)
    {
        const float FlipSeconds = 0.5f;
        tray.Placement.StopTweens();
        tray.Placement.ScaleTo(new Vector3(enabled ? -1 : 1, 1, 1), FlipSeconds).Ease(Easing.InOutQuad);
    }

    /// <summary>Brings back the letters that have shrunk out of sight.</summary>
    public void ResetGridTransforms()
    {
        foreach (var tile in tiles)
            if (tile.currentCharacter is { Placement.LocalScale.X: < 0.1f } letter) letter.FastResetTransform();
    }

    /// <summary>Lets the letters appear in a sweep from one of the corners.</summary>
    public void ShowGridWithDelay()
    {
        const float SweepSeconds = 0.6f;
        var (fromRight, fromBottom) = (Dice.Looks.Value < 0.5f, Dice.Looks.Value < 0.5f);
        var size = tiles.GetLength(0);
        foreach (var tile in tiles)
        {
            var way = (fromRight ? size - 1 - tile.x : tile.x) + (fromBottom ? size - 1 - tile.y : tile.y);
            tile.ShowWithDelay(SweepSeconds * way / (2 * size));
        }
    }

    /// <summary>Leaves only the letters of words that were found.</summary>
    public void PlayEndGameEffect()
    {
        foreach (var tile in tiles)
            tile.PlayEndGameEffectOnCurrentCharacter();
    }

    /// <summary>Bounces the board when letters have fallen onto it.</summary>
    public void Bounce()
    {
        Vibrations.Vibrate(HapticTypes.MediumImpact);
        boardParent.StopTweens(complete: true);
        boardParent.Punch(new Vector3(0, -40, 0), 0.2f, vibrato: 8);
        boardParent.PunchScale(new Vector3(-0.03f), 0.2f, vibrato: 8);
    }

    /// <summary>Draws the loop around a word that was found, and lets its letters jump.</summary>
    public void ScoreTilesManually(Coordinates[] line, ScoredStatus status)
    {
        foundWordsIndicator.SetIndicator(line, status);
        for (var i = 0; i < line.Length; i++)
            tiles[line[i].x, line[i].y].SetCurrentCharacterScored(status, i * Tile.SCORING_TIME);
    }

    private void Paint()
    {
        var water = Color.Mix(ColorsManager.mainBackground, ColorsManager.nodeBkg, 0.6f);
        (tray.Top, tray.Bottom) = (water, water);
    }
}
