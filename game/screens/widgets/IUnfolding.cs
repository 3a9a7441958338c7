namespace Wordtug.Screens;

/// <summary>A window in which something plays before the player can go on: stars that land, rewards that fly.</summary>
public interface IUnfolding
{
    bool IsUnfolding { get; }
}
