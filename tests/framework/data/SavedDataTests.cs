/*
 * Checks that values set through Core.Data outlive a restart of the program, and that damage,
 * deletion and competing saves end as they should. Each test begins with Start, sets properties,
 * brings about a save with Minimise, an explicit call or the quitting event, and then starts again
 * or looks at the raw texts. Those texts are the state that the starts share:
 * "dict_formatter_meta_0" lists the names of the pieces, and "chunk_0_0" and its successors hold
 * the content. Saves may still be running on other threads, so tests that depend on their end run
 * frames until the answer has come.
 */
using Trelvane;
using Trelvane.Data;
using Trelvane.Serialization;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>
/// Values on their way through the whole data layer into the preferences, and back at the next start.
/// </summary>
public sealed class SavedDataTests
{
    /// <summary>
    /// Looked up at each use, because a test that starts twice must reach the service of the latest
    /// start and not one kept from before.
    /// </summary>
    private static IDataService Data => Core.Data;

    /// <summary>
    /// Runs once before the tests, since "chests" stores a Chest and this in turn holds a Metal;
    /// both are registered.
    /// </summary>
    [OneTimeSetUp]
    public void KnowTypes() => StoredTypes.Saved.Add<Chest>().Add<Metal>();

    [Test]
    public void What_the_player_earned_is_back_after_a_pause_and_a_restart()
    {
        Start();
        Data.GetProperty("coins", 15).Value = 250;
        Data.GetProperty<List<string>>("words").Value = ["ROPE", "SAIL"];
        Data.GetProperty<Chest[]>("chests").Value = [new() { metal = Metal.Gold, opensAt = 7 }];
        Data.GetProperty<float?>("speed").Value = 1.5f;
        // Asked for but given no value, so the next start must still answer null for it.
        Data.GetProperty<string>("language");
        Minimise();

        Start();
        Assert.That(Data.ContainsPropertyKey("coins"));
        // The default 15 differs from the saved 250, so a lost value would show up as 15 instead
        // of passing.
        Assert.That(Data.GetProperty("coins", 15).Value, Is.EqualTo(250));
        Assert.That(Data.GetProperty<List<string>>("words").Value, Is.EqualTo(["ROPE", "SAIL"]));
        Assert.That(Data.GetProperty<Chest[]>("chests").Value[0].metal, Is.EqualTo(Metal.Gold));
        Assert.That(Data.GetProperty<float?>("speed").Value, Is.EqualTo(1.5f));
        Assert.That(Data.GetProperty<string>("language").Value, Is.Null);
        Assert.That(Preferences.GetText("dict_formatter_meta_0"), Is.EqualTo("chunk_0_0"));
    }

    [Test]
    public void Others_can_look_into_what_is_stored()
    {
        Start();
        Core.Data.GetProperty<int>("coins").Value = 7;
        Core.Data.SaveAllImmediately();
        // Set after the save and therefore not stored: a container read from the preferences must
        // still say 7.
        Core.Data.GetProperty<int>("coins").Value = 8;

        var stored = DataContainerUtility.CreateAndSetupDataContainer(
            "Local", new PlayerPrefsDataProvider { DataIdentifier = "0" })!;
        // "gems" was not set by anyone, so the default 5 that is handed in comes back.
        Assert.That((stored.GetPropertyValue<int>("coins"), stored.GetPropertyValue("gems", 5)), Is.EqualTo((7, 5)));
        Assert.That(DataContainerUtility.CreateAndSetupDataContainer("None", stored.Provider), Is.Null);
    }

