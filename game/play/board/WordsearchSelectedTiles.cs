using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A straight line of tiles from the one where the drag began, with the loop around it.</summary>
public sealed class WordsearchSelectedTiles(BoardGrid board) : SelectedTiles(board)
{
    /// <summary>Lets selected letters sound of bamboo instead of the marimba.</summary>
    public bool testSound;

    private DragLine line;
    private int currentCount;

    private Indicator Loop => Board.currentWordIndicator;

    /// <summary>Begins a line, and opens the loop around its first letter.</summary>
    public void SetFirstSelected(Tile tile)
    {
        KeepFirst(0);
        Append(tile);
        line = default;
        GameVariables.SetRandomPitchOffset();
        Loop.Open(tile.centerOfRectTransform, ColorsManager.playerWordIndicator);
        PlayPop(1);
        CheckCurrentWord();
    }

    /// <summary>Lets the line and its loop end at a tile.</summary>
    public void SetLastSelected(Tile tile)
    {
        SelectWord(tile);
        if (Count == 0) return;   // it was a word
        Loop.StretchTo(tile.centerOfRectTransform);
        PlayPop(Count);
    }

    /// <summary>Selects the tiles from the first one up to one on a straight line from it, and checks them.</summary>
    public void SelectWord(Tile tile)
    {
        if (firstSelected is not { } first) return;
        var next = DragLine.Between(first, tile);
        KeepFirst(1 + (next.HasSameWay(line) ? Math.Min(next.Steps, line.Steps) : 0));
        for (var i = Count; i <= next.Steps; i++)
            Append(TileOn(next, first, i));
        line = next;
        CheckCurrentWord();
    }

    /// <summary>Plays the sound of a letter; the longer the line, the higher.</summary>
    public void PlayPop(int count)
    {
        currentCount = count;
        Vibrations.Vibrate(HapticTypes.Selection);
        Core.Audio.Play(testSound ? "pop2" : "pop1")?.Pitch =
            0.5f + GameVariables.randomPitchOffset + 0.02f * (Count - 1);
    }

    public void PlayPop() => PlayPop(currentCount + 1);

    public override void Follow(Vector2 pointer)
    {
        if (firstSelected is not { } first) return;
        var meant = line.Towards(pointer - new Vector2(first.x, first.y)).Within(Board.tiles.GetLength(0), first);
        var last = TileOn(meant, first, meant.Steps);
        if (IsLastSelected(last)) return;
        // A quick flick skips tiles. A word on its way counts as if it had been drawn slowly.
        var steps = meant.HasSameWay(line) ? line.Steps + 1 : line.Steps <= 1 ? 1 : meant.Steps;
        for (; steps < meant.Steps; steps++)
            SelectWord(TileOn(meant, first, steps));
        Board.OnTileEntered(last.x, last.y);
    }

    protected override void LetGo() => Loop.LetGo();

    protected override void Score()
    {
        PlayPop();
        Loop.Enable(false);
        base.Score();
    }

    protected override void Refuse()
    {
        Loop.Reject();
        base.Refuse();
    }

    private Tile TileOn(DragLine way, Tile first, int steps) =>
        Board.tiles[first.x + steps * way.X, first.y + steps * way.Y];
}
