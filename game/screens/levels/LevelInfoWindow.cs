using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Tells of one level: before it, after it was won, and after its time ran out.</summary>
public sealed class LevelInfoWindow : ModalWindow, IBackRequestHandler
{
    public Label levelNumber = null!, categoryLabel = null!, playLabel = null!;

    private State state;

    public enum State
    {
        Intro = 0,
        Win = 1,
        Fail = 2,
    }

    public override int HierarchyPower => 5;

    public string CurrentLevelID { get; private set; } = "";

    public void SetLevelInfo(string levelId, State newState)
    {
        (CurrentLevelID, state) = (levelId, newState);
        var level = StoryPathConfig.Instance.GetStoryPathNode(levelId).level;
        GameSave.currentLevel = level;
        if (level.WorldID is { } world)
        {
            ColorsManager.SetGameColor(world);
            ColorsManager.SetMapColor(world);
        }
        var number = GameSave.levelsCompleted.Count + (state == State.Win ? 0 : 1);
        levelNumber.SetText("LevelLabel", $"{number}");
        categoryLabel.Text = level.wordsearchSetup.ScopeName;
        playLabel.SetText(state switch { State.Win => "continueText", State.Fail => "RetryLabel", _ => "LabelPlay" });
    }

    /// <summary>The time of the level that is played ran out.</summary>
    public void ShowFail()
    {
        if (StoryPathConfig.Instance.selectedLevel is { } level) SetLevelInfo(level.levelId, State.Fail);
        Show();
    }

    public void ProcessBackRequest() { }   // the level stays where it is until the player decides

    public void StartLevel()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (state == State.Win)
        {
            CloseButton();
            return;
        }
        Core.UI.PredefinedWindows.LoadingWindow?.Show();
        GameSave.lastSagaLevelID = CurrentLevelID;
        Hide();
        StoryPathConfig.Instance.LoadLevel(GameSave.currentLevel!);
    }

    public void CloseButton()
    {
        Hide();
        if (Core.States.CurrentState is not MenuState) Core.States.SwitchState<MenuState>();
    }
}
