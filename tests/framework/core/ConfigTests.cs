using Trelvane;
using Trelvane.Motor;
using Trelvane.Plugins;
using Trelvane.Serialization.Json;
using Trelvane.TestPlugins;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

public sealed class ConfigTests
{
    private const string Packaged = """
        {"harbour": {
            "sea": {"r": 0, "g": 0, "b": 1, "a": 1},
            "ships": [{"name": "Anna"}, {"name": "Bella"}],
            "depth": 8}}
        """;

    private const string Patch = """
        {"harbour": {
            "sea": {"b": 0.5},
            "ships": {"1": {"name": "Berta"}, "2": {"name": "Clara"}},
            "crew": 9,
            "pier": {"length": 70}}}
        """;

    [SetUp]
    public void Begin()
    {
        Profile.Close();
        StartWith(Packaged);
    }

    [TearDown]
    public void End()
    {
        Profile.Close();
        Core.Reset();
    }

    [Test]
    public void A_patch_changes_the_node_that_others_hold_and_the_next_patch_takes_it_back()
    {
        var harbour = Read();
        var (ships, pier, told) = (harbour.ships, harbour.pier, 0);
        harbour.UpdatedExternally += () => told++;

        ConfigTools.ApplyPatch(Patch, persist: true);

        Assert.That(told, Is.EqualTo(1));
        Assert.That(Describe(harbour), Is.EqualTo("#000080FF Anna Berta Clara 8 m, 9 hands, pier 70 m"));
        Assert.That((Read(), harbour.ships, harbour.pier), Is.EqualTo((harbour, ships, pier)));

        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);

        Assert.That(Describe(harbour), Is.EqualTo("#0000FFFF Anna Bella 12 m, 3 hands, pier 50 m"));
    }

    [Test]
    public void A_patch_outlives_a_restart_but_not_another_packaged_configuration()
    {
        ConfigTools.ApplyPatch(Patch, persist: true);
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);
        StartWith(Packaged);
        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 12 m, 3 hands, pier 50 m"));

        ConfigTools.ApplyPatch("""{"harbour": {"crew": 4}}""", persist: true);
        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 4 hands, pier 50 m"));

        var hash = Trelvane.Data.Config.ConfigHash.HashValue;
        Trelvane.Data.Config.ConfigHash.HashValue = "another build";
        StartWith(Packaged);
        Trelvane.Data.Config.ConfigHash.HashValue = hash;

        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
        Assert.That(Directory.GetFiles(Profile.Folder, "last*"), Is.Empty);
    }

    [Test]
    public void A_damaged_patch_is_dropped_and_an_invalid_one_never_used()
    {
        ConfigTools.ApplyPatch("""{"harbour": {"crew" 4}}""", persist: true);
        Assert.That(Describe(Read()), Does.Contain("3 hands"));

        ConfigTools.ApplyPatch(Patch, persist: true);
        FileUtility.WriteTextFile("lastPatch.json", Patch[..40], TargetDirectory.PersistentDataPath);
        StartWith(Packaged);

        Assert.That(Describe(Read()), Is.EqualTo("#0000FFFF Anna Bella 8 m, 3 hands, pier 50 m"));
        Assert.That(FileUtility.FileExists("lastPatch.json", TargetDirectory.PersistentDataPath), Is.False);
    }

    [Test]
    public void A_patch_with_a_value_that_fits_no_field_changes_nothing()
    {
        var harbour = Read();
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
        Core.Initialize(ConfigTools.LoadConfig(Packaged), []);   // nothing to start

        Core.Reset();
        Assert.That(ConfigTools.LoadConfig(Packaged).GetProperty("harbour/depth")?.Value, Is.EqualTo("8"));

        StartWith(Packaged);
        ConfigTools.ApplyPatch("""{"harbour": {"depth": 12}}""", persist: true);   // its server offers it again
        Assert.That(Describe(Read()), Does.Contain("8 m"));
    }

    [Test]
    public void A_huge_stored_patch_is_forgotten_unread()
    {
        ConfigTools.ApplyPatch(Patch, persist: true);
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
        TestCore.Start("""
            {"harbour": {"depth": 8},
            "testPlugins": {"config": {"parameters": {"CORE_CONFIG_DIFF": "{\"harbour\": {\"depth\": 5}}"}}}}
            """, typeof(IPluginsService), typeof(TestPluginsService));

        Assert.That(Read().depth, Is.EqualTo(5));
        Assert.That(Core.Plugins!.Config.GetParameter("UNKNOWN", "default"), Is.EqualTo("default"));
    }

    private static void StartWith(string packaged)
    {
        Stage.Begin();
        Core.Reset();
        Core.Initialize(ConfigTools.LoadConfig(packaged),
            [typeof(IFrameBehaviourHostService), typeof(FrameBehaviourHostService)]);
    }

    private static Harbour Read() => Core.Config.GetDeserializedPropertyTree<Harbour>("harbour");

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

        public override string Key => "harbour";
    }

    public sealed class Ship
    {
        public string name = "";
    }

    public sealed class Pier
    {
        public int length = 50;
    }
}
