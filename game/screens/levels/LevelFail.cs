using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The panel that is shown when a level's time has run out.</summary>
public sealed class LevelFail : FrameBehaviour
{
    public Label levelNumber = null!, title = null!;
    public Image lostCargo = null!;

    public void Show(Level level, int number)
    {
        levelNumber.SetText("LevelLabel", number);
        title.Text = level.wordsearchSetup.ScopeName;
        lostCargo.Picture = AtlassedResourcesManager.Current.GetLostCargoSprite(level.wordsearchSetup.ScopeID);
    }
}
