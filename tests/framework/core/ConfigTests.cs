/*
 * Drives the live configuration through ConfigTools and Core: a packaged JSON text is loaded,
 * patches are laid over it, and the tests check node objects they already hold. SetUp starts from
 * Packaged through StartWith. Calling StartWith again plays a restart, because a patch applied
 * with persist: true is kept in lastPatch.json and LoadConfig picks it up. A new patch replaces
 * the previous one instead of adding to it, so expected values are the packaged ones plus the
 * latest patch. Harbour, Ship and Pier receive the values, and their field initialisers supply
 * what the JSON leaves out.
 */
using Trelvane;
using Trelvane.Motor;
using Trelvane.Plugins;
using Trelvane.Serialization.Json;
using Trelvane.TestPlugins;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

public sealed class ConfigTests
{
    /// <summary>
    /// Crew, pier and the ships' costs are absent, so they come from the field initialisers: 3
    /// hands, 50 m and cost 0. The expected strings below rely on that.
    /// </summary>
    private const string Packaged = """
        {"harbour": {
            "sea": {"r": 0, "g": 0, "b": 1, "a": 1},
            "ships": [{"name": "Anna"}, {"name": "Bella"}],
            "depth": 8}}
        """;

    /// <summary>
    /// Ships is an object keyed by index here, which addresses single elements: 1 turns Bella into
    /// Berta, 2 lies one past the end and appends Clara, and Anna at 0 stays. Sea names blue alone,
    /// so the other channels keep their packaged values.
    /// </summary>
    private const string Patch = """
        {"harbour": {
            "sea": {"b": 0.5},
            "ships": {"1": {"name": "Berta"}, "2": {"name": "Clara"}},
            "crew": 9,
            "pier": {"length": 70}}}
        """;

    [SetUp]
    public void Begin() => StartWith(Packaged);

    [Test]
    public void A_patch_changes_the_node_that_others_hold_and_the_next_patch_takes_it_back()
    {
        var harbour = Read();
        var (ships, pier, told) = (harbour.ships, harbour.pier, 0);
        harbour.UpdatedExternally += () => told++;

        ConfigTools.ApplyPatch(Patch, persist: true);

        Assert.That(told, Is.EqualTo(1));
        // Blue 0.5 appears as 80 in the hex text (0.5 × 255, rounded to 128). Depth is not in the
        // patch and stays 8.
        Assert.That(Describe(harbour), Is.EqualTo("#000080FF Anna Berta Clara 8 m, 9 hands, pier 70 m"));
        Assert.That((Read(), harbour.ships, harbour.pier), Is.EqualTo((harbour, ships, pier)));

        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);

