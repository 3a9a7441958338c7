/*
 * Checks that a high score is raised and announced only when beaten, and is kept per level.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tests.Play;

public sealed class ScoreTests
{
    [Test]
    public void Only_a_higher_score_is_a_new_record()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        GameSave.LevelID = "Relax";
        GameSave.Highscore = 100;
        var records = 0;
        GameVariables.HighscoreBeaten.Listen(() => records++);
        // Against a record of 100, equalling it is not enough: only 101 counts, and the final 0
        // does not lower it.
        foreach (var score in (int[])[50, 100, 101, 0]) GameVariables.CurrentScore = score;
        Assert.That((records, GameSave.Highscore), Is.EqualTo((1, 101)));
        GameSave.LevelID = "Reflex";
        Assert.That(GameSave.Highscore, Is.Zero);
    }
}
