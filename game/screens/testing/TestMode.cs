namespace Wordtug.Screens;

/// <summary>Leaves its item in the game only while that is being tested.</summary>
public sealed class TestMode : FrameBehaviour
{
    protected override void OnStarted() => Item.IsActive = WSResourcesManager.config.isTestModeEnabled;
}
