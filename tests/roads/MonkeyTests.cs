namespace Wordtug.Tests;

public sealed class MonkeyTests
{
    private static readonly string[] languages = ["English", "Arabic", "German", "Spanish"];

    [TearDown]
    public void RestoreScreen() => Screen.FitInto(1080, 1920);

    [Test]
    public void Whatever_a_player_does_nothing_fails_and_a_level_can_still_be_won([Range(0, 3)] int seed) =>
        Play(seed, actions: 200);

    [Test, Explicit("Takes minutes")]
    public void Nothing_fails_in_a_long_soak([Range(100, 139)] int seed) => Play(seed, actions: 1500);

    private static void Play(int seed, int actions)
    {
        var language = languages[seed % languages.Length];
        using var game = seed % 3 == 2 ? TestGame.StartWithTutorials(seed, language) : TestGame.Start(seed, language);
        var monkey = new Monkey(game, seed);
        monkey.Play(actions);
        monkey.WinLevel();
    }
}
