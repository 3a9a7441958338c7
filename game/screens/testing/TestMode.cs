namespace Wordtug.Screens;

/// <summary>Keeps its item only in test mode.</summary>
public sealed class TestMode : FrameBehaviour
{
    public static TestMode? Instance => Seat<TestMode>.Taken;

    protected override void OnCreated() => Seat<TestMode>.Taken = this;

    protected override void OnStarted() => Item.IsActive = WSResourcesManager.config.isTestModeEnabled;
}
