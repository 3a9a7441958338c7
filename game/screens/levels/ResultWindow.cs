using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Tells what came out of a round.</summary>
public sealed class ResultWindow : ModalWindow
{
    public void SetFinishedLevel(string levelID, int stars) { }
}
