namespace Wordtug.Tests.Engine;

public sealed class ProfileTests
{
    [Test]
    public void Two_games_cannot_use_one_folder_at_the_same_time()
    {
        var folder = Directory.CreateTempSubdirectory("wordtug-test-").FullName;
        Profile.Close();
        Profile.OpenFolder(folder);
        Assert.That(() => Profile.OpenFolder(folder), Throws.InstanceOf<IOException>().With.Message.Contain("already open"));
        Profile.Close();
        Profile.OpenFolder(folder);
        Profile.Close();
        Directory.Delete(folder, recursive: true);
    }
}
