namespace Wordtug.Play;

/// <summary>The pool of all letters that the board can show; none is made while a round is played.</summary>
public sealed class GridCellCharactersManager : FrameBehaviour
{
    public List<GridCellCharacter> gridCellCharacters { get; } = [];

    public void InitializeGridCellCharacters(int amount)
    {
        while (gridCellCharacters.Count < amount)
        {
            var letter = Blueprints.Clone(WSResourcesManager.gridCellCharacterBlueprint, Item)
                .Get<GridCellCharacter>()!;
            letter.Reset();
            gridCellCharacters.Add(letter);
        }
    }

    /// <summary>
    /// A letter that shows what comes next in a column; none when nothing does, or when all are in use.
    /// </summary>
    public GridCellCharacter? GetFreeGridCellCharacter(int columnIndex)
    {
        foreach (var letter in gridCellCharacters)
            if (letter.IsFree) return letter.Refill(columnIndex) ? letter : null;
        return null;
    }

    public void FreeAllCharacters()
    {
        foreach (var letter in gridCellCharacters)
            letter.Reset();
    }
}
