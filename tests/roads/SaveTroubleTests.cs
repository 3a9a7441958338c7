using Trelvane;

namespace Wordtug.Tests;

/// <summary>The whole game on a disk that fails.</summary>
public sealed class SaveTroubleTests
{
    private string folder = "";

    private string Save => Path.Combine(folder, "preferences");

    private Dictionary<string, byte[]> Files =>
        Directory.GetFiles(folder, "preferences*").ToDictionary(file => file, File.ReadAllBytes);

    [SetUp]
    public void ChooseCaptain()
    {
        folder = Directory.CreateTempSubdirectory("wordtug-test-").FullName;
        using var game = TestGame.StartWithFiles(folder);
        game.Click("fox", "confirmButton");
        game.RunUntil(() => game.Shows("Level 1"));
        Core.Data.SaveAllImmediately();
        Core.Data.GetProperty<int>("parrots").Value = 1;   // a second save, so that there is a backup
    }

    [TearDown]
    public void DeleteFolder() => Directory.Delete(folder, recursive: true);

    [Test]
    public void A_save_that_cannot_be_opened_is_told_of_and_left_alone()
    {
        var before = Files;
        var holds = before.Keys.Select(file => File.Open(file, FileMode.Open)).ToList();
        using (var game = TestGame.StartWithFiles(folder))
        {
            holds.ForEach(hold => hold.Dispose());
            game.Run(15);
            AssertAsksOnly(game, "The logbook is stuck");
            game.Draw();
            game.Click("Quit");
            Assert.That(AppEvents.IsQuitRequested);
            Assert.That(game.Shows("Progress is not saved"), Is.False);
        }
        Assert.That(Files, Is.EquivalentTo(before));
    }

    [Test]
    public void Damaged_files_change_only_when_the_player_starts_anew()
    {
        foreach (var (file, bytes) in Files) File.WriteAllBytes(file, bytes[..^1]);
        var before = Files;
        using (var game = TestGame.StartWithFiles(folder))
        {
            game.Run(15);
            AssertAsksOnly(game, "The logbook got wet");
            game.Click("Quit");
        }
        Assert.That(Files, Is.EquivalentTo(before));

        using (var game = TestGame.StartWithFiles(folder))
        {
            game.Click("warning in MessageDialog", "accept", "fox", "confirmButton");
            game.RunUntil(() => game.Shows("Level 1"));
        }
        foreach (var (file, bytes) in before) Assert.That(File.ReadAllBytes(file + ".damaged"), Is.EqualTo(bytes));
        using var later = TestGame.StartWithFiles(folder);
        later.RunUntil(() => later.Shows("Level 1"));
    }

    [Platform("Linux")]
    [TestCase("/dev/full", "The disk is full")]
    [TestCase("/dev", "is read-only")]
    public void Failing_saves_are_told_of_once_after_the_round_and_made_up_for(string obstacle, string reason)
    {
        using var game = TestGame.StartWithFiles(folder);
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        Preferences.Save();   // nothing is on its way any more
        File.CreateSymbolicLink(Save + ".new", obstacle);
        Core.Data.GetProperty<int>("parrots").Value = 2;
        Core.Data.SaveAllImmediately();
        game.Run(1);
        Assert.That(game.Shows("Progress is not saved"), Is.False);

        foreach (var word in game.HiddenWords()) game.DragAcross(word);
        game.RunUntil(() => game.Shows(reason));
        game.Draw();
        game.Click("Got it");
        game.Run(25);
        Assert.That((game.Shows("Progress is not saved"), game.Shows("continueButton")), Is.EqualTo((false, true)));

        File.Delete(Save + ".new");
        game.Run(12);
        // Another thread writes the save; it knows nothing of the time in here.
        Assert.That(() => Preferences.Fault, Is.EqualTo(SaveFault.None).After(RealTime.PatienceMilliseconds, 1));
        game.Crash();
        Assert.That(game.Figure("levels"), Is.EqualTo(1));
    }

    private static void AssertAsksOnly(TestGame game, string title)
    {
        Assert.That((game.Shows(title), game.Shows("PrivacyPanel")), Is.EqualTo((true, false)));
        Assert.That(Stage.Current.Report!.Windows, Is.EqualTo(new[] { "MessageDialog" }));
    }
}
