using System.Numerics;

namespace Wordtug.Play;

/// <summary>
/// A drag that began on letters that had not come to rest. The board takes it up as soon as they have.
/// </summary>
/// <param name="pressed">Where the pointer was set down, counted in tiles from the board's corner.</param>
internal sealed class EarlyDrag(Tile first, Vector2 pressed)
{
    // Less than this is a tap, which spells nothing and deserves no blame.
    private const float ShortestWay = 0.5f;

    private Vector2 way;
    private bool isReleased;

    public void Follow(Vector2 pointer, bool isDown)
    {
        if (!isReleased) (way, isReleased) = (pointer - pressed, !isDown);
    }

    public void CatchUp(BoardGrid board)
    {
        if (isReleased && way.Length() < ShortestWay) return;
        board.BeginDrag(first, pressed);
        board.FollowDrag(pressed + way, isDown: !isReleased);
    }
}
