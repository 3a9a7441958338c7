/*
 * Runs the complete game and restarts it to see what becomes of saved coins, both after an
 * ordinary end and after the stored text is spoiled. Restart ends one run and begins the next on
 * the same preferences, so each step builds on what the last one left there.
 */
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
        // The default cloud container has to be ready as well, not only the local one.
        Assert.That(Core.Data.IsContainerInitialized(Core.Data.DefaultCloudContainerKey));
    }

    [Test]
    public void A_player_with_a_damaged_save_can_quit_or_begin_anew()
    {
        using var game = TestGame.Start(language: "English");
        Core.Data.GetProperty<int>("coins").Value = 42;
        game.Restart();
        Core.Data.DeinitializeDataContainer("Local");         // or the end of the game would mend it
        Preferences.Set("chunk_0_0", "nonsense");
        Preferences.Save();
        Preferences.Set("chunk_0_0", "more nonsense");
        Preferences.Save();                                   // the copy is damaged too
        game.Restart();
        game.RunUntil(() => game.Shows("The logbook got wet"));
        Assert.That((Core.Store.GetCurrencyCount("Soft"), Core.Store.TryReduceCurrency("Soft", 1)),
            Is.EqualTo((500, false)), "the initial amount shows, but nothing can be paid");
        game.Click("Quit");
        game.Restart();
        // Quitting from the message must leave the damaged text as it was, so the same choice
        // appears again.
        Assert.That(Preferences.GetText("chunk_0_0"), Is.EqualTo("more nonsense"));

        game.RunUntil(() => game.Shows("The logbook got wet"));
        game.Click("Start anew");
        game.Restart();
        // Drops the problems gathered so far, which the damage provoked on purpose.
        game.Problems.Clear();
        Assert.That(Core.Data.IsContainerInitialized("Local"));
        Assert.That(Core.Data.ContainsPropertyKey("coins"), Is.False);
    }
}
