/*
 * Checks that saved preferences survive damage, locked files, overlapping saves and a killed
 * process. Preferences is static, so SetUp opens it on a file in a new temporary folder and
 * TearDown makes it forget that file before the folder goes. Opening the same path again stands
 * for the next start of the game. A save keeps the one before it beside the file with the ending
 * ".old", and several tests rely on that backup.
 */
using System.Diagnostics;
using System.Threading.Tasks;

namespace Wordtug.Tests.Engine;

public sealed class PreferencesTests
{
    private string folder = "", path = "";

    [SetUp]
    public void SetUp()
    {
        folder = Directory.CreateTempSubdirectory("wordtug-test-").FullName;
        path = Path.Combine(folder, "preferences");
        Preferences.Open(path);
    }

    [TearDown]
    public void TearDown()
    {
        Preferences.Forget();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Only_what_was_saved_is_there_the_next_time()
    {
        // Takes the first of the two chars that make up the balloon. Half a surrogate pair is not
        // valid Unicode text, so it is lost if the value is simply written as UTF-8.
        var halfPair = "a#b;_" + "🎈"[..1];   // long texts are cut anywhere
        Preferences.Set("key", halfPair);
        // Differs from "key" only in case and must remain a value of its own.
        Preferences.Set("Key", -7);
        Preferences.Set("share", 0.1f);
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        Preferences.Save();
        Preferences.Set("late", 1);

        Preferences.Open(path);

        Assert.That(Preferences.GetText("key"), Is.EqualTo(halfPair));
        Assert.That(Preferences.GetInt("Key"), Is.EqualTo(-7));
        Assert.That(Preferences.GetFloat("share"), Is.EqualTo(0.1f));
        Assert.That((Preferences.Has("gone"), Preferences.Has("late")), Is.EqualTo((false, false)));
    }

    [Test]
    public async Task A_save_beside_the_game_keeps_the_values_of_its_moment_and_never_replaces_a_later_one()
    {
        Preferences.Set("coins", 10);
        var first = Preferences.SaveAsync();
        // Set after the save was asked for, so it must not get into the file, whether or not the
        // writing has begun.
        Preferences.Set("coins", 20);
        Assert.That(await first);
        Preferences.Reload();
        Assert.That(Preferences.GetInt("coins"), Is.EqualTo(10));

        Preferences.Set("coins", 30);
        var older = Preferences.SaveAsync();
        Preferences.Set("coins", 40);
        // This save is newer than the one still under way. Whichever finishes first, 40 must stay
        // in the file, and the older save still reports success.
        Preferences.Save();
        Assert.That(await older);
        Preferences.Open(path);
        Assert.That(Preferences.GetInt("coins"), Is.EqualTo(40));
    }

    [Test]
    public void A_damaged_file_gives_way_to_the_one_before()
    {
        // Leaves 20 in the file and 10 in the backup, so the amount read later tells which of them
        // was used.
        SaveCoins(10, 20);
        var bytes = File.ReadAllBytes(path);
        // Flips a single bit, which leaves the length of the file as it was.
        bytes[^40] ^= 1;
        File.WriteAllBytes(path, bytes);

        Preferences.Open(path);
        Assert.That(Preferences.GetInt("coins"), Is.EqualTo(10));

        Preferences.Set("coins", 30);   // the damaged file must not take the place of the sound backup
        Preferences.Save();
        // Without the main file only the backup can answer. It must still say 10, neither 30 nor
        // the damaged 20.
        File.Delete(path);
        Preferences.Open(path);
        Assert.That(Preferences.GetInt("coins"), Is.EqualTo(10));
    }

    [TestCase("preferences")]
    [TestCase("preferences", "preferences.old")]
    public void A_file_that_cannot_be_read_for_a_moment_is_never_replaced(params string[] names)
    {
        SaveCoins(10, 20);
        // File.Open without a share mode lets nobody else open the file. ToList makes the files be
        // opened now, before Preferences.Open runs.
        var holds = names.Select(name => File.Open(Path.Combine(folder, name), FileMode.Open)).ToList();
        Preferences.Open(path);
        // The files are free again before the save, so its refusal comes from what Open met and
        // not from a lock.
        holds.ForEach(hold => hold.Dispose());

        // Giving up covers damaged files only; the fault remains Unreadable and the save is still
        // refused.
        Preferences.GiveUpDamaged();
        Preferences.Set("coins", 0);
        Assert.That((Preferences.Save(), Preferences.Fault), Is.EqualTo((false, SaveFault.Unreadable)));
        Preferences.Open(path);
        Assert.That((Preferences.GetInt("coins"), Preferences.Fault), Is.EqualTo((20, SaveFault.None)));
    }

    [Test]
    public void Damaged_files_stay_in_place_until_they_are_given_up_and_are_kept_even_then()
    {
        foreach (var nonsense in (string[])["", "nonsense"])
        {
            File.WriteAllText(path, nonsense);
            File.WriteAllText(path + ".old", nonsense);
            Preferences.Open(path);
            Assert.That(Preferences.Save(), Is.False);
            Preferences.Open(path);
            Assert.That(Preferences.Fault, Is.EqualTo(SaveFault.Damaged));

            Preferences.GiveUpDamaged();
            SaveCoins(10);
            Preferences.Open(path);
            Assert.That((Preferences.GetInt("coins"), Preferences.Fault), Is.EqualTo((10, SaveFault.None)));
        }
        // Two rounds set aside two files each, and all four must be there with their content.
        Assert.That(Directory.GetFiles(folder, "*.damaged*").Select(File.ReadAllText),
            Is.EquivalentTo(new[] { "", "", "nonsense", "nonsense" }));
    }

    [Test]
    public void A_process_killed_at_any_moment_leaves_whole_preferences()
    {
        // The fixed seed gives the same 100 delays, from 0 to 8 milliseconds, in each run; where a
        // kill hits the child still varies.
        var dice = new Random(5);
        var delays = Enumerable.Range(0, 100).Select(_ => dice.NextDouble() * 8).ToArray();
        Parallel.For(0, delays.Length, new ParallelOptions { MaxDegreeOfParallelism = 8 }, index =>
        {
            var file = Path.Combine(folder, $"killed-{index}");
            using var child =
                Process.Start(new ProcessStartInfo("dotnet", [typeof(SavingChild).Assembly.Location, file])
                {
                    RedirectStandardOutput = true,
                })!;
            child.StandardOutput.ReadLine();   // the first save is done, more are under way
            SpinWait(delays[index]);
            child.Kill();
            child.WaitForExit();
        });

        for (var i = 0; i < delays.Length; i++)
        {
            Preferences.Open(Path.Combine(folder, $"killed-{i}"));
            var count = Preferences.GetInt("count");
            Assert.That(count, Is.GreaterThan(0));
            // The text is worked out from the count, so a mixture of two saves would show here.
            Assert.That(Preferences.GetText("text"), Is.EqualTo(SavingChild.TextOf(count)));
            Preferences.Set("count", 0);
            Preferences.Save();   // would set a damaged file aside
            Assert.That(Directory.GetFiles(folder, "*.damaged"), Is.Empty);
        }
    }

    private static void SaveCoins(params int[] amounts)
    {
        foreach (var coins in amounts)
        {
            Preferences.Set("coins", coins);
            Preferences.Save();
        }
    }

    /// <summary>
    /// Keeps the processor busy, because a sleep is too coarse for fractions of a millisecond.
    /// </summary>
    private static void SpinWait(double milliseconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalMilliseconds < milliseconds;) { }
    }
}
