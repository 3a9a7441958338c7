using Wordtug.Play;

namespace Wordtug.Tests.Match;

public sealed class HostileRivalTests : MatchTest
{
    private const string RivalLeft = "jumped ship";

    [Test]
    public void Only_a_board_that_can_be_played_is_read()
    {
        var setup = ScriptedRival.Setup;
        Action<EndlessWordsearch>[] forgeries =
        [
            board => board.cells[0, 0] = new GridCell("AB", isFiller: false),
            board => board.cells[0, 0] = new GridCell("<", isFiller: false),
            board => board.cells = new GridCell?[8, 15],
            board => board.wordsToFind.Add(board.wordsToFind[0]),
            board => board.wordsToFind[0] = board.wordsToFind[0] with { categoryID = "../secret" },
            board => board.coordinatesDictionary.Values.First()[0].x = -1,
            board => board.coordinatesDictionary.Clear(),
        ];
        string[] texts =
        [
            "", "not base 64", MatchPayload.Write(new List<string>()),
            MatchPayload.Write(new EndlessWordsearch(setup, sizeOffset: 1)), .. forgeries.Select(Forged),
        ];
        Assert.That(texts.Select(text => MatchPayload.ReadBoard(text, setup)), Is.All.Null);

        var read = MatchPayload.ReadBoard(Forged(board => board.UseSetup(new WordsearchSetup("nothing", 0))), setup);
        Assert.That((read?.wordsearchSetup, read?.wordsTheme), Is.EqualTo((setup, (string?)null)));

        string Forged(Action<EndlessWordsearch> forge)
        {
            var board = new EndlessWordsearch(setup);
            forge(board);
            return MatchPayload.Write(board);
        }
    }

    [Test]
    public void Only_an_update_that_fits_the_board_is_read()
    {
        var board = new EndlessWordsearch(ScriptedRival.Setup);
        var (first, taken) = (board.wordsToFind[0], board.coordinatesDictionary[board.wordsToFind[0].word]);
        var highest = taken.OrderBy(cell => cell.y).First();
        var word = first with { word = "ЖЖЖ" };
        var left = Math.Min(highest.x, board.gridSize - 3);
        Assert.That(Read(word, [], new(0, 0), new(1, 0), new(2, 0)), Is.Not.Null);
        Assert.That(new[]
        {
            Read(word, [], new(6, 0), new(7, 0), new(8, 0)),
            Read(word, [], new(0, 0), new(2, 0), new(4, 0)),
            Read(word, [], new(0, 0), new(1, 0)),
            Read(word, ["AB"], new(0, 0), new(1, 0), new(2, 0)),
            Read(word, [.. Enumerable.Repeat("A", 121)], new(0, 0), new(1, 0), new(2, 0)),
            Read(word, [], new(left, highest.y + 1), new(left + 1, highest.y + 1), new(left + 2, highest.y + 1)),
            Read(first, [], [.. taken.Select((_, x) => new Coordinates(x, 0))]),
        }, Is.All.Null);

        EndlessWordsearchUpdate? Read(WordInfo info, List<string> fillers, params Coordinates[] line) =>
            MatchPayload.ReadUpdate(MatchPayload.Write(new EndlessWordsearchUpdate(info, fillers, line)), board);
    }

    [Test]
    public void A_hostile_board_calls_the_duel_off()
    {
        new ScriptedRival(isMaster: true).Board.cells = new GridCell?[8, 15];
        Game.Click("findOpponent");
        ExpectTab("fell through");
    }

    [Test]
    public void An_end_that_is_told_before_the_start_calls_the_duel_off([Values] bool isGameMaster)
    {
        var rival = new ScriptedRival(!isGameMaster);
        Game.Click("findOpponent");
        Game.RunUntil(() => WSNetworking.Instance.GameInProgress);
        rival.Send(MatchMessage.Finished);
        ExpectTab("fell through", seconds: 25);
    }

    [Test]
    public void A_hostile_update_ends_the_duel()
    {
        Meet().Forge = update => update.newCoordinates[0].x = 99;
        Game.FindWords();
        ExpectTab(RivalLeft, seconds: 1);
    }

    [Test]
    public void A_senseless_word_or_card_ends_the_duel()
    {
        PeerMessage[] messages =
        [
            new(20, 7, 3f), new(20, 0, -1f), new(20, 0, 3f, 99), new(40, "Ice", 99), new(40, "Wand", 0),
            new(41, "../Ice", 0),
        ];
        foreach (var message in messages)
        {
            Meet(isGameMaster: false).Peer.Send(message.Id, message.First, message.Second, message.Third);
            ExpectTab(RivalLeft, seconds: 1);
        }
    }

    [Test]
    public void Messages_of_other_types_or_out_of_turn_change_nothing([Values] bool isGameMaster)
    {
        var rival = Meet(isGameMaster);
        var rows = Rows;
        var board = MatchPayload.Write(new EndlessWordsearch(ScriptedRival.Setup));
        foreach (var id in (int[])[6, 7, 8, 9, 10, 11, 12, 20, 30, 40, 41, 42, 43, 44, 99, -1])
        {
            rival.Peer.Send(id);
            rival.Peer.Send(id, 1.5, new[] { 1 }, true);
        }
        rival.Send(MatchMessage.Board, board, MatchPayload.Write(Enumerable.Repeat("A", 120).ToList()));
        rival.Send(MatchMessage.Update, board);
        rival.Peer.StartGame();
        Game.Run(4);
        Assert.That(Rows, Is.EqualTo(rows));

        Game.FindWords();
        Game.NextWord();
        Assert.That((TugOfWar.CurrentScore, rival.Rope), Is.EqualTo((1, -1)));
    }
}
