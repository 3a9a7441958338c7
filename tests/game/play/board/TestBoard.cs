/*
 * Sets up a real board for tests without menus or windows and turns places in tiles into pointer
 * events. The constructor starts the core services, builds the board from its blueprint and plays
 * a small scenario, Rules, that lays out the given letters; it returns once the board is filled.
 * From then on each posted event runs one frame, and the properties read the state of the grid and
 * the round. The owner must dispose of it to end the game underneath.
 */
using System.Numerics;
using Trelvane;
using Trelvane.States;
using Trelvane.Utility;
using Wordtug.Play;
using Wordtug.Services.Consent;

namespace Wordtug.Tests.Play;

/// <summary>A round on a board with these letters, and a pointer over it. Places are told in tiles.</summary>
internal sealed class TestBoard : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly Rules rules;

    /// <param name="rows">What is higher than wide falls in later.</param>
    public TestBoard(string rows, params string[] words) : this(SelectingMode.Wordsearch, rows, words) { }

    public TestBoard(SelectingMode mode, string rows, params string[] words)
    {
        // Without states and windows: only the round runs.
        var services = ReflectionUtility.GetInheritingTypes(typeof(ICoreService), true, true)
            .Where(type => type.IsVisible && !typeof(IStateService).IsAssignableFrom(type));
        // The core is shared by the whole process, so it is reset before it starts with this
        // choice of services. Consent is given before the services start.
        Core.Reset();
        StandingConsent.Give();
        Core.Initialize(ConfigTools.LoadConfig(), services);
        game.RunUntil(() => Core.IsInitialized);
        // The grid has to exist before the round is played, because Rules.Start reaches it through
        // BoardGrid.Instance.
        Grid = Blueprints.Build("Blueprints/Board", new SceneItem("canvas").Add<Canvas>().Item)!.Get<BoardGrid>()!;
        Grid.Initialize();
        rules = new Rules(mode, rows.Split(' '), words);
        new SceneItem("manager").Add<GameManager>().Play(rules);
        game.RunUntil(() => rules.HasBegun);
    }

    public BoardGrid Grid { get; }

    public IReadOnlyList<string> WordsLeft => rules.Verifier.WordsToFindRemaining;

    public int WordsFound => rules.GameResults.wordsFound;

    /// <summary>The letters under the loop.</summary>
    public string Selected => string.Concat(
        from tile in Grid.tiles.Cast<Tile>()
        where tile.currentCharacter!.selectedFace.Color.a > 0
        select tile.currentCharacter!.displayedGridCell!.letter);

    /// <summary>The letters as they lie on the board.</summary>
    public string Rows => string.Join(' ', Enumerable.Range(0, Grid.tiles.GetLength(1)).Select(y =>
        string.Concat(Enumerable.Range(0, Grid.tiles.GetLength(0))
            .Select(x => Grid.tiles[x, y].currentCharacter?.displayedGridCell?.letter ?? "_"))));

    public void Move(float x, float y) => Post(InputKind.PointerMoved, x, y);

    public void Press(float x, float y) => Post(InputKind.PointerPressed, x, y);

    public void Release(float x, float y) => Post(InputKind.PointerReleased, x, y);

    public void Post(InputKind kind, float x, float y)
    {
        // Whole numbers mean the middle of a tile, hence the half. Rows count downwards while the
        // frame's Y axis points up, so tile (0, 0) is at half a side right and half a side down.
        var world = Grid.frameRectTransform.ToWorld(new Vector3((x + 0.5f) * Tile.Side, -(y + 0.5f) * Tile.Side, 0));
        Stage.Current.Input.Post(new InputEvent(kind, Sight.ToScreen(world)));
        // One frame lets the game handle the event before the caller looks at the result.
        game.RunFrames(1);
    }

    /// <summary>Draws a line as a hand does, and lets go.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from.X, from.Y);
        // The last move lands exactly on the end, so the release adds no distance. From (4, 3) to
        // (6, 3) the moves are 0.2 tiles apart.
        for (var i = 1; i <= frames; i++)
        {
            var place = Vector2.Lerp(from, to, i / (float)frames);
            Move(place.X, place.Y);
        }
        Release(to.X, to.Y);
    }

    public void Run(double seconds) => game.Run(seconds);

    public void Dispose() => game.Dispose();

    private sealed record Letters(string[] Rows) : IScenarioArgs;

    private sealed class Rules : Scenario<Letters>
    {
        private readonly SelectingMode mode;

        public Rules(SelectingMode mode, string[] rows, string[] words) : base(new Letters(rows))
        {
            (this.mode, Verifier) = (mode, new WordsVerifier());
            // The wordsearch only hands over the list of words; the letters come from the rows.
            // The round finishes when the verifier calls back.
            Verifier.InitializeVerifier(new Wordsearch(0, 0) { wordsToFind = words }, () => Finish());
        }

        public bool HasBegun { get; private set; }

        public override WordsVerifier Verifier { get; }

        public override void Start()
        {
            // The first row sets the width. The others must be at least as long, or reading their
            // letters fails.
            var size = Args.Rows[0].Length;
            var cells = new GridCell?[size, Args.Rows.Length];
            // One counter runs through all cells row by row: with a width of 7, cell 9 is column 2
            // of row 1.
            for (var i = 0; i < cells.Length; i++)
                cells[i % size, i / size] = new GridCell(Args.Rows[i / size][i % size].ToString(), isFiller: false);
            FillQueues(cells);
            // Rows above the lowest square are appended from the bottom up, so that they fall in
            // later in the right order. With a width of 3 and five rows these are rows 1 and 0; a
            // square board has none.
            for (var y = Args.Rows.Length - size - 1; y >= 0; y--) AppendRow(cells, y);
            BoardGrid.Instance.SetGrid(size, autoFill: false, mode);
            // The constructor waits for this flag, so tests start on a full board.
            BoardGrid.Instance.FillGrid(() => HasBegun = true);
        }

        public override string GetCurrentCategory() => "";

        public override Coordinates[] GetWordCoordinates(string word) => [];
    }
}