    [Test]
    public void The_program_saves_when_it_ends()
    {
        Start();
        Data.GetProperty<int>("coins").Value = 3;
        // There is no Minimise here, so the quitting event alone has to cause the save.
        AppEvents.RaiseQuitting();
        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(3));
    }

    [Test]
    public void An_older_save_never_replaces_a_newer_one()
    {
        Start();
        var coins = Data.GetProperty<int>("coins");
        var answers = new List<bool>();
        for (var i = 1; i <= 100; i++)
        {
            coins.Value = i;
            Data.Save("Local", (_, succeeded) => answers.Add(succeeded));
        }
        coins.Value = 1000;
        Minimise();                                          // at once, while the others are still on their threads
        // Waits for all hundred answers before the restart. A late save thus has its chance to
        // overwrite 1000, which is what the test must rule out.
        RunUntil(() => answers.Count == 100);

        Assert.That(answers, Has.All.True);
        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(1000));
    }

    [Test]
    public void A_long_save_is_cut_into_pieces_and_leaves_none_when_it_shrinks()
    {
        // Steps of 7 through 26 letters give a, h, o, v, c and so on, meeting each letter before
        // repeating. The end is not ASCII, and the emoji takes two chars, so one text has 100,003
        // chars and five have 500,015.
        var text = string.Concat(Enumerable.Range(0, 100_000)
            .Select(number => (char)('a' + (number * 7 % 26)))) + "ß😀";
        Start();
        Data.GetProperty<List<string>>("diary").Value = [.. Enumerable.Repeat(text, 5)];
        Minimise();
        Assert.That(Preferences.GetText("dict_formatter_meta_0"), Is.EqualTo("chunk_0_0;chunk_0_1;chunk_0_2"));
        // The middle piece is a full one, so its length is the size at which the stored text is
        // cut.
        Assert.That(Preferences.GetText("chunk_0_1"), Has.Length.EqualTo(262139));

        Start();
        Assert.That(Data.GetProperty<List<string>>("diary").Value, Is.EqualTo(Enumerable.Repeat(text, 5)));
        Data.GetProperty<List<string>>("diary").Value = [];
        Minimise();
        // The shorter save must also remove the pieces it no longer needs, not just drop their
        // names from the list.
        Assert.That(Preferences.GetText("dict_formatter_meta_0"), Is.EqualTo("chunk_0_0"));
        Assert.That(Preferences.Has("chunk_0_1"), Is.False);
    }

    [Test]
    public void A_damaged_save_is_reported_and_kept_until_the_player_starts_anew()
    {
        Start();
        Data.GetProperty<int>("coins").Value = 9;
        Minimise();
        var chunk = Preferences.GetText("chunk_0_0");
        Preferences.Set("chunk_0_0", chunk[..^40]);

        Start();
        Assert.That(Data.IsDataFormatCorrect("Local"), Is.False);
        Assert.That(Data.IsContainerInitialized("Local"), Is.False);
        // The property can still be set while its container is not initialized, but the following
        // Minimise must not write over the damaged text.
        Data.GetProperty<int>("coins").Value = 1;
        Minimise();
        Assert.That(Preferences.GetText("chunk_0_0"), Is.EqualTo(chunk[..^40]));

        // This only requests the end; the test raises the quitting event itself, and the start
        // after that finds an empty but working container.
        Data.ClearAllAndQuit();
        Assert.That(AppEvents.IsQuitRequested);
        AppEvents.RaiseQuitting();
        Start();
        Assert.That(Data.IsContainerInitialized("Local"));
        Assert.That(Data.ContainsPropertyKey("coins"), Is.False);
    }

    [Test]
    public void A_damaged_save_gives_way_to_the_one_before_it()
    {
        Start();
        Data.GetProperty<int>("coins").Value = 8;
        Minimise();
        Preferences.Set("chunk_0_0", "nonsense");
        // Makes the nonsense the current save and the good one its predecessor, to which the next
        // start has to go back.
        Preferences.Save();

        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(8));
        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(8), "and it is the newest now");
    }

    [Test]
    public void Cleared_data_does_not_come_back()
    {
        // With this setting three writers could bring the data back: the save still under way, the
        // quitting event and the shutdown.
        Start("""{ "saveAllDataOnDeinitialization": true }""");
        Data.GetProperty<int>("coins").Value = 9;
        Data.Save("Local");                                  // still on its thread when everything is deleted
        Data.ClearAllAndQuit();
        Data.GetProperty<int>("coins").Value = 5;            // the game goes on for a frame
        // Gives the save on its thread time to finish, so that a late write would be seen below.
        RunFrames(10);
        AppEvents.RaiseQuitting();
        Core.ShutDown();   // saves everything too, where the configuration says so

        Assert.That(Preferences.Has("chunk_0_0"), Is.False);
        Assert.That(Preferences.Has("dict_formatter_meta_0"), Is.False);
    }

    [Test]
    public void A_deleted_property_is_gone_and_the_others_stay()
    {
        Start();
        Data.GetProperty<int>("old").Value = 1;
        Data.GetProperty<int>("new").Value = 2;
        Minimise();
        // Null means that no answer has come yet, which keeps a failure (false) apart from
        // waiting.
        bool? succeeded = null;
        Data.DeleteProperties(["old"], result => succeeded = result);
        RunUntil(() => succeeded is not null);
        Minimise();

        Start();
        Assert.That(succeeded, Is.True);
        Assert.That((Data.ContainsPropertyKey("old"), Data.ContainsPropertyKey("new")), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// Gold is not the zero value, so a metal lost on the way would read as Wood and fail the test.
    /// </summary>
    public enum Metal { Wood, Gold }

    public sealed class Chest
    {
        public Metal metal;
        public long opensAt;
    }
}
