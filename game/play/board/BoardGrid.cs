using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>The board of letters that the player touches. There is one, in the window of the round.</summary>
public sealed class BoardGrid : FrameBehaviour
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
    public SceneItem currentFill = null!;

    /// <summary>Holds what cards lay between the tiles and their loops.</summary>
    public SceneItem tileEffects = null!;

    public Plate tray = null!;
    public BoardShadow boardShadow = null!;

    /// <summary>Lies over the tiles outside the tray's mask, so that spray can fly over its edge.</summary>
    public Placement overTray = null!;

    /// <summary>Lets selected letters sound of bamboo instead of the marimba.</summary>
    public bool testSound;

    private readonly WordDrag drag;
    private readonly List<Tile> allTiles = [];
    private EarlyDrag? earlyDrag;

    public BoardGrid()
    {
        (gridSupplier, drag) = (new GridSupplier(this), new WordDrag(this));
        gridSupplier.gridSupplied += TakeUpEarlyDrag;
    }

    /// <summary>The player's drag has reached another tile.</summary>
    public event Action? DragMoved;

    public static BoardGrid Instance =>
        Seat<BoardGrid>.Taken ?? throw new InvalidOperationException("There is no board outside the game state.");

    public GridSupplier gridSupplier { get; }

    /// <summary>By column and row, rows from the top.</summary>
    public Tile[,] tiles { get; private set; } = new Tile[0, 0];

    public SelectingMode currentSelectingMode { get; private set; }

    /// <summary>Whether the player is dragging across the board.</summary>
    public bool IsSelecting => drag.IsOpen;

    /// <summary>Prepares everything that a round must not wait for.</summary>
    public void Initialize()
    {
        Seat<BoardGrid>.Taken = this;
        charactersManager.InitializeGridCellCharacters(Letters);
        currentWordIndicator.Initialize(currentFill);
    }

    /// <summary>Shows or hides the board.</summary>
    public void EnableBoard(bool enabled) => Item.IsActive = enabled;

    /// <summary>Lays out the tiles of a round.</summary>
    public void SetGrid(int gridSize, SelectingMode mode = SelectingMode.Wordsearch)
    {
        Paint();
        boardShadow.ResetProgress();
        drag.SetMode(currentSelectingMode = mode);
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
    }

    /// <summary>Deals the letters of a new round, and tells when all of them are there.</summary>
    public void FillGrid(Action supplied) => gridSupplier.SupplyBoard(isStart: true, supplied);

    /// <summary>Takes all letters and loops away.</summary>
    public void EmptyGrid()
    {
        gridSupplier.Stop();
        earlyDrag = null;
        drag.Cancel();
        foundWordsIndicator.Clear();
        tray.Placement.StopTweens();
        tray.Placement.LocalScale = Vector3.One;
        foreach (var tile in tiles)
            tile.Clear();
        charactersManager.FreeAllCharacters();
    }

    /// <summary>
    /// Lets a press beside a word, above all beside its first letter, begin a drag on it, until the next call or round.
    /// </summary>
    public void MakeWordSearchedForEasierToSelect(Coordinates[] line)
    {
        foreach (var tile in tiles)
            tile.Widen(false);
        foreach (var place in (Coordinates[])[.. line, .. line[..1]])
            tiles[place.x, place.y].Widen(true);
    }

    /// <summary>Lets go of all tiles, so that the next drag can begin on any of them.</summary>
    public void ResetBoard()
    {
        drag.Deselect();
        foreach (var tile in tiles)
            tile.MakeTouchActive();
    }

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
        var (fromRight, fromBottom) = (Dice.Value < 0.5f, Dice.Value < 0.5f);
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

    internal void OnTileTapped(Tile tile, PointerEvent pointer)
    {
        var place = ToTiles(pointer.PositionIn(frameRectTransform));
        if (gridSupplier.isSupplying && tile.IsOccupied) earlyDrag = new EarlyDrag(tile, place);
        else drag.Begin(tile, place);
    }

    /// <summary>A pointer that slides onto the board while it is down begins as if it was pressed there.</summary>
    internal void OnTileEntered(Tile tile)
    {
        if (Stage.Current.Input.IsPointerDown && GameVariables.isTileEnterable)
            drag.Begin(tile, new Vector2(tile.x, tile.y));
    }

    /// <summary>Ends a drag, if there is one, and scores the word that it spells.</summary>
    public void OnSelectingFinished() => drag.CleanSelected();

    // Not by the events of the tiles: a drag goes on beside its line, beside the board and outside the window.
    protected override void OnFrame()
    {
        if (!GameManager.IsPlaying) earlyDrag = null;
        if (!IsSelecting && earlyDrag is null || Item.GetAbove<Canvas>() is not { } canvas) return;
        var input = Stage.Current.Input;
        var place = frameRectTransform.ToLocal(canvas.ScreenToWorld(input.TouchPosition));
        var pointer = ToTiles(new Vector2(place.X, place.Y));
        earlyDrag?.Follow(pointer, input.IsPointerDown);
        if (drag.Follow(pointer)) DragMoved?.Invoke();
        if (!input.IsPointerDown) drag.CleanSelected();
    }

    // Whole numbers are the middles of tiles.
    private static Vector2 ToTiles(Vector2 place) => new Vector2(place.X, -place.Y) / Tile.Side - new Vector2(0.5f);

    private void TakeUpEarlyDrag()
    {
        var early = earlyDrag;
        earlyDrag = null;
        early?.CatchUp(drag);
    }

    private void Paint()
    {
        var water = Color.Mix(ColorsManager.mainBackground, ColorsManager.nodeBkg, 0.6f);
        (tray.Top, tray.Bottom) = (water, water);
    }
}
