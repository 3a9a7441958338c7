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
        ResetHelper();
        Now.UntilStopped.Add(GameManager.WordFound.Listen(GameManager_WordFound));
        Now.UntilStopped.Add(GameManager.WordLost.Listen(GameManager_WordLost));
        Now.UntilStopped.Add(GameManager.GameFinished.Listen(_ => Stop()));
    }

    public static void Stop()
    {
        Now.helperEnumerator?.Stop();
        StopShakeLetter();
        DetachEvent();
    }

    /// <summary>Stops listening to the round.</summary>
    public static void DetachEvent() => Now.UntilStopped.EndAll();

    public static void GameManager_WordFound(PlayerStatus who, string word) => GameManager_WordLost();

    public static void GameManager_WordLost()
    {
        ResetHelper();
        StopShakeLetter();
    }

    /// <summary>Counts the idle seconds anew.</summary>
    public static void ResetHelper()
    {
        Now.helperEnumerator?.Stop();
        Now.helperEnumerator = GameManager.Steps.Start(CountDown());
    }

    public static void StopShakeLetter() => Now.shakeFirstLetterEnumerator?.Stop();

    public static void HelpFindWord()
    {
        if (!GameManager.IsPlaying) EngineLog.Error("shouldn't be here, tutorial helper should have stopped");
        else if (GameManager.Instance.currentScenario?.Verifier.GetRandomUnfoundWord() is { } word)
            ShakeFirstLetter(LineOf(Now.wordToFind = word));
    }

    /// <summary>Lets the letters on these cells jump one after another, until that is stopped.</summary>
    public static void ShakeFirstLetter(IReadOnlyList<Coordinates> line)
    {
        StopShakeLetter();
        Now.shakeFirstLetterEnumerator = GameManager.Steps.Start(Jump(TilesOf(Now.wordToFind, line)));
    }

    /// <summary>The tiles of a hidden word, from its first letter to its last.</summary>
    public static IReadOnlyList<Tile> TilesOf(string word) => TilesOf(word, LineOf(word));

    private static Coordinates[] LineOf(string word) =>
        GameManager.Instance.currentScenario?.GetWordCoordinates(word) ?? [];

    private static List<Tile> TilesOf(string? word, IReadOnlyList<Coordinates> line)
    {
        List<Tile> tiles = [.. line.Select(cell => BoardGrid.Instance.tiles[cell.x, cell.y])];
        var beginning = string.Concat(tiles.Take(2).Select(tile => tile.currentCharacter?.displayedGridCell?.letter));
        if (word?.StartsWith(beginning, StringComparison.OrdinalIgnoreCase) == false) tiles.Reverse();
        return tiles;
    }

    private static IEnumerator CountDown()
    {
        yield return Wait.RealSeconds(IdleSeconds);
        while (!GameManager.TakesInput) yield return null;
        HelpFindWord();
    }

    private static IEnumerator Jump(IReadOnlyList<Tile> tiles)
    {
        while (true)
        {
            foreach (var tile in tiles)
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
        public Routine? helperEnumerator, shakeFirstLetterEnumerator;
        public string? wordToFind;
    }
}
