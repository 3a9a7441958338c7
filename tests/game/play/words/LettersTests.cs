namespace Wordtug.Tests.Play;

public sealed class LettersTests
{
    [Test]
    public void Letters_fall_until_the_board_is_full_again()
    {
        using var board = new TestBoard("XYZ ABC DEF GHI JKL");
        Assert.That(board.Rows, Is.EqualTo("DEF GHI JKL"));
        board.Grid.tiles[1, 2].Release();
        var isSupplied = false;
        board.Grid.gridSupplier.SupplyBoard(isStart: false, () => isSupplied = true);
        board.Run(0.1);
        Assert.That(board.Rows, Is.EqualTo("DBF GEI JHL"));
        Assert.That(isSupplied, Is.False);
        board.Run(0.4);
        Assert.That(isSupplied, Is.True);

        foreach (var tile in board.Grid.tiles)
            if (tile.y > 0) tile.Release();
        board.Grid.gridSupplier.SupplyBoard(isStart: false, () => { });
        board.Run(1);
        Assert.That(board.Rows, Is.EqualTo("X_Z AYC DBF"));
    }
}
