using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Bench;

/// <summary>
/// Keeps a whole board in motion: each second a loop swings across it, and the letters of another found word hop.
/// </summary>
internal sealed class BusyPlayer(BoardReport board)
{
    public const int FramesPerWord = 60;

    private readonly Vector2 first = Sight.ToScreen(board.PlaceOf(0, 0));
    private readonly Vector2 size = Sight.ToScreen(board.PlaceOf(board.Rows.Count - 1, board.Rows.Count - 1))
        - Sight.ToScreen(board.PlaceOf(0, 0));
    private int frame;

    public void Play(HeadlessHost host)
    {
        var (word, step) = (frame / FramesPerWord, frame % FramesPerWord);
        frame++;
        var (sin, cos) = MathF.SinCos(step * MathF.PI / 2 / FramesPerWord);
        if (step == 0) Post(InputKind.PointerPressed, first);
        Post(step == FramesPerWord - 1 ? InputKind.PointerReleased : InputKind.PointerMoved,
            first + size * new Vector2(cos, sin));
        // One is left, or the round would be over.
        if (step == FramesPerWord / 2 && word < board.Words.Count - 1)
            GameManager.Instance.WordFoundByPlayer(board.Words[word].Text);
        host.Step();
    }

    private static void Post(InputKind kind, Vector2 place) => Stage.Current.Input.Post(new InputEvent(kind, place));
}
