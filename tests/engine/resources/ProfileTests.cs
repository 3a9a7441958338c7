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
    public void A_folder_that_cannot_be_made_is_not_taken_for_one_in_use_and_saves_once_it_can()
    {
        var obstacle = Path.GetTempFileName();
        Profile.Close();
        Profile.OpenFolder(Path.Combine(obstacle, "player"));
        Preferences.Set("coins", 10);
        Assert.That((Preferences.Save(), Preferences.Fault), Is.EqualTo((false, SaveFault.DiskError)));
        File.Delete(obstacle);
        Assert.That((Preferences.Save(), Preferences.Fault), Is.EqualTo((true, SaveFault.None)));
        Profile.Close();
        Directory.Delete(obstacle, recursive: true);
    }

    [Test, Platform("Linux")]
    public void A_log_on_a_full_disk_gives_up_without_stopping_whoever_logs()
    {
        var full = new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        using var log = new LogFile(full);
        EngineLog.Info("one line too many");
        Assert.That(full.CanWrite, Is.False);
    }
}
