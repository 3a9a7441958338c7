namespace Wordtug.Engine;

/// <summary>Shows what a window usually gets from the game, so that a picture of its blueprint is a true one.</summary>
public interface ISampled
{
    void ShowSample();
}
