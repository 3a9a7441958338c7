/*
 * Checks the start of the framework, its restart and what can be read before and after. A restart
 * has to build new state objects, not reuse the old ones.
 */
using Trelvane;

namespace Wordtug.Tests;

public sealed class StartTests
{
    [Test]
    public void The_framework_starts_with_the_game_and_again_after_a_restart()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized && !Core.States.IsSwitchingState);
        var first = Core.States;
        // The old object is kept in a variable because Core.States gives the new one from here on.
        game.Restart();
        game.RunUntil(() => Core.IsInitialized && !Core.States.IsSwitchingState);
        Assert.That(Core.States, Is.Not.SameAs(first));
        Assert.That(Core.Scene.Roots, Is.Not.Empty);
    }

    [TestCase("levels")]
    [TestCase("coins")]
    public void Before_the_start_there_is_no_figure(string name)
    {
        using var nothing = TestGame.Empty();
        // With nothing started a figure is null, which differs from a balance of zero.
        Core.Reset();
        Assert.That(new StateReport().Figure(name), Is.Null);
    }

    [Test]
    public void Scripts_and_tests_see_what_a_new_player_owns()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        Assert.That(game.Coins, Is.EqualTo(500));
        game.Do("expect hints 3");
        Assert.That(StateText.Write(), Does.Contain("\"balances\":{\"Soft\":500,\"Hard\":10,\"hint\":3}"));
    }
}
