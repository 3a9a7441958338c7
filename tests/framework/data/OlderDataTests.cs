/*
 * Checks that stored data stays readable when the configuration, the converters or the stored
 * classes change. A test writes data with one configuration, or puts a text straight into
 * Preferences, then starts the service with the present configuration and reads the values.
 * Container builds that configuration from a history of definitions, where the last is the one in
 * use and those before it say how older data was stored. The nested classes stand for stored
 * types, two of them with former names. KnowTypes registers the stored types once, before the
 * first test.
 */
using System.Globalization;
using Trelvane;
using Trelvane.Data;
using Trelvane.Data.Configuration;
using Trelvane.Serialization;
using Trelvane.Utility;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>What earlier versions of the game stored, in their way and in their place, must open in this one.</summary>
public sealed class OlderDataTests
{
    /// <summary>
    /// This definition stores its data in chunks, under keys such as chunk_5_0, where 5 is the
    /// container's identifier.
    /// </summary>
    private const string Binary = """
        { "providerTypeName": "Trelvane.Data.PlayerPrefsDataProvider",
          "formatterTypeName": "Trelvane.Data.StringContainerToDictionaryProviderFormatter", "serializationFormat": 0 }
        """;

    /// <summary>
    /// This definition stores each property under its own key, so "coins" can be found in
    /// Preferences directly.
    /// </summary>
    private const string Json = """
        { "providerTypeName": "Trelvane.Data.PlayerPrefsDataProvider",
          "formatterTypeName": "Trelvane.Data.DictionaryContainerFormatter", "serializationFormat": 1 }
        """;

    // Written by an earlier build, for which a chest was still a crate; never write it anew.
    private const string EarlierSave = """
        AQcBBFJvb3QAAQhwcm9wZXJ0eQELc3RvcmVkVmFsdWUBB3ZlcnNpb24BB29wZW5zQXQBBW1ldGFsAQcBb1N5c3RlbS5Db2xsZWN0aW9ucy5HZW
        5lcmljLkRpY3Rpb25hcnlgMltbU3lzdGVtLlN0cmluZywgbXNjb3JsaWJdLFtUcmVsdmFuZS5EYXRhLlByb3BlcnR5RGF0YSwgRGF0YV1dLCBt
        c2NvcmxpYgEXU3lzdGVtLlN0cmluZywgbXNjb3JsaWIBIFRyZWx2YW5lLkRhdGEuUHJvcGVydHlEYXRhLCBEYXRhAAE4VHJlbHZhbmUuU21hcn
        RQcm9wZXJ0eWAxW1tTeXN0ZW0uSW50MzIsIG1zY29ybGliXV0sIENvcmUBiAFUcmVsdmFuZS5TbWFydFByb3BlcnR5YDFbW1N5c3RlbS5Db2xs
        ZWN0aW9ucy5HZW5lcmljLkxpc3RgMVtbV29yZHR1Zy5UZXN0cy5GcmFtZXdvcmsuRGF0YS5PbGRlckRhdGFUZXN0cytDcmF0ZSwgR2FtZV1dLC
        Btc2NvcmxpYl1dLCBDb3JlATdXb3JkdHVnLlRlc3RzLkZyYW1ld29yay5EYXRhLk9sZGVyRGF0YVRlc3RzK0NyYXRlLCBHYW1lAwAAAQEBAgAB
        AgYBAQEDAQVjb2lucwIBAQEDAQICAQIBBAEBBgEDAQMB+gAAAAYBBAEDAQAAAAAGAQEBAwEGY2hlc3RzAgEBAQMBAgIBAgEFAQEBAQMBAwEGAA
        EBAgEBAQMBAgYBBQEDAQDxU2UAAAAABgEGAQMBAQAAAAYBBAEDAQAAAAA=
        """;

    private static IDataService Data => Core.Data;

    /// <summary>
    /// Chest is added under its present name only. The name it once had is found through
    /// FormerlyKnownAs.
    /// </summary>
    [OneTimeSetUp]
    public void KnowTypes() => StoredTypes.Saved.Add<Ship>().Add<Chest>().Add<Metal>();

    [Test]
    public void Data_of_an_older_definition_moves_to_the_new_one_and_is_cleared_with_it()
    {
        Start(Container("Local", Json));
        Data.GetProperty<int>("coins").Value = 7;
        Data.GetProperty<Ship>("ship").Value = new Ship { sails = 3 };
        Minimise();
        Assert.That(Preferences.Has("coins"));

        // The same storage with a newer definition at the end of the history: the values are read
        // in the old form and belong to the new one from now on.
        Start(Container("Local", Json, Binary));
        Assert.That((Data.GetProperty<int>("coins").Value, Data.GetProperty<Ship>("ship").Value.sails),
            Is.EqualTo((7, 3)));
        // The move is complete without a Minimise: the old key is gone and the new chunk is there.
        // A leftover would be a second copy that could come back later.
        Assert.That((Preferences.Has("coins"), Preferences.Has("chunk_5_0")), Is.EqualTo((false, true)));

        Data.ClearAll();
        // Started with both definitions again, so data left behind by either of them would
        // reappear here.
        Start(Container("Local", Json, Binary));
        Assert.That(Data.ContainsPropertyKey("coins"), Is.False);
    }

