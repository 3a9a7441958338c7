/*
 * Checks how command lines become start options or a reason for refusal. The parser returns null
 * and names the offending option in its out parameter when it refuses. The game's own ParseOptions
 * adds the check of the language, and it must work before a profile is open.
 */
namespace Wordtug.Tests.Engine;

public sealed class StartOptionsTests
{
    [Test]
    public void A_command_line_is_read_whole()
    {
        string[] words =
            ["--profile", "anna", "--size", "540x960", "--language", "Arabic", "--seed", "7",
                "--script", "-", "--headless"];
        var expected =
            new StartOptions { Profile = "anna", Size = (540, 960), Language = "Arabic", Seed = 7, Script = "-" };

        // Equality compares the options by value, so one wrongly read word makes the whole
        // comparison fail.
        Assert.That(StartOptions.Parse(words, out _), Is.EqualTo(expected with { IsHeadless = true }));
    }

    [TestCase("--profile", "../anna")]
    [TestCase("--size", "540")]
    [TestCase("--size", "-5x9")]
    [TestCase("--seed", "x")]
    [TestCase("--seed")]
    [TestCase("--relay", "http://example.org")]
    [TestCase("--colour", "red")]
    [TestCase("--headless")]
    public void What_is_not_understood_is_refused_with_a_reason(params string[] words)
    {
        // The last case refuses --headless alone, while the test above accepts it beside a script.
        Assert.That(StartOptions.Parse(words, out var fault), Is.Null);
        Assert.That(fault, Does.Contain(words[0]));
    }

    [TestCase("german", "")]
    [TestCase("Deutsch", "English, German, Spanish, Arabic.")]
    public void A_language_that_the_game_does_not_speak_is_answered_with_those_it_does(string name, string answer)
    {
        var options = Wordtug.Game.ParseOptions(["--language", name], out var fault);

        // An accepted name is kept as typed, "german" in small letters; a refused one gives no
        // options at all.
        Assert.That(options?.Language, Is.EqualTo(answer is "" ? name : null));
        Assert.That(fault, Does.EndWith(answer));
    }

    // The player's own is not open yet.
    [Test, Platform("Linux")]
    public void Reading_the_command_line_makes_no_folder_for_a_profile()
    {
        Profile.Close();
        var temporary = Environment.GetEnvironmentVariable("TMPDIR");
        // Temporary paths on Linux come from this variable, so creating a folder there would fail.
        Environment.SetEnvironmentVariable("TMPDIR", "/nowhere");
        try
        {
            Assert.That(Wordtug.Game.ParseOptions(["--language", "German"], out _), Is.Not.Null);
        }
        finally
        {
            // The variable belongs to the whole process and would mislead later tests; a null
            // value removes it again.
            Environment.SetEnvironmentVariable("TMPDIR", temporary);
        }
    }
}
