namespace Wordtug.Tests;

public sealed class FirstStartTests
{
    [Test]
    public void A_new_player_chooses_a_captain_and_meets_the_first_level_and_an_old_one_goes_straight_to_it()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => game.Shows("fox"));
        Assert.That(game.Shows("Cast off!"), Is.False);
        game.Click("owl", "Cast off!");
        game.RunUntil(() => game.Shows("Level 1"));
        game.Restart();
        game.RunUntil(() => game.Shows("Level 1"));
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
    }
}
