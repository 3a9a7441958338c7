using System.Numerics;

namespace Wordtug.Play;

// From the pointer to the selection. A pointer's place is counted in tiles; whole numbers are their middles.
public sealed partial class BoardGrid
{
    private SelectedTiles selection;
    private EarlyDrag? earlyDrag;

    // How far beside the first tile the pointer was set down.
    private Vector2 miss;

    /// <summary>The player has pressed a tile, and can drag on from there.</summary>
    public event Action? DragBegan;

    /// <summary>The player's drag has reached another tile.</summary>
    public event Action? DragMoved;

    public SelectingMode currentSelectingMode =>
        selection is WordsearchSelectedTiles ? SelectingMode.Wordsearch : SelectingMode.NeighbourTile;

    /// <summary>Whether the player is dragging across the board.</summary>
    public bool IsSelecting { get; private set; }

    /// <summary>Begins a drag on a tile, unless there is one or the round takes no input.</summary>
    public void OnTileTapped(int x, int y)
    {
        if (IsSelecting || !GameManager.TakesInput) return;
        (IsSelecting, miss) = (true, Vector2.Zero);
        if (currentSelectingMode == SelectingMode.Wordsearch) SetFirstSelected(x, y);
        else SelectTile(x, y);
        DragBegan?.Invoke();
    }

    /// <summary>Takes the drag on to a tile, if it can go there.</summary>
    public void OnTileEntered(int x, int y)
    {
        var tile = tiles[x, y];
        if (!IsSelecting || !tile.IsEnterable) return;
        if (selection is not NeighbourSelectedTiles path) SetLastSelected(x, y);
        else if (!path.Contains(tile)) SelectTile(x, y);
        else if (!path.IsLastSelected(tile)) path.RemoveLast();
    }

    /// <summary>Begins a straight selection, which can reach the tiles on the eight lines from its first one.</summary>
    public void SetFirstSelected(int x, int y)
    {
        foreach (var tile in tiles)
            if (tile.x == x || tile.y == y || Math.Abs(tile.x - x) == Math.Abs(tile.y - y))
                tile.MakeEnterActiveIfUnselected();
        (selection as WordsearchSelectedTiles)?.SetFirstSelected(tiles[x, y]);
    }

    /// <summary>Lets a straight selection end at a tile.</summary>
    public void SetLastSelected(int x, int y)
    {
        (selection as WordsearchSelectedTiles)?.SetLastSelected(tiles[x, y]);
        DragMoved?.Invoke();
    }

    /// <summary>Adds a tile to a path of neighbours.</summary>
    public void SelectTile(int x, int y) => (selection as NeighbourSelectedTiles)?.Add(tiles[x, y]);

    /// <summary>Ends a drag, if there is one, and scores the word that it spells.</summary>
    public void OnSelectingFinished()
    {
        if (!IsSelecting) return;
        IsSelecting = false;   // first: what scoring sets off may end the drag too, and nothing must count twice
        selection.CleanSelected();
    }

    /// <summary>Lets go of all tiles, so that the next drag can begin on any of them.</summary>
    public void ResetBoard()
    {
        LetGoOfTiles();
        if (GameManager.IsPlaying && GameManager.Instance.currentMode == GameMode.SagaModeClassic)
            GameVariables.InputBlocked = false;
    }

    /// <summary>
    /// Lets a press beside a word, above all beside its first letter, begin a drag on it, until a drag has ended.
    /// </summary>
    public void MakeWordSearchedForEasierToSelect(Coordinates[] line)
    {
        foreach (var tile in tiles)
            tile.Widen(false);
        foreach (var place in (Coordinates[])[.. line, .. line[..1]])
            tiles[place.x, place.y].Widen(true);
    }

    internal void Press(Tile tile, PointerEvent pointer)
    {
        var place = ToTiles(pointer.PositionIn(frameRectTransform));
        if (gridSupplier.isSupplying && tile.IsOccupied) earlyDrag = new EarlyDrag(tile, place);
        else BeginDrag(tile, place);
    }

    /// <summary>A pointer that slides onto the board while it is down begins as if it was pressed there.</summary>
    internal void SlideOnto(Tile tile)
    {
        if (Stage.Current.Input.IsPointerDown && GameVariables.isTileEnterable) OnTileTapped(tile.x, tile.y);
    }

    internal void BeginDrag(Tile tile, Vector2 pointer)
    {
        if (IsSelecting) return;
        OnTileTapped(tile.x, tile.y);
        var middle = new Vector2(tile.x, tile.y);
        miss = pointer - Vector2.Clamp(pointer, middle - new Vector2(0.5f), middle + new Vector2(0.5f));
    }

    internal void FollowDrag(Vector2 pointer, bool isDown)
    {
        if (IsSelecting && GameManager.TakesInput)
            selection.Follow(Vector2.Clamp(pointer - miss, Vector2.Zero, new Vector2(tiles.GetLength(0) - 1)));
        if (!isDown || !GameManager.TakesInput) OnSelectingFinished();
    }

    // Not by the events of the tiles: a drag goes on beside its line, beside the board and outside the window.
    protected override void OnFrame()
    {
        if (!GameManager.IsPlaying) earlyDrag = null;
        if (!IsSelecting && earlyDrag is null || Item.GetAbove<Canvas>() is not { } canvas) return;
        var input = Stage.Current.Input;
        var place = frameRectTransform.ToLocal(canvas.ScreenToWorld(input.TouchPosition));
        var pointer = ToTiles(new Vector2(place.X, place.Y));
        earlyDrag?.Follow(pointer, input.IsPointerDown);
        FollowDrag(pointer, input.IsPointerDown);
    }

    private static Vector2 ToTiles(Vector2 place) => new Vector2(place.X, -place.Y) / Tile.Side - new Vector2(0.5f);

    private void TakeUpEarlyDrag()
    {
        var early = earlyDrag;
        earlyDrag = null;
        early?.CatchUp(this);
    }

    private void CancelDrag()
    {
        earlyDrag = null;
        currentWordIndicator.Enable(false);
        LetGoOfTiles();
    }

    private void LetGoOfTiles()
    {
        IsSelecting = false;
        selection.KeepFirst(0);
        foreach (var tile in tiles)
        {
            tile.MakeTouchActive();
            tile.Widen(false);
        }
    }
}
