/*
 * Plays drags on a real board through TestBoard and checks which letters are selected and which
 * words count. Most tests send pointer events, given in tiles, and each event runs one frame, so
 * results can be read straight after it. A few call the grid or a letter directly, for selection
 * rules, masks and turning. SetUp lays out the same star of words for each test, with the middle
 * at (3, 3).
 */
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

/// <summary>What a hand can do on the board, and what comes of it.</summary>
public sealed class DraggingTests
{
    // CAT in all directions from the middle, and OX in the lowest row.
    private const string Star = "T..T..T .A.A.A. ..CCC.. TAC.CAT ..CCC.. .A.A.A. TOXT..T";

    /// <summary>
    /// Not readonly, as SetUp makes a new board for each test and the path test swaps in its own.
    /// </summary>
    private TestBoard board = null!;

    /// <summary>
    /// CAT is listed eight times, once for each direction in the star, so that each find can take
    /// one entry off the list.
    /// </summary>
    [SetUp]
    public void SetUp() => board = new TestBoard(Star, [.. Enumerable.Repeat("CAT", 8), "OX"]);

    [TearDown]
    public void TearDown() => board.Dispose();

    [Test]
    public void Words_are_found_in_all_directions_from_either_end([Values] bool isBackwards)
    {
        var found = 0;
        foreach (var (x, y) in ((int, int)[])[(1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1), (0, -1), (1, -1)])
        {
            // Each C lies one step from the middle and each T three steps. For (1, -1) the word
            // runs from (4, 2) to (6, 0).
            var (first, last) = (new Vector2(3 + x, 3 + y), new Vector2(3 + 3 * x, 3 + 3 * y));
            board.Drag(isBackwards ? last : first, isBackwards ? first : last);
            Assert.That(board.WordsFound, Is.EqualTo(++found), $"{x}, {y}");
        }
        Assert.That(board.WordsLeft, Is.EqualTo(["OX"]));
    }

    [Test]
    public void Hovering_selects_nothing()
    {
        foreach (var x in (float[])[4, 5, 6])
        {
            // These are the tiles of a whole CAT, so a move that selected without a press would
            // find a word.
            board.Move(x, 3);
            Assert.That(board.Selected, Is.Empty);
        }
        Assert.That(board.WordsFound, Is.Zero);
    }

    [Test]
    public void Letters_answer_in_the_frame_of_the_move()
    {
        board.Press(1, 5);
        Assert.That(board.Selected, Is.EqualTo("A"));
        board.Move(3.1f, 5.4f);
        Assert.That(board.Selected, Is.EqualTo("A.A"));
        // Going back shortens the selection, and the next move turns the line downwards from the
        // same first letter.
        board.Move(1.2f, 5.1f);
        Assert.That(board.Selected, Is.EqualTo("A"));
        board.Move(1, 6);
        Assert.That(board.Selected, Is.EqualTo("AO"));
    }

