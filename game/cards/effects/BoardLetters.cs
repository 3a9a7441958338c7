using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>The letters that a card can act on.</summary>
internal static class BoardLetters
{
    /// <summary>Every letter of the pool, also those that have left the board.</summary>
    public static List<GridCellCharacter> All => BoardGrid.Instance.charactersManager.gridCellCharacters;

    /// <summary>The letters on the tiles, in a random order.</summary>
    public static GridCellCharacter[] Shuffled()
    {
        var tiles = BoardGrid.Instance.tiles.Cast<Tile>();
        GridCellCharacter[] letters = [.. tiles.Select(tile => tile.currentCharacter).OfType<GridCellCharacter>()];
        Dice.Luck.Shuffle(letters);
        return letters;
    }

    /// <summary>Any tile of the board.</summary>
    public static Tile AnyTile()
    {
        var tiles = BoardGrid.Instance.tiles;
        return tiles[Dice.Luck.Range(0, tiles.GetLength(0)), Dice.Luck.Range(0, tiles.GetLength(1))];
    }
}