    [Test]
    public void A_record_without_its_value_cannot_be_read()
    {
        Start(Container("Local", Json));
        Data.GetProperty<int>("coins").Value = 7;
        Minimise();
        // The record stays in place but the name of its value is misspelt, so the entry is found
        // and yet incomplete.
        Preferences.Set("coins", Preferences.GetText("coins").Replace("\"property\"", "\"proprety\""));

        // Start asserts success, so a damaged record must not keep the framework from running. It
        // is only reported by IsDataFormatCorrect.
        Start(Container("Local", Json));

        Assert.That(Data.IsDataFormatCorrect("Local"), Is.False);
    }

    /// <summary>
    /// Version 0 is upgraded and reports a change. Version 1 counts as current, so even a former
    /// name stays as it is.
    /// </summary>
    [TestCase(0, true)]
    [TestCase(1, false)]
    public void An_older_configuration_gets_the_present_names_of_storages(int version, bool isChanged)
    {
        ReflectionUtility.AddFormerTypeName(typeof(PlayerPrefsDataProvider), "Old.Storage");
        var node = new DataConfigNode { version = version };
        var definitions = node.dataContainers[0].dataContainerDefinitionHistory;
        // Both insertions go to the front, so the order becomes Nobody.Knows, Old.Storage and the
        // definition a new node already has. A name that nobody knows has to survive the upgrade
        // untouched.
        definitions.Insert(0, new DataContainerDefinition { providerTypeName = "Old.Storage" });
        definitions.Insert(0, new DataContainerDefinition { providerTypeName = "Nobody.Knows" });
        var expected = isChanged ? typeof(PlayerPrefsDataProvider).FullName : "Old.Storage";
        Assert.That(node.UpgradeVersion(), Is.EqualTo(isChanged));
        Assert.That(definitions.Select(definition => definition.providerTypeName),
            Is.EqualTo(["Nobody.Knows", expected, typeof(PlayerPrefsDataProvider).FullName]));
    }

    [Test]
    public void Values_of_an_older_version_pass_the_converters_they_have_not_seen()
    {
        Start(Container("Local", Binary));
        Data.GetProperty<int>("speed").Value = 4;
        Minimise();

        // Relies on "key" occurring once in the text. The definitions slip in before it and so
        // become part of the container.
        var node = Container("Local", Binary).Replace("\"key\"", $$"""
            "propertiesDefinitions": [{ "key": "speed", "converters": ["{{typeof(Doubler).FullName}}"] }], "key"
            """);
        Start(node);
        Assert.That(Data.GetProperty<int>("speed").Value, Is.EqualTo(8));
        // Stores the converted 8. The next start has to know that Doubler has already been
        // applied, or it would give 16.
        Minimise();
        Start(node);
        Assert.That(Data.GetProperty<int>("speed").Value, Is.EqualTo(8));
    }

    [Test]
    public void A_save_from_before_a_class_and_a_field_were_renamed_still_opens()
    {
        // The first entry names the chunk that holds the data. Both have to be in place before
        // Start, which reads them as a save of the default container.
        Preferences.Set("dict_formatter_meta_0", "chunk_0_0");
        Preferences.Set("chunk_0_0", EarlierSave.ReplaceLineEndings(""));
        Start();
        Assert.That(Data.GetProperty<int>("coins").Value, Is.EqualTo(250));
        var chest = Data.GetProperty<List<Chest>>("chests").Value[0];
        Assert.That((chest.opensAtSecond, chest.metal), Is.EqualTo((1700000000, Metal.Gold)));
    }

    [TestCase("de-DE")]
    [TestCase("tr-TR")]
    [TestCase("ar-SA")]
    public void The_players_region_changes_no_byte(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        List<string> saves = [];
        try
        {
            // The first round, always en-GB, gives the save that the other region is compared
            // with.
            foreach (var region in new[] { "en-GB", culture })
            {
                CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(region);
                Start();
                Data.GetProperty<float>("volume").Value = 0.25f;
                Data.GetProperty<DateTime>("played").Value = new DateTime(2024, 3, 1);
                Minimise();
                // Has to be read before Reset, which empties the storage so that the second round
                // does not begin with the first one's values.
                saves.Add(Preferences.GetText("chunk_0_0"));
                Reset();
            }
        }
        finally
        {
            // Put back even when an assertion throws, so that the region does not outlast the
            // test.
            CultureInfo.CurrentCulture = before;
        }
        Assert.That(saves[1], Is.EqualTo(saves[0]));
    }

    /// <summary>
    /// The history is given from oldest to newest. The identifier is always 5, so a later Start
    /// finds what an earlier one stored.
    /// </summary>
    private static string Container(string key, params string[] history) => $$"""
        { "dataContainers": [{ "key": "{{key}}", "uniqueDataIdentifier": "5",
          "dataContainerDefinitionHistory": [{{string.Join(",", history)}}] }] }
        """;

    public sealed class Ship
    {
        public int sails;
    }

    public enum Metal { Wood, Gold }

    /// <summary>
    /// The former name is the full one, with a plus sign before the nested class. Without it or the
    /// attribute on the field, the earlier save would not find its way into this class.
    /// </summary>
    [FormerlyKnownAs("Wordtug.Tests.Framework.Data.OlderDataTests+Crate")]
    public sealed class Chest
    {
        [FormerlyKnownAs("opensAt")] public long opensAtSecond;
        public Metal metal;
    }

    public sealed class Doubler : IPropertyConverter
    {
        /// <summary>
        /// Returns a new property and leaves the older one unchanged. The cast unboxes, so the
        /// stored value has to be exactly an int.
        /// </summary>
        public ISmartProperty Convert(ISmartProperty older) => new SmartProperty<int>((int)older.Value! * 2);
    }
}
