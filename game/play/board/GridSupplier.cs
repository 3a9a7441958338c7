using System.Collections;
using Trelvane;

namespace Wordtug.Play;

/// <summary>Lets letters fall into the board until no tile is empty.</summary>
public sealed class GridSupplier(BoardGrid board)
{
    private const float supplyWaveTime = 0.18f, DealDelay = 0.3f, PopInSeconds = 1, BounceSeconds = 0.2f;

    /// <summary>Lets letters fall into any gap; otherwise only while the last column has one, as after a row.</summary>
    public bool isSupplyIndependent;

    private Routine? running;
    private bool isStart;

    /// <summary>Letters begin to fall, or to appear.</summary>
    public event Action? gridSupplyingStarted;

    /// <summary>Every tile has its letter, and all of them rest.</summary>
    public event Action? gridSupplied;

    /// <summary>Whether letters are still falling into the board.</summary>
    public bool isSupplying => running is { IsDone: false };

    /// <param name="isStart">The letters of a new round appear in their places instead of falling there.</param>
    /// <param name="supplied">Called when every tile has its letter and all of them rest, unless it is stopped
    /// before.</param>
    public void SupplyBoard(bool isStart, Action? supplied = null)
    {
        Stop();
        this.isStart = isStart;
        gridSupplyingStarted?.Invoke();
        running = GameManager.Steps.Start(isStart ? Deal(supplied) : Refill(supplied));
    }

    public void Stop() => running?.Stop();

    public bool IsAnyTileEmpty()
    {
        for (var x = 0; x < board.tiles.GetLength(0); x++)
            if (IsAnyTileEmptyInColumn(x)) return true;
        return false;
    }

    public bool IsAnyTileEmptyInColumn(int x)
    {
        for (var y = 0; y < board.tiles.GetLength(1); y++)
            if (!board.tiles[x, y].IsOccupied) return true;
        return false;
    }

    /// <summary>
    /// Moves every letter above a gap down by one row. False when nothing moved: waiting for more would be in vain.
    /// </summary>
    public bool SupplyOneWave()
    {
        var (tiles, seconds) = (board.tiles, isStart ? 0 : supplyWaveTime);
        var isRowMissing = IsAnyTileEmptyInColumn(tiles.GetLength(0) - 1);
        if (!isRowMissing && !isSupplyIndependent) return false;
        var hasMoved = false;
        // From the bottom, so that each letter moves once.
        for (var y = tiles.GetLength(1) - 1; y >= 0; y--)
            for (var x = 0; x < tiles.GetLength(0); x++)
            {
                var tile = tiles[x, y];
                if (tile.IsOccupied) continue;
                if (y > 0) tile.StealMineralCharacter(tiles[x, y - 1], seconds);
                else tile.RecycleMineralCharacter(seconds);
                hasMoved |= tile.IsOccupied;
            }
        if (hasMoved && isRowMissing && !isStart) board.foundWordsIndicator.MoveIndicatorsParent(seconds);
        return hasMoved;
    }

    private IEnumerator Deal(Action? supplied)
    {
        const float SoundDelay = 0.6f;
        yield return Wait.RealSeconds(DealDelay);
        while (IsAnyTileEmpty() && SupplyOneWave()) { }
        board.ShowGridWithDelay();
        yield return Wait.RealSeconds(SoundDelay);
        Core.Audio.Play("applyHelpEffect");
        yield return Wait.RealSeconds(PopInSeconds - SoundDelay);
        Finish(supplied);
    }

    private IEnumerator Refill(Action? supplied)
    {
        Core.Audio.Play("thud");
        while (IsAnyTileEmpty() && SupplyOneWave())
            yield return Wait.RealSeconds(supplyWaveTime);
        board.Bounce();
        yield return Wait.RealSeconds(BounceSeconds);
        Finish(supplied);
    }

    private void Finish(Action? supplied)
    {
        if (IsAnyTileEmpty()) EngineLog.Error("The columns have run out of letters before the board was full.");
        running = null;
        supplied?.Invoke();
        gridSupplied?.Invoke();
    }
}
