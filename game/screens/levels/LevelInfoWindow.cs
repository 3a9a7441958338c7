using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Tells of one level: before it, after it was won, and after its time ran out.</summary>
public sealed class LevelInfoWindow : ModalWindow
{
    /// <summary>The time of the level that is played ran out.</summary>
    public void ShowFail() { }
}
