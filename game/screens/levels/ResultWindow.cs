using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Tells what came out of a round.</summary>
public sealed class ResultWindow : ModalWindow
{
    /// <summary>A level was won; the level window celebrates it.</summary>
    public void SetFinishedLevel(string levelID, int stars)
    {
        Core.Audio.Play("winSaga");
        if (Core.UI.GetWindow<LevelInfoWindow>() is not { } window) return;
        window.SetLevelInfo(levelID, LevelInfoWindow.State.Win);
        window.Show();
    }
}
