using Trelvane;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

public sealed class PredefinedWindowsTests
{
    [Test]
    public void The_running_game_can_ask_wait_and_cover_the_screen()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        var answer = -1;
        Core.UI.PredefinedWindows.MessageDialog!.Show(
            "ExitTitle", "ExitMessage", ["Yes", "CancelText"], pressed => answer = pressed);
        game.RunUntil(() => game.Shows("Leaving already?"));
        game.Run(1);
        game.Click("Stay");
        Assert.That(answer, Is.EqualTo(1));

        Core.UI.PredefinedWindows.LoadingWindow!.Show();
        game.RunUntil(() => game.Shows("Casting off"));
        Core.Activity.Enter();
        game.Run(1);
        Assert.That(Core.UI.GetVisibleWindows().TakeLast(2), Is.EqualTo(
            (IWindow[])[Core.UI.PredefinedWindows.LoadingWindow, Core.UI.PredefinedWindows.ActivityWindow!]));
    }
}
