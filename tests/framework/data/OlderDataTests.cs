using System.Globalization;
using Trelvane;
using Trelvane.Data;
using Trelvane.Serialization;
using static Wordtug.Tests.Framework.Data.DataHost;

namespace Wordtug.Tests.Framework.Data;

/// <summary>What earlier versions of the game stored, in their way and in their place, must open in this one.</summary>
public sealed class OlderDataTests
{
    private const string Binary = """
        { "providerTypeName": "Trelvane.Data.PlayerPrefsDataProvider",
          "formatterTypeName": "Trelvane.Data.StringContainerToDictionaryProviderFormatter", "serializationFormat": 0 }
        """;

    private const string Json = """
        { "providerTypeName": "Trelvane.Data.PlayerPrefsDataProvider",
          "formatterTypeName": "Trelvane.Data.DictionaryContainerFormatter", "serializationFormat": 1 }
        """;

    private static IDataService Data => Core.Data;

    [OneTimeSetUp]
    public void KnowTypes() => StoredTypes.Saved.Add<Ship>();

    [TearDown]
    public void End() => Reset();

    [Test]
    public void Data_of_an_older_definition_moves_to_the_new_one_and_is_cleared_with_it()
    {
        Start(Container("Local", Json));
        Data.GetProperty<int>("coins").Value = 7;
        Data.GetProperty<Ship>("ship").Value = new Ship { sails = 3 };
        Minimise();
        Assert.That(Preferences.Has("coins"));

        Start(Container("Local", Json, Binary));
        Assert.That((Data.GetProperty<int>("coins").Value, Data.GetProperty<Ship>("ship").Value.sails), Is.EqualTo((7, 3)));
        Assert.That((Preferences.Has("coins"), Preferences.Has("chunk_5_0")), Is.EqualTo((false, true)));

        Data.ClearAll();
        Start(Container("Local", Json, Binary));
        Assert.That(Data.ContainsPropertyKey("coins"), Is.False);
    }

    [Test]
    public void Values_of_an_older_version_pass_the_converters_they_have_not_seen()
    {
        Start(Container("Local", Binary));
        Data.GetProperty<int>("speed").Value = 4;
        Minimise();

        var node = Container("Local", Binary).Replace("\"key\"", $$"""
            "propertiesDefinitions": [{ "key": "speed", "converters": ["{{typeof(Doubler).FullName}}"] }], "key"
            """);
        Start(node);
        Assert.That(Data.GetProperty<int>("speed").Value, Is.EqualTo(8));
        Minimise();
        Start(node);
        Assert.That(Data.GetProperty<int>("speed").Value, Is.EqualTo(8));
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
            foreach (var region in new[] { "en-GB", culture })
            {
                CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(region);
                Start();
                Data.GetProperty<float>("volume").Value = 0.25f;
                Data.GetProperty<DateTime>("played").Value = new DateTime(2024, 3, 1);
                Minimise();
                saves.Add(Preferences.GetText("chunk_0_0"));
                Reset();
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
        Assert.That(saves[1], Is.EqualTo(saves[0]));
    }

    private static string Container(string key, params string[] history) => $$"""
        { "dataContainers": [{ "key": "{{key}}", "uniqueDataIdentifier": "5",
          "dataContainerDefinitionHistory": [{{string.Join(",", history)}}] }] }
        """;

    public sealed class Ship
    {
        public int sails;
    }

    public sealed class Doubler : IPropertyConverter
    {
        public ISmartProperty Convert(ISmartProperty older) => new SmartProperty<int>((int)older.Value! * 2);
    }
}
