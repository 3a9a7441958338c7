/*
 * Checks the JSON reader and writer on plain text, without mapping to classes.
 * Json.GetPropertyTreeFromJson gives a PropertyTree that keeps simple values in Properties and
 * nested objects or lists in PropertyTrees, and the tests look into that tree or write it back.
 * The cases draw the line between input that is tolerated and input that is refused with
 * InvalidJsonFormatException. System.Text.Json serves as a second opinion on the same texts.
 */
using Trelvane;
using Trelvane.Serialization.Json;

namespace Wordtug.Tests.Framework.Data;

public sealed class JsonTextTests
{
    [Test]
    public void A_text_becomes_a_tree_that_knows_its_kinds()
    {
        var tree = Json.GetPropertyTreeFromJson("""{ "a" : 1, "b": "x", "c": [true, null, 2.5], "d": {} }""");

        Assert.That(tree.Properties.Select(KindOf), Is.EqualTo(["a=1:Number", "b=x:String"]));
        Assert.That(tree.PropertyTrees["c"].HasSequentialLayout);
        // A list is a tree as well, with its positions as keys. The values stay text, and their
        // kind is remembered beside them.
        Assert.That(tree.PropertyTrees["c"].Properties.Select(KindOf),
            Is.EqualTo(["0=true:Boolean", "1=null:Null", "2=2.5:Number"]));
        Assert.That(tree.PropertyTrees["d"].Properties, Is.Empty);
    }

    /// <summary>
    /// Null as second argument means that the text comes back unchanged. Simple values are written
    /// before nested ones, so [1,[2,3],4] becomes [1,4,[2,3]]. Of an unquoted value only the first
    /// word counts, a text that breaks off loses its unfinished key and gets its brackets closed,
    /// and whatever follows the first root is ignored.
    /// </summary>
    [TestCase("""{"a":1,"b":"x","c":[true,null,2.5],"d":{}}""", null)]
    [TestCase("""[1,[2,3],4]""", "[1,4,[2,3]]")]
    [TestCase("""{"a":1,}""", """{"a":1}""")]
    [TestCase("""{"a":word and more,"b":2}""", """{"a":"word","b":2}""")]
    [TestCase("""{"a:b,c":"{[1]}"}""", null)]
    [TestCase("""{"a":"\u00e9\/\"","b":"\\"}""", """{"a":"é\/\"","b":"\\"}""")]
    [TestCase("""{"a":1,"b":{"c":2,"d""", """{"a":1,"b":{"c":2}}""")]
    [TestCase("""{"a":1} {"b":2}""", """{"a":1}""")]
    [TestCase("[]", null)]
    [TestCase("", "{}")]
    public void A_text_is_read_leniently_and_written_compactly(string text, string? written) =>
        Assert.That(Json.GetJsonFromPropertyTree(Json.GetPropertyTreeFromJson(text)), Is.EqualTo(written ?? text));

    /// <summary>
    /// Tolerance has limits: a trailing comma is accepted in an object but not in a list, and a key
    /// may not occur twice.
    /// </summary>
    [TestCase("{:1}", "there is no key before it")]
    [TestCase("""{"a":}""", "There is no value")]
    [TestCase("[1,]", "There is no value")]
    [TestCase("""{"a":1 "b":2}""", "currently parsing unenquoted value")]
    [TestCase("{a:1}", "neither key, nor value")]
    [TestCase("""{"a":"\x"}""", "not a valid escaped character")]
    [TestCase("""{"a":"\u12"}""", "can not be parsed to an integer")]
    [TestCase("""{"a":1,"a":{}}""", "twice")]
    public void A_malformed_text_is_refused(string text, string reason) =>
        Assert.That(() => Json.GetPropertyTreeFromJson(text),
            Throws.TypeOf<InvalidJsonFormatException>().With.Message.Contains(reason));

    /// <summary>
    /// An exhausted stack ends a .NET process and cannot be caught, so the reader has to stop at
    /// some depth and throw before that.
    /// </summary>
    [Test]
    public void A_text_nested_without_end_does_not_exhaust_the_stack() =>
        Assert.That(() => Json.GetPropertyTreeFromJson(new string('[', 1_000_000)),
            Throws.TypeOf<InvalidJsonFormatException>());

    /// <summary>
    /// Digits are required on both sides of the point and after the exponent sign, and a leading
    /// zero may not be followed by another digit.
    /// </summary>
    [TestCase("0", true)]
    [TestCase("-0.5E-3", true)]
    [TestCase("12.50", true)]
    [TestCase("1e+20", true)]
    [TestCase("01", false)]
    [TestCase("-", false)]
    [TestCase("1.", false)]
    [TestCase(".5", false)]
    [TestCase("1e+", false)]
    [TestCase("1x", false)]
    [TestCase("", false)]
    public void Numbers_follow_the_standard(string text, bool expected) =>
        Assert.That(JsonUtility.IsValidJsonNumber(text), Is.EqualTo(expected));

    [Test]
    public void Any_character_survives_and_an_independent_reader_agrees()
    {
        // Covers 0 to D7FF and E000 to FFFF. The surrogates between them are left out, because one
        // alone is not a valid character.
        var every = string.Concat(
            Enumerable.Range(0, 0xD800).Concat(Enumerable.Range(0xE000, 0x2000)).Select(code => (char)code));
        var json = Json.SerializeToString(new Dictionary<string, string> { ["text"] = every });

        Assert.That(Json.GetPropertyTreeFromJson(json).Properties["text"].Value, Is.EqualTo(every));
        // The reader under test might undo a mistake of its own writer, which a foreign reader
        // would not.
        Assert.That(System.Text.Json.JsonDocument.Parse(json).RootElement.GetProperty("text").GetString(),
            Is.EqualTo(every));
    }

    [TestCase("Core/config")]
    [TestCase("WordsDataBase/WordsDataBase-English")]
    public void The_games_own_files_read_the_same_elsewhere(string path)
    {
        var text = Resources.Text(path)!;
        Compare(Json.GetPropertyTreeFromJson(text), System.Text.Json.JsonDocument.Parse(text).RootElement);

        static void Compare(PropertyTree tree, System.Text.Json.JsonElement other)
        {
            var isList = tree.HasSequentialLayout;
            var entries = isList
                ? other.EnumerateArray().Select((element, i) => (Key: $"{i}", Value: element)).ToArray()
                : [.. other.EnumerateObject().Select(entry => (Key: entry.Name, entry.Value))];
            // The loop below goes through the other reader's entries, so surplus entries in the
            // tree show only in this count.
            Assert.That(tree.Properties.Count + tree.PropertyTrees.Count, Is.EqualTo(entries.Length));
            // Nested entries are compared recursively. Case is ignored because JsonElement gives
            // True where the tree keeps true.
            foreach (var (key, value) in entries)
                if (tree.PropertyTrees.TryGetValue(key, out var below)) Compare(below, value);
                else Assert.That(tree.Properties[key].Value, Is.EqualTo(value.ToString()).IgnoreCase);
        }
    }

    [Test]
    public void The_form_for_people_has_one_value_a_line() =>
        Assert.That(JsonUtility.PrettyPrintJson("""{"a:\"{":[1,2]}""").ReplaceLineEndings("\n"),
            Is.EqualTo("{\n\t\"a:\\\"{\": [\n\t\t1,\n\t\t2\n\t]\n}"));

    private static string KindOf(KeyValuePair<string, SmartProperty<string>> entry) =>
        $"{entry.Key}={entry.Value.Value}:{((JsonProperty)entry.Value).ObjectType}";
}