        // This patch names depth alone, so the rest of the first patch is undone: Clara leaves the
        // list, Berta is Bella again, and crew and pier fall back to their initialisers although
        // the packaged JSON never mentions them.
        Assert.That(Describe(harbour), Is.EqualTo("#0000FFFF Anna Bella 12 m, 3 hands, pier 50 m"));
    }

    [Test]
    public void Elements_of_lists_and_maps_change_in_place()
    {
        StartWith("""{"harbour": {"ships": [{"name": "Anna"}, {"name": "Bella"}], "berths": {"7": {"cost": 1}}}}""");
        var harbour = Read();
        // Keeps the elements themselves, so that the costs read from this array after the patch
        // show whether these very objects were changed or new ones were put in their place.
        Ship[] held = [.. harbour.ships, harbour.berths[7]];

        ConfigTools.ApplyPatch("""{"harbour": {"ships": {"0": {"cost": 9}}, "berths": {"7": {"cost": 2}}}}""", true);

        Assert.That(held.Select(ship => ship.cost), Is.EqualTo([9, 0, 2]));
        Assert.That((Ship[])[.. harbour.ships, harbour.berths[7]], Is.EqualTo(held));
        // OnDeserialization ran for the first Read and not again for the patch; code that prepares
        // derived data there is not called when a patch arrives, UpdatedExternally is.
        Assert.That(harbour.TimesFilled, Is.EqualTo(1));
    }

    [Test]
    public void A_list_grows_up_to_the_index_and_back_and_an_array_not_at_all()
    {
        StartWith("""{"harbour": {"tides": [1, 2, 3], "buoys": [1, 2, 3]}}""");
        var harbour = Read();

        ConfigTools.ApplyPatch("""{"harbour": {"tides": {"5": 6}, "buoys": {"0": 9, "5": 6}}}""", persist: true);
        // Index 5 on a list of three pads indexes 3 and 4 with the default 0 before it stores 6.
        Assert.That(harbour.tides, Is.EqualTo([1, 2, 3, 0, 0, 6]));
        // An array cannot grow, and index 5 spoils the whole entry: even the valid change of index
        // 0 to 9 is not made.
        Assert.That(harbour.buoys, Is.EqualTo([1, 2, 3]));

        ConfigTools.ApplyPatch("""{"harbour": {"buoys": {"1": 7}}}""", persist: true);
        Assert.That(harbour.tides, Is.EqualTo([1, 2, 3]));
        Assert.That(harbour.buoys, Is.EqualTo([1, 7, 3]));
    }

    [Test]
    public void The_next_patch_is_heard_once_and_leaves_nothing_of_the_last()
    {
        var harbour = Read();
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12, "ships": {"2": {"name": "Clara", "cost": 5}}}}""", true);
        // Subscribes after the first patch, so the list holds what the second one announces. A
        // separate announcement for taking back the first patch would put an 8 ahead of the 13.
        List<int> heard = [];
        harbour.UpdatedExternally += () => heard.Add(harbour.depth);

        ConfigTools.ApplyPatch("""{"harbour": {"depth": 13, "ships": {"2": {"name": "Dora"}}}}""", persist: true);

        Assert.That(heard, Is.EqualTo([13]));
        // The first patch gave the third ship a cost of 5. Dora has cost 0, so she is built afresh
        // and not laid over Clara.
        Assert.That((harbour.ships[2].name, harbour.ships[2].cost), Is.EqualTo(("Dora", 0)));
    }

    [Test]
    public void A_value_that_was_null_can_be_patched()
    {
        StartWith("""{"harbour": {"ships": [{"name": null}]}}""");
        var harbour = Read();
        ConfigTools.ApplyPatch("""{"harbour": {"ships": {"0": {"name": "Anna"}}}}""", persist: false);
        Assert.That(harbour.ships[0].name, Is.EqualTo("Anna"));
    }

    [Test]
    public void A_patch_outlives_a_restart_but_not_another_packaged_configuration()
    {
        ConfigTools.ApplyPatch(Patch, persist: true);
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);
        StartWith(Packaged);
        // The two stored patches are not added up: depth 12 comes from the second, while crew 9
        // and the long pier of the first are gone.
        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 12 m, 3 hands, pier 50 m"));

        ConfigTools.ApplyPatch("""{"harbour": {"crew": 4}}""", persist: true);
        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 4 hands, pier 50 m"));

        var hash = Trelvane.Data.Config.ConfigHash.HashValue;
        // A stored patch belongs to the packaged configuration it was made for, which the hash
        // identifies. With another hash the next start ignores the patch and deletes its files.
        Trelvane.Data.Config.ConfigHash.HashValue = "another build";
        StartWith(Packaged);
        // The hash is static and shared with other tests, so it is put back before the assertions,
        // which may leave the method by throwing.
        Trelvane.Data.Config.ConfigHash.HashValue = hash;

        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
        Assert.That(Directory.GetFiles(Profile.Folder, "last*"), Is.Empty);
    }

    [Test]
    public void A_damaged_patch_is_dropped_and_an_invalid_one_never_used()
    {
        // The colon after crew is missing, so the patch cannot be parsed and crew keeps its 3.
        ConfigTools.ApplyPatch("""{"harbour": {"crew" 4}}""", persist: true);
        Assert.That(Describe(Read()), Does.Contain("3 hands"));

        ConfigTools.ApplyPatch(Patch, persist: true);
        // The first 40 characters end just after the sea entry, with two braces still open, like a
        // file whose writing was cut short.
        FileUtility.WriteTextFile("lastPatch.json", Patch[..40], TargetDirectory.PersistentDataPath);
        StartWith(Packaged);

        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
        Assert.That(FileUtility.FileExists("lastPatch.json", TargetDirectory.PersistentDataPath), Is.False);
    }

    [Test]
    public void A_patch_with_a_value_that_fits_no_field_changes_nothing()
    {
        var harbour = Read();
        // Depth 12 would fit on its own, but a text cannot become a Pier, and a patch is taken
        // whole or not at all. The restart below shows that it was not kept for later either.
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12, "pier": "long"}}""", persist: true);

        Assert.That(Describe(harbour), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
        StartWith(Packaged);
        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
    }

    [Test]
    public void A_start_that_fails_drops_the_patch_that_may_be_why()
    {
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);
        Core.Reset();
        // With an empty service list this start does not succeed, though LoadConfig has already
        // taken up the stored patch. The next LoadConfig therefore gives the packaged 8 and not
        // 12.
        Core.Initialize(ConfigTools.LoadConfig(Packaged), []);   // nothing to start

        Core.Reset();
        Assert.That(ConfigTools.LoadConfig(Packaged).GetProperty("harbour/depth")?.Value, Is.EqualTo("8"));

        StartWith(Packaged);
        // The dropped patch is also remembered: offering the same text again has no effect, which
        // prevents a loop of failing starts.
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);   // its server offers it again
        Assert.That(Describe(Read()), Does.Contain("8 m"));
    }

    [Test]
    public void A_huge_stored_patch_is_forgotten_unread()
    {
        ConfigTools.ApplyPatch(Patch, persist: true);
        // Stretches the file to 20 MiB and closes it before the start, which has to delete it.
        // Reading it would allocate at least that much, twice the 10 MiB allowed below. The
        // counter covers the current thread alone.
        using (var file = File.OpenWrite(Path.Combine(Profile.Folder, "lastPatch.json"))) file.SetLength(20 << 20);
        var before = GC.GetAllocatedBytesForCurrentThread();
        StartWith(Packaged);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.LessThan(10 << 20));
        Assert.That(Directory.GetFiles(Profile.Folder, "last*"), Is.Empty);
    }

    [Test]
    public void A_broken_packaged_configuration_stops_the_start() =>
        Assert.That(() => ConfigTools.LoadConfig("""{"harbour" 4}"""), Throws.InstanceOf<InvalidJsonFormatException>());

    [Test]
    public void A_remote_parameter_patches_the_configuration_at_the_start()
    {
        // The parameter's value is itself a JSON text, hence the escaped quotes. It acts as a
        // patch and turns the packaged depth 8 into 5.
        TestCore.Start("""
            {"harbour": {"depth": 8},
            "testPlugins": {"config": {"parameters": {"CORE_CONFIG_DIFF": "{\"harbour\": {\"depth\": 5}}"}}}}
            """, typeof(IPluginsService), typeof(TestPluginsService));

        Assert.That(Read().depth, Is.EqualTo(5));
        Assert.That(Core.Plugins!.Config.GetParameter("UNKNOWN", "default"), Is.EqualTo("default"));
    }

    private static void StartWith(string packaged)
    {
        // The order matters: the stage and Core are cleared first, then LoadConfig merges a stored
        // patch into the packaged text, and Initialize gets the result. Files in Profile.Folder
        // survive this, which is what makes a second call a restart.
        Stage.Begin();
        Core.Reset();
        Core.Initialize(ConfigTools.LoadConfig(packaged),
            [typeof(IFrameBehaviourHostService), typeof(FrameBehaviourHostService)]);
    }

    private static Harbour Read() => Core.Config.GetDeserializedPropertyTree<Harbour>("harbour");

    /// <summary>
    /// Puts the patchable values into one line, so that a single comparison also catches a value
    /// that changed by mistake.
    /// </summary>
    private static string Describe(Harbour harbour) =>
        $"{harbour.sea} {string.Join(' ', harbour.ships.Select(ship => ship.name))} {harbour.depth} m, "
        + $"{harbour.crew} hands, pier {harbour.pier.length} m";

    public sealed class Harbour : ConfigNode
    {
        public Color sea;
        public List<Ship> ships = [];
        public Pier pier = new();
        public int depth;
        public int crew = 3;
        public Dictionary<int, Ship> berths = [];
        public List<int> tides = [];
        public int[] buoys = [];

        /// <summary>
        /// Counts the calls of OnDeserialization, to tell a node filled anew from one changed in
        /// place.
        /// </summary>
        public int TimesFilled { get; private set; }

        public override string Key => "harbour";

        public override void OnDeserialization(object? sender) => TimesFilled++;
    }

    public sealed class Ship
    {
        public string name = "";
        public int cost;
    }

    public sealed class Pier
    {
        public int length = 50;
    }
}
