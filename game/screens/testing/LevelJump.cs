using System.Globalization;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Takes a tester to any level. What comes before it counts as won with three stars.</summary>
public sealed class LevelJump : FrameBehaviour
{
    public InputField worldInput = null!, levelInput = null!;

    /// <summary>The repetition, from 0 to 2; when it is empty, each world keeps its own.</summary>
    public InputField ngPlusInput = null!;

    public void SetLevelButton()
    {
        if (NumberIn(ngPlusInput) is { } repetition) GameSave.SetNewGamePlus(repetition);
        if (NumberIn(worldInput) is not { } world || NumberIn(levelInput) is not { } level) return;
        StoryPathConfig.Instance.SetNextStoryPathNode(world, level);
        var next = StoryPathConfig.Instance.GetNextStoryPathNode();
        if (SagaWindow.Current.IsVisible) SagaWindow.Current.ShowWorld(next.worldID, forceRefresh: true);
        Core.UI.GetWindow<LevelInfoWindow>()?.SetLevelInfo(next.identifier, LevelInfoWindow.State.Intro);
    }

    private static int? NumberIn(InputField field) =>
        int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
