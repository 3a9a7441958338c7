using System.Numerics;
using Trelvane;

namespace Wordtug.Play;

/// <summary>The pools of all letters that the board can show, and of their splashes.</summary>
public sealed class GridCellCharactersManager : FrameBehaviour
{
    private const string SplashBlueprint = "Blueprints/LetterSplash";

    /// <summary>Holds the wood that carries the letters.</summary>
    public SceneItem woodParent = null!;

    /// <summary>Holds the splashes of letters that fall out of the board.</summary>
    public SceneItem splashes = null!;

    private readonly Queue<Particles> splashesQueue = new();

    public List<GridCellCharacter> gridCellCharacters { get; } = [];

    public void InitializeGridCellCharacters(int amount)
    {
        while (gridCellCharacters.Count < amount)
        {
            var letter = Blueprints.Clone(WSResourcesManager.gridCellCharacterBlueprint, Item)
                .Get<GridCellCharacter>()!;
            letter.Initialize(this);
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
            letter.Dispose(withSplash: false);
    }

    /// <summary>Lets a splash play at a place that is measured like those of the letters.</summary>
    public void SplashAt(Vector2 place)
    {
        var splash = GetFreeSplash();
        splash.Placement.AnchoredPosition = place;
        splash.Play();
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => RecycleSplash(splash), splash.maxLife);
    }

    public Particles GetFreeSplash() =>
        splashesQueue.TryDequeue(out var free) ? free : Blueprints.Build(SplashBlueprint, splashes)!.Get<Particles>()!;

    public void RecycleSplash(Particles splash) => splashesQueue.Enqueue(splash);
}
