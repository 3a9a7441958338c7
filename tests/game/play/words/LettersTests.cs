/*
 * Checks how letters fall, splash, shrink, turn and blink on small boards. TestBoard takes its
 * rows from top to bottom, and rows beyond the board's height wait above as supply. Letters change
 * tiles at once but move over time, so tests check the rows first and then run the board to see
 * the movement.
 */
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Tests.Play;

public sealed class LettersTests
{
    [Test]
    public void Letters_fall_until_the_board_is_full_again()
    {
        using var board = new TestBoard("XYZ ABC DEF GHI JKL");
        Assert.That(board.Rows, Is.EqualTo("DEF GHI JKL"));
        // Takes K out of the lowest row. E and H each move down one tile and B comes in from the
        // supply, which turns the middle column into B, E, H.
        board.Grid.tiles[1, 2].Release();
        Assert.That(board.Grid.gridSupplier.SupplyOneWave(), Is.False, "it waits for a whole row");
        board.Grid.gridSupplier.isSupplyIndependent = true;
        var isSupplied = false;
        board.Grid.gridSupplier.SupplyBoard(isStart: false, () => isSupplied = true);
        board.Run(0.1);
        Assert.That(board.Rows, Is.EqualTo("DBF GEI JHL"));
        var letter = board.Grid.tiles[1, 2].currentCharacter!;
        // The tile already owns its letter while the letter is still on its way, so a full grid
        // does not mean a finished supply. The callback waits for the landing.
        Assert.That(letter.Placement.AnchoredPosition.Y, Is.GreaterThan(Tile.CentreOf(1, 2).Y), "it still falls");
        Assert.That(letter.wood.Placement.AnchoredPosition, Is.EqualTo(letter.Placement.AnchoredPosition));
        Assert.That(isSupplied, Is.False);
        board.Run(0.4);
        Assert.That(isSupplied, Is.True);

        foreach (var tile in board.Grid.tiles)
            if (tile.y > 0) tile.Release();
        board.Grid.gridSupplier.SupplyBoard(isStart: false);
        board.Run(1);
        // DBF drops to the lowest row. The supply still holds A and X, Y, C and Z for the three
        // columns; the middle one has a letter fewer, as B is used, so its top tile stays empty.
        Assert.That(board.Rows, Is.EqualTo("X_Z AYC DBF"));
    }

    [Test]
    public void Only_the_lowest_row_splashes_and_its_splashes_serve_again()
    {
        using var board = new TestBoard("ABC DEF GHI");
        var splashes = board.Grid.charactersManager.splashes;
        board.Grid.tiles[0, 1].Release();
        Assert.That(splashes.Children, Is.Empty);
        for (var x = 0; x < 2; x++)
        {
            board.Grid.tiles[x, 2].Release();
            board.Run(0.1);
            // Single holds in both rounds, so the second splash uses the particles of the first
            // instead of adding its own.
            Assert.That(splashes.GetAll<Particles>().Single().Count, Is.Positive);
            board.Run(1);
        }
    }

    [Test]
    public void Shrunk_letters_come_back_and_a_turn_by_a_card_outlasts_a_reset()
    {
        using var board = new TestBoard("AB CD");
        var letters = board.Grid.tiles.Cast<Tile>().Select(tile => tile.currentCharacter!).ToList();
        letters[0].SetScale(0.05f);
        letters[1].SetScale(0.5f);
        letters[1].Twist(30);
        board.Grid.ResetGridTransforms();
        // Only the letter shrunk almost to nothing returns to full size; the one at half size is
        // left alone. Its own reset later restores the scale but keeps the turn of 30 degrees.
        Assert.That(letters.Select(letter => letter.Placement.LocalScale.X), Is.EqualTo((float[])[1, 0.5f, 1, 1]));
        letters[1].ResetTransform();
        board.Run(1);
        Assert.That(letters[1].Placement.LocalScale, Is.EqualTo(Vector3.One));
        Assert.That(letters[1].Placement.LocalAngles.Z, Is.EqualTo(30).Within(0.01));
    }

    [Test]
    public void A_blink_can_be_taken_back_and_a_blush_lasts_a_second_and_a_half()
    {
        using var board = new TestBoard("AB CD");
        var letter = board.Grid.tiles[0, 0].currentCharacter!;
        var (label, ink) = (letter.characterLetter, letter.characterLetter.Color);
        letter.ColorBlink();
        letter.Blink(true);
        board.Run(0.05);
        var opening = label.Placement.LocalScale.Y;
        letter.Blink(false);
        board.Run(0.1);
        // The blink was stopped partway, so the label must be growing again. The colour runs apart
        // from it: still changed here, back to the ink after 1.6 s more.
        Assert.That(label.Placement.LocalScale.Y, Is.GreaterThan(opening));
        Assert.That($"{label.Color}", Is.Not.EqualTo($"{ink}"));
        board.Run(1.6);
        Assert.That($"{label.Color}", Is.EqualTo($"{ink}"));
    }

    [Test]
    public void Words_are_looked_up_by_their_place_in_the_round()
    {
        using var board = new TestBoard("OX AT", "OX", "AT");
        var round = GameManager.Instance.currentScenario!;
        // An index past the last word gives null, not an exception.
        Assert.That((round.GetWordID("AT"), round.GetWord(0), round.GetWord(2)), Is.EqualTo((1, "OX", (string?)null)));
    }
}
