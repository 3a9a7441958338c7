/*
 * Checks the opening and closing of the player's folder and the log file. Profile is static and
 * one may be open already, so the tests close it before they begin and, where they open one, again
 * before they delete its folder. The first three deal with folders, the last two with a log that
 * grows too long or cannot be written.
 */
namespace Wordtug.Tests.Engine;

public sealed class ProfileTests
{
    [Test]
    public void Two_games_cannot_use_one_folder_at_the_same_time()
    {
        var folder = Directory.CreateTempSubdirectory("wordtug-test-").FullName;
        Profile.Close();
        Profile.OpenFolder(folder);
        Assert.That(() => Profile.OpenFolder(folder),
            Throws.InstanceOf<IOException>().With.Message.Contain("already open"));
        Profile.Close();
        Profile.OpenFolder(folder);
        Profile.Close();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void A_temporary_folder_goes_when_a_profile_opens_and_the_player_s_own_stays()
    {
        var own = Directory.CreateTempSubdirectory("wordtug-test-").FullName;
        Profile.Close();
        // With no profile open, asking for the folder gives a temporary one.
        var passing = Profile.Folder;
        Profile.OpenFolder(own);
        Assert.That(passing, Does.Not.Exist);
        Profile.Close();
        Assert.That(own, Does.Exist);
        Directory.Delete(own, recursive: true);
    }

    [Test]
    public void A_folder_that_cannot_be_made_is_not_taken_for_one_in_use_and_saves_once_it_can()
    {
        // This makes a file, and no folder can be made beneath a file.
        var obstacle = Path.GetTempFileName();
        Profile.Close();
        Profile.OpenFolder(Path.Combine(obstacle, "player"));
        Preferences.Set("coins", 10);
        Assert.That((Preferences.Save(), Preferences.Fault), Is.EqualTo((false, SaveFault.DiskError)));
        File.Delete(obstacle);
        // With the file gone, this save makes the folders itself. The obstacle's path is then a
        // folder, which is why it is deleted as one below.
        Assert.That((Preferences.Save(), Preferences.Fault), Is.EqualTo((true, SaveFault.None)));
        Profile.Close();
        Directory.Delete(obstacle, recursive: true);
    }

    [Test]
    public void A_long_log_begins_a_new_file_and_its_last_line_is_what_ended_the_program()
    {
        Profile.Close();
        using var log = new LogFile();
        var line = new string('a', 1 << 20);
        // Nine lines of one mebibyte make three files of three lines. Only the newest and the one
        // before it are kept, so the first three lines are gone.
        for (var count = 0; count < 9; count++) EngineLog.Info(line);
        Assert.That(new[] { LogFile.Path, LogFile.Path + ".before" }.Select(path => new FileInfo(path).Length >> 20),
            Is.EqualTo([3, 3]));
        log.Conclude(new IOException("A wave came aboard."));
        log.Conclude("The same again.");   // rethrown, and then handled by nobody
        Assert.That(File.ReadLines(LogFile.Path).Last(), Does.EndWith("IOException: A wave came aboard."));
        Profile.Close();
    }

    [Test, Platform("Linux")]
    public void A_log_on_a_full_disk_gives_up_without_stopping_whoever_logs()
    {
        // Linux answers a write to this device with "no space left". Without a buffer the failure
        // comes at the write itself and not at a later flush.
        var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        using var log = new LogFile(full);
        EngineLog.Info("one line too many");
        // The log has closed its stream, and no exception reached the call to Info.
        Assert.That(full.CanWrite, Is.False);
    }
}
