/*
 * Turns the running game into plain values for play scripts and tests. Windows, balances and the
 * board are read from the live objects at each call, with an empty or null answer where these are
 * absent. Only the found words are collected as they come: WordFound adds to the list, GameStarted
 * empties it, and Board puts them before the words that the scenario still lists.
 */
using Trelvane;
using Trelvane.Store;
using Trelvane.UI;

namespace Wordtug;

/// <summary>What play scripts and tests learn about the game.</summary>
internal sealed class GameReport : IStateReport
{
    private readonly List<string> foundWords = [];

    public GameReport()
    {
        GameManager.GameStarted += foundWords.Clear;
        GameManager.WordFound += RememberWord;
        AppEvents.Quitting += Leave;
    }

    public string Application => Core.States?.CurrentState?.Identifier ?? "";

    /// <summary>
    /// Sorted from the lowest render layer to the highest, then by offset and sibling index: a
    /// ModalWindow, on layer 4, comes after a plain Window on layer 0.
    /// </summary>
    public IEnumerable<string> Windows =>
        from window in Core.UI?.GetWindows<Window>() ?? []
        where window.IsVisible
        orderby window.RenderLayer, window.RenderOffset, window.Item.SiblingIndex
        select window.Key;

    public BoardReport? Board =>
        BoardGrid.Instance is { Item.IsActiveInTree: true } grid
        && GameManager.Instance is { currentStatus: not GameStatus.Finished, currentScenario: { } scenario }
            ? new BoardReport(RowsOf(grid), [.. foundWords.Select(FoundWord), .. HiddenWords(scenario)])
            {
                PlaceOf = (column, row) => grid.tiles[column, row].Placement.Position,
            }
            : null;

    public IReadOnlyDictionary<string, long> Balances =>
        Core.GetService<IStoreService>() is { } store
            ? store.GetAllCurrencyIDs().ToDictionary(currency => currency, store.GetCurrencyCount)
            : new Dictionary<string, long>();

    /// <summary>
    /// Takes a short name or a currency's own identifier: "coins" is looked up as "Soft", while
    /// "Soft" passes unchanged. A name without a balance gives null, not zero.
    /// </summary>
    public double? Figure(string name) =>
        Balances.TryGetValue(name switch { "coins" => "Soft", "gems" => "Hard", "hints" => "hint", _ => name }, out var amount)
            ? amount
            : null;

    private static WordReport FoundWord(string word) => new(word, IsFound: true, default, default);

    private static IEnumerable<WordReport> HiddenWords(IScenario scenario) =>
        from word in scenario.GetCurrentWordsToFind()
        let cells = scenario.GetWordCoordinates(word)
        select new WordReport(word, IsFound: false, (cells[0].x, cells[0].y), (cells[^1].x, cells[^1].y));

    /// <summary>
    /// One string per row, though tiles are indexed by column first: 5 columns and 3 rows give
    /// three strings. A cell without a letter becomes a space, so that the letters after it keep
    /// their column.
    /// </summary>
    private static string[] RowsOf(BoardGrid grid)
    {
        var rows = new string[grid.tiles.GetLength(1)];
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < grid.tiles.GetLength(0); column++)
                rows[row] += grid.tiles[column, row].currentCharacter?.displayedGridCell?.letter ?? " ";
        return rows;
    }

    private void RememberWord(PlayerStatus finder, string word) => foundWords.Add(word);

    /// <summary>
    /// The events are static: while subscribed, they would keep this report alive and its list
    /// filling.
    /// </summary>
    private void Leave()
    {
        GameManager.GameStarted -= foundWords.Clear;
        GameManager.WordFound -= RememberWord;
    }
}
