using System.Globalization;
using Wordtug.Progression;

namespace Wordtug.Screens;

// The testers' jump to any level.
public sealed partial class LevelInfoWindow
{
    /// <summary>Holds the inputs; seen in test mode only.</summary>
    public SceneItem levelJump = null!;

    public InputField worldInput = null!, levelInput = null!;

    /// <summary>The repetition, from 0 to 2; when it is empty, each world keeps its own.</summary>
    public InputField ngPlusInput = null!;

    /// <summary>Goes to the level that was typed. What comes before it counts as won with three stars.</summary>
    public void SetLevelButton()
    {
        if (NumberIn(ngPlusInput) is { } repetition) GameSave.SetNewGamePlus(repetition);
        if (NumberIn(worldInput) is not { } world || NumberIn(levelInput) is not { } level) return;
        StoryPathConfig.Instance.SetNextStoryPathNode(world, level);
        var next = StoryPathConfig.Instance.GetNextStoryPathNode();
        if (SagaWindow.Current.IsVisible) SagaWindow.Current.ShowWorld(next.worldID, forceRefresh: true);
        SetLevelInfo(next.identifier, State.Intro);
    }

    private static int? NumberIn(InputField field) =>
        int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
