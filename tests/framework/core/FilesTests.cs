/*
 * Checks FileUtility, which takes paths relative to a TargetDirectory and reports failure by false
 * or null instead of throwing. The tests write below PersistentDataPath, which Profile.Folder lets
 * them inspect directly, and cover refused paths, the life of a file, the order of background
 * writes and directories that move.
 */
using System.Collections.Concurrent;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

public sealed class FilesTests
{
    /// <summary>
    /// The second path goes down one level and up two, so it ends outside although it begins
    /// inside; a check of the first characters would miss it.
    /// </summary>
    [TestCase("../outside.txt")]
    [TestCase("patches/../../outside.txt")]
    [TestCase("/outside.txt")]
    public void A_path_that_leads_out_is_refused(string path)
    {
        Assert.That(FileUtility.WriteTextFile(path, "caught", TargetDirectory.PersistentDataPath), Is.False);
        Assert.That(FileUtility.GetGlobalPathToFile(path, TargetDirectory.PersistentDataPath), Is.Null);
    }

    [Test]
    public void A_file_is_written_moved_and_deleted()
    {
        const TargetDirectory home = TargetDirectory.PersistentDataPath;
        Assert.That(FileUtility.WriteTextFile("logs/day.txt", "old", home));
        // Writing again replaces the old text, and the move below creates the missing directory
        // "kept".
        Assert.That(FileUtility.WriteTextFile("logs/day.txt", "Ahoi, Käpt'n", home));
        Assert.That(FileUtility.MoveFile("logs/day.txt", "kept/day.txt", home));

        Assert.That(FileUtility.FileExists("logs/day.txt", home), Is.False);
        Assert.That(FileUtility.ReadTextFile("kept/day.txt", home), Is.EqualTo("Ahoi, Käpt'n"));
        // One file in the whole tree means that neither the overwriting nor the move left a copy
        // or a temporary file behind.
        Assert.That(Directory.GetFiles(Profile.Folder, "*", SearchOption.AllDirectories), Has.Length.EqualTo(1));

        Assert.That(FileUtility.DeleteDirectory("kept", home));
        Assert.That(FileUtility.ReadTextFile("kept/day.txt", home), Is.Null);
    }

    [Test]
    public void Files_written_beside_the_frames_keep_their_order()
    {
        Stage.Begin();
        // Answers may arrive on another thread while the test polls the count, so the collection
        // has to be a concurrent one.
        ConcurrentQueue<bool> answers = [];
        for (var day = 1; day <= 20; day++)
            FileUtility.WriteTextFileAsync("day.txt", $"{day}", TargetDirectory.PersistentDataPath, answers.Enqueue);
        FileUtility.WriteTextFileAsync("../day.txt", "outside", TargetDirectory.PersistentDataPath, answers.Enqueue);

        Assert.That(() => answers.Count, Is.EqualTo(21).After(RealTime.PatienceMilliseconds, 10));
        // The first false stands at index 20, so the twenty good writes answered before the
        // refused one. Together with the final text "20" this shows that requests are handled in
        // the order they were made.
        Assert.That(answers.ToList().IndexOf(false), Is.EqualTo(20));
        Assert.That(FileUtility.ReadTextFile("day.txt", TargetDirectory.PersistentDataPath), Is.EqualTo("20"));
    }

    [Test]
    public void A_directory_that_was_moved_is_back_on_the_next_stage()
    {
        var moved = Path.Combine(Profile.Folder, "elsewhere");
        Trelvane.Motor.Application.TemporaryCachePath = moved;
        Assert.That(FileUtility.GetGlobalPathToFile("a", TargetDirectory.Cache), Is.EqualTo(Path.Combine(moved, "a")));
        // Begin restores the default directories, so a path changed by one test does not reach the
        // next.
        Stage.Begin();
        Assert.That(FileUtility.GetGlobalPathToFile("a", TargetDirectory.Cache), Does.Not.StartWith(moved));
    }

    /// <summary>
    /// The first argument is the expected result. An empty last part leaves a closing slash, an
    /// empty middle part adds no second one, and a leading slash is kept.
    /// </summary>
    [TestCase("a/", "a", "")]
    [TestCase("a/b", "a/", "", "b")]
    [TestCase("/a/b/c", "/a", "b/c")]
    public void Parts_of_a_path_are_joined(string expected, params string[] parts) =>
        Assert.That(FileUtility.CombinePath(parts), Is.EqualTo(expected));

    [Test]
    public void Packaged_content_is_never_changed() =>
        Assert.That(FileUtility.WriteTextFile("a.txt", "", TargetDirectory.StreamingAssets), Is.False);
}
