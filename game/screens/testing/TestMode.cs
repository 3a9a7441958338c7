namespace Wordtug.Screens;

/// <summary>Keeps its item only in test mode.</summary>
public sealed class TestMode : FrameBehaviour
{
    protected override void OnStarted() => Item.IsActive = WSResourcesManager.config.isTestModeEnabled;
}
