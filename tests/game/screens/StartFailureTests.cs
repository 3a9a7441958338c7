/*
 * Builds the scene of a failed start and has it told in German: with the game's texts the title is
 * German, without them English, and the place never keeps a bare {0}.
 */
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class StartFailureTests
{
    [TestCase(true, "Auf Grund gelaufen")]
    [TestCase(false, "We ran aground")]
    public void A_failed_start_is_told_in_the_players_language_unless_the_texts_are_lost(bool hasTexts, string title)
    {
        using var game = hasTexts ? TestGame.Start() : TestGame.Empty();
        if (!hasTexts) Core.Reset();
        var failure = Blueprints.Build("Scenes/StartFailed")!.Get<StartFailure>()!;
        failure.Tell("German");
        Assert.That(failure.title.Text, Is.EqualTo(title));
        Assert.That(failure.place.Text, Does.Not.Contain("{0}"));
    }
}
