/*
 * Plays the first text block of README.md, line by line, in a game with a fixed seed, and expects
 * exactly one level to be counted.
 */
namespace Wordtug.Tests;

public sealed class ReadmeTests
{
    [Test]
    public void The_sample_script_runs_as_printed()
    {
        var script = File.ReadLines(Path.Combine(Sources.Root, "README.md"))
            .SkipWhile(line => line != "```text").Skip(1).TakeWhile(line => line != "```");
        using var game = TestGame.StartUntouched(seed: 7);
        foreach (var line in script) game.Do(line);
        Assert.That(game.Figure("levels"), Is.EqualTo(1));
    }
}
