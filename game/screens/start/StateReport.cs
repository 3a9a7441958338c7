/*
 * Reads the running game into plain values whenever a member is asked, and stores none of them, so
 * two reads can differ as play goes on. Round and Board first check that there is something to
 * describe, then pass it to the private Describe methods, which rely on that check. Figure gives
 * single numbers by name and shares Mana, which itself depends on Round.
 */
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug;

/// <summary>What a player could tell about the game: its state, its board and what is owned.</summary>
internal sealed class StateReport : IStateReport
{
    private static readonly string[] currencies =
        [DefinedStrings.softCurrency, DefinedStrings.hardCurrency, DefinedStrings.hintCurrency];

    public string Application => Core.States?.CurrentState?.Identifier ?? "";

    /// <summary>
    /// Layer decides first, then offset, then the place among siblings. The query runs when it is
    /// enumerated, so visibility is judged then.
    /// </summary>
    public IEnumerable<string> Windows =>
        from window in Core.UI?.GetWindows<Window>() ?? []
        where window.IsVisible
        orderby window.RenderLayer, window.RenderOffset, window.Item.SiblingIndex
        select window.Key;

    public BoardReport? Board => GameManager.TakesInput ? Describe(BoardGrid.Instance) : null;

    /// <summary>
    /// Null without a manager, without a scenario or once the round is finished.
    /// </summary>
    public RoundReport? Round =>
        Seat<GameManager>.Taken is { currentStatus: not GameStatus.Finished, currentScenario: { } round } manager
            ? Describe(manager, round) : null;

    public string? TutorialStep => Owl.Step?.ID;

    public IReadOnlyDictionary<string, int> Balances => Core.Store is { } store
        ? currencies.ToDictionary(currency => currency, currency => (int)store.GetCurrencyCount(currency))
        : new Dictionary<string, int>();

    public IReadOnlyDictionary<string, int> OwnedCards => Core.IsInitialized
        ? PlayerCards.availableCards.ToDictionary(owned => owned.Key, owned => owned.Value.level)
        : new Dictionary<string, int>();

    /// <summary>
    /// OfType drops null entries, so the result can be shorter than the list of slots.
    /// </summary>
    public IEnumerable<string> Deck => Core.IsInitialized ? PlayerCards.currentCards.OfType<string>() : [];

    /// <summary>
    /// Outside a round this is 0, whatever currentManaPoints still holds.
    /// </summary>
    public int Mana => Round is null ? 0 : Cards.Mana.currentManaPoints;

    public (IEnumerable<string> Player, IEnumerable<string> Opponent) Effects => (
        CardsManager.currentEffectsList.Select(effect => effect.card.ID),
        CardsManager.OpponentEffects.Select(card => card.ID));

    /// <summary>
    /// Null before initialization, for an unknown name, and for stars or words without a scenario;
    /// mana is then 0 instead.
    /// </summary>
    public double? Figure(string name) => !Core.IsInitialized ? null : name switch
    {
        "coins" => Core.Store.GetCurrencyCount(DefinedStrings.softCurrency),
        "gems" => Core.Store.GetCurrencyCount(DefinedStrings.hardCurrency),
        "hints" => Core.Store.GetCurrencyCount(DefinedStrings.hintCurrency),
        "levels" => GameSave.levelsCompleted.Count,
        "stars" => GameManager.Instance.currentScenario?.StarLevel?.Stars.Stars,
        "score" => GameVariables.CurrentScore,
        "mana" => Mana,
        "time" => Timer.time,
        "words" => GameManager.Instance.currentScenario?.GameResults.wordsFound,
        _ => null,
    };

    private static RoundReport Describe(GameManager manager, IScenario round)
    {
        // The main mode counts only when no case above it matches.
        var mode = manager.currentMode switch
        {
            GameMode.SagaModeClassic => "classic",
            GameMode.SagaModeTimeChallenge => "challenge",
            GameMode.SagaModeBoss => "boss",
            GameMode.CardEffectPreview => "preview",
            _ => manager.mainMode == MainMode.Multiplayer ? "duel" : "endless",
        };
        var opponent = round.currentMultiplayerMode switch
        {
            MultiplayerMode.AI => "computer",
            MultiplayerMode.RealTime => "player",
            _ => null,
        };
        var hasRope = manager.mainMode is MainMode.Multiplayer or MainMode.Preview;
        return new RoundReport(mode, opponent, GameVariables.CurrentScore, hasRope ? TugOfWar.CurrentScore : 0);
    }

    private static BoardReport Describe(BoardGrid board)
    {
        // One length serves both directions, so the board must be square. The first index is the
        // column: with size 2, the second row joins tiles[0, 1] and tiles[1, 1]. A missing letter
        // becomes a space, which keeps later columns in place.
        var size = board.tiles.GetLength(0);
        var rows = Enumerable.Range(0, size).Select(y => string.Concat(Enumerable.Range(0, size)
            .Select(x => board.tiles[x, y].currentCharacter?.displayedGridCell?.letter ?? " ")));
        var scenario = GameManager.Instance.currentScenario!;
        return new BoardReport([.. rows], [.. scenario.Verifier.Words.Select(Describe)])
        {
            PlaceOf = (column, row) => board.frameRectTransform.ToWorld(new Vector3(Tile.CentreOf(column, row), 0)),
        };

        WordReport Describe(string word)
        {
            // Only the two ends of the word's cells are reported, so the line must have at least
            // one cell.
            var line = scenario.GetWordCoordinates(word);
            return new WordReport(word, !scenario.Verifier.WordsToFindRemaining.Contains(word),
                (line[0].x, line[0].y), (line[^1].x, line[^1].y));
        }
    }
}