    [Test]
    public void A_drag_beside_its_line_and_beside_the_board_finds_the_word()
    {
        // The press is on the C at (3, 2). The first move strays towards the diagonal, the second
        // ends above the board and nearest to the upright line. The word counts without a release.
        board.Press(3.3f, 2.2f);
        board.Move(3.9f, 1.2f);
        board.Move(3.8f, -0.7f);
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_flick_beyond_the_end_of_a_word_finds_it()
    {
        board.Press(4, 3);
        // No move comes between press and release, so the place of the release itself has to
        // stretch the line. It lies far beyond the last column, 6.
        board.Release(12, 3.4f);
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_word_counts_once_though_the_finger_stays_and_moves_on()
    {
        board.Press(4, 3);
        board.Move(6, 3);
        board.Move(4, 3);
        // Seven more CATs are still on the list, so going over the same tiles again would raise
        // the count if the drag were still alive.
        board.Move(6, 3);
        Assert.That(board.Selected, Is.Empty);
        board.Release(6, 3);
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_wrong_word_leaves_the_board_free_at_once()
    {
        board.Drag(new Vector2(0, 0), new Vector2(4, 0));
        Assert.That(board.Selected, Is.Empty);
        // No time is run after the wrong word, so a board that stayed locked for a while would
        // miss this drag.
        board.Drag(new Vector2(1, 6), new Vector2(2, 6));
        Assert.That(board.WordsLeft, Does.Not.Contain("OX"));
    }

    // The window system reports the release outside, or only that the pointer is gone.
    [TestCase(InputKind.PointerReleased)]
    [TestCase(InputKind.Interrupted)]
    public void A_drag_that_ends_outside_the_window_is_over(InputKind end)
    {
        board.Press(1, 1);
        board.Move(1, -30);
        board.Post(end, 1, -30);
        Assert.That(board.Selected, Is.Empty);
        // A drag that was still held would select letters here, since the pointer is back over the
        // board.
        board.Move(5, 5);
        Assert.That(board.Selected, Is.Empty);
    }

    [Test]
    public void A_board_that_is_taken_away_in_the_middle_of_a_drag_takes_the_next_one()
    {
        board.Press(4, 3);
        board.Move(5, 3);
        GameVariables.InputBlocked = true;
        // This move would complete CAT if input were not blocked. Instead the selection is dropped
        // and nothing counts.
        board.Move(6, 3);
        Assert.That((board.Selected, board.WordsFound), Is.EqualTo(("", 0)));
        // The release arrives while input is still blocked, so the board never gets to handle it
        // as the end of a drag. The next drag must work all the same.
        board.Release(6, 3);
        GameVariables.InputBlocked = false;
        board.Drag(new Vector2(4, 3), new Vector2(6, 3));
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_finger_that_slides_onto_the_board_begins_there()
    {
        // The last column ends at 6.5, so the press hits no tile. The drag begins at the T on (6,
        // 3) and reads the word from its end.
        board.Press(7.5f, 3);
        Assert.That(board.Selected, Is.Empty);
        board.Move(6, 3);
        board.Move(4, 3);
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_word_that_is_easier_to_select_takes_presses_beside_it()
    {
        board.Grid.MakeWordSearchedForEasierToSelect([new(4, 3), new(5, 3), new(6, 3)]);
        // The place lies on the middle tile (3, 3), yet the press goes to the C beside it because
        // the word has been made easier to select.
        board.Press(3.3f, 3.2f);
        Assert.That(board.Selected, Is.EqualTo("C"));
        board.Move(5.4f, 3.2f);
        board.Release(5.4f, 3.2f);
        Assert.That(board.WordsFound, Is.EqualTo(1));
    }

    [Test]
    public void A_drag_that_has_ended_gives_the_neighbours_of_a_word_back()
    {
        board.Grid.MakeWordSearchedForEasierToSelect([new(4, 3), new(5, 3), new(6, 3)]);
        board.Press(3.3f, 3.2f);
        board.Release(3.3f, 3.2f);
        // The first press and release use up the help for the word, so the same place now selects
        // the middle tile itself.
        board.Press(3.3f, 3.2f);
        Assert.That(board.Grid.tiles[3, 3].currentStatus, Is.EqualTo(Tile.Status.Selected));
    }

    [Test]
    public void A_drag_enters_only_tiles_on_the_lines_through_its_first_one()
    {
        board.Grid.OnTileTapped(2, 2);
        board.Grid.OnTileEntered(5, 5);
        // (3, 4) is one column and two rows from (2, 2), on none of its lines, so the selection
        // stays as it was. (4, 2) is on the row and replaces the diagonal.
        board.Grid.OnTileEntered(3, 4);
        Assert.That(Held(), Is.EqualTo(new[] { (2, 2), (3, 3), (4, 4), (5, 5) }));
        board.Grid.OnTileEntered(4, 2);
        Assert.That(Held(), Is.EqualTo(new[] { (2, 2), (3, 2), (4, 2) }));

        IEnumerable<(int, int)> Held() =>
            from Tile tile in board.Grid.tiles
            where tile.currentStatus == Tile.Status.Selected
            select (tile.x, tile.y);
    }

    [Test]
    public void The_mask_of_the_tray_can_be_lifted([Values] bool isPlumping)
    {
        // The opposite state is set first, so the second call has to make a real change in both
        // cases. The mask is on exactly when the argument is false.
        board.Grid.ParentMasks(!isPlumping);
        board.Grid.ParentMasks(isPlumping);
        Assert.That(board.Grid.currentWordIndicator.Item.GetAbove<Mask>()!.IsOn, Is.Not.EqualTo(isPlumping));
    }

    // A mirror is a half turn about the upright axis, a tilt one in the plane.
    [Test]
    public void A_mirrored_board_takes_drags_where_its_letters_are_seen()
    {
        var (left, right) = (board.Grid.tiles[0, 0].Placement, board.Grid.tiles[1, 0].Placement);
        board.Grid.MirrorBoard(true);
        // Gives the turn time to end before places are compared and the next drag is made.
        board.Run(1);
        Assert.That(left.Position.X, Is.GreaterThan(right.Position.X));
        // The places are still named by tile. TestBoard converts them through the board's frame,
        // so the pointer goes to where those tiles are now.
        board.Drag(new(4, 3), new(6, 3));
        Assert.That(board.WordsFound, Is.EqualTo(1));
        board.Grid.MirrorBoard(false);
        board.Run(1);
        Assert.That(left.Position.X, Is.LessThan(right.Position.X));
    }

    [Test]
    public void Cards_that_turn_a_letter_end_one_by_one()
    {
        var letter = board.Grid.tiles[3, 3].currentCharacter!;
        letter.Mirror(delay: 0.2f);
        board.Run(0.4);
        // The twist starts while the mirror is in force, and each is then ended while the other
        // still holds. Neither reset may undo the other's turn.
        letter.Twist(30);
        board.Run(1);
        Assert.That((IsMirrored(), IsUpright()), Is.EqualTo((true, false)));
        letter.ResetTwist();
        board.Run(1);
        Assert.That((IsMirrored(), IsUpright()), Is.EqualTo((true, true)));
        letter.Twist(30);
        board.Run(0.6);
        letter.ResetMirror();
        board.Run(1);
        Assert.That((IsMirrored(), IsUpright()), Is.EqualTo((false, false)));
        letter.ResetTwist();
        board.Run(1);
        Assert.That((IsMirrored(), IsUpright()), Is.EqualTo((false, true)));

        // A mirror turns the Z axis to point backwards and leaves Y alone. A tilt leaves Z alone
        // and lowers Y, to about 0.87 at 30 degrees, so the two can be told apart.
        bool IsMirrored() => Turned(Vector3.UnitZ).Z < 0;
        bool IsUpright() => Turned(Vector3.UnitY).Y > 0.99f;
        Vector3 Turned(Vector3 axis) => Vector3.Transform(axis, letter.Placement.LocalRotation);
    }

    [Test]
    public void A_path_leads_from_neighbour_to_neighbour_and_back()
    {
        // The board from SetUp has to go before another is built; TearDown disposes of the new
        // one.
        board.Dispose();
        board = new TestBoard(SelectingMode.NeighbourTile, "ROP ..E .SD", "ROPES");
        board.Press(0, 0);
        board.Move(2, 0);
        board.Move(2, 2);
        Assert.That(board.Selected, Has.Length.EqualTo(5));
        // The path has run R, O, P, E, D. Returning to E takes the D off, and S is then reached
        // diagonally, which completes ROPES.
        board.Move(2, 1);
        board.Move(1, 2);
        Assert.That((board.WordsFound, board.Selected), Is.EqualTo((1, "")));
        board.Release(1, 2);
    }
}
