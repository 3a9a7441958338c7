using System.Collections;
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Tutorials;

/// <summary>
/// Lets the letters of a word jump for a player who finds none for a while. It runs in the round's own steps, so a
/// pause holds it and the round's end ends it.
/// </summary>
public static class TutorialHelper
{
    private const float IdleSeconds = 12, JumpSeconds = 0.4f, JumpScale = 0.3f, LetterSeconds = 0.1f, RestSeconds = 3;

    private static State Now => Stage.Current.Own<State>();

    public static void StartHelperCountdown()
    {
        Stop();
        if (GameManager.Instance.currentStatus == GameStatus.Finished) return;
        Now.UntilStopped.Add(GameManager.Steps.Start(Help()).Stop);
        Now.UntilStopped.Add(GameManager.WordFound.Listen((_, _) => StartHelperCountdown()));
        Now.UntilStopped.Add(GameManager.WordLost.Listen(StartHelperCountdown));
        Now.UntilStopped.Add(GameManager.GameFinished.Listen(_ => Stop()));
    }

    public static void Stop() => Now.UntilStopped.EndAll();

    /// <summary>The tiles of a hidden word, from its first letter to its last.</summary>
    public static IReadOnlyList<Tile> TilesOf(string word)
    {
        var line = GameManager.Instance.currentScenario?.GetWordCoordinates(word) ?? [];
        List<Tile> tiles = [.. line.Select(cell => BoardGrid.Instance.tiles[cell.x, cell.y])];
        var beginning = string.Concat(tiles.Take(2).Select(tile => tile.currentCharacter?.displayedGridCell?.letter));
        if (!word.StartsWith(beginning, StringComparison.OrdinalIgnoreCase)) tiles.Reverse();
        return tiles;
    }

    private static IEnumerator Help()
    {
        yield return Wait.RealSeconds(IdleSeconds);
        while (!GameManager.TakesInput) yield return null;
        if (GameManager.Instance.currentScenario?.Verifier.GetRandomUnfoundWord() is not { } word) yield break;
        while (true)
        {
            foreach (var tile in TilesOf(word))
            {
                tile.currentCharacter?.Placement.PunchScale(new Vector3(JumpScale), JumpSeconds);
                yield return Wait.RealSeconds(LetterSeconds);
            }
            yield return Wait.RealSeconds(RestSeconds);
        }
    }

    private sealed class State
    {
        public readonly Endings UntilStopped = new();
    }
}
