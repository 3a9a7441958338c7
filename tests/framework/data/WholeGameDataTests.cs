using Trelvane;

namespace Wordtug.Tests.Framework.Data;

/// <summary>Saved values under the configuration that the game is shipped with.</summary>
public sealed class WholeGameDataTests
{
    [Test]
    public void A_closed_window_loses_nothing()
    {
        using var game = TestGame.Start();
        Core.Data.GetProperty<int>("coins").Value = 42;
        game.Restart();
        Assert.That(Core.Data.GetProperty<int>("coins").Value, Is.EqualTo(42));
        Assert.That(Core.Data.IsContainerInitialized(Core.Data.DefaultCloudContainerKey));
    }
}
