namespace Wordtug.Engine;

/// <summary>
/// Fills a window with sample data in place of the game's, so that a picture of its blueprint is complete.
/// </summary>
public interface ISampled
{
    void ShowSample();
}
