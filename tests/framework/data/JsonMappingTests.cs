/*
 * Checks how objects become JSON text and come back, and which fields, classes and values take
 * part. The nested classes are the samples: Derived and Base for the choice and order of fields,
 * Everything for the kinds of values, and ShapesNode with Pair for fields whose content is kept as
 * generic data. Most tests go through Json.SerializeToString and Json.DeserializeFromString. Two
 * others turn to neighbours of the mapping, the converter for flat generic data and the schema
 * generator. Since field names and declaration order appear in the expected texts, changing a
 * sample class changes the results.
 */
using System.Globalization;
using Trelvane;
using Trelvane.Serialization.Json;

namespace Wordtug.Tests.Framework.Data;

public sealed class JsonMappingTests
{
    [Test]
    public void Fields_are_written_the_class_first_then_its_base()
    {
        var json = Json.SerializeToString(new Derived());
        // Left out are c by its attribute, the private field secret and the event. The private b
        // is written because it carries SerializeToJson. The float 0.1 keeps its short form, the
        // enumeration is written as its number and an empty reference as null.
        Assert.That(json, Is.EqualTo("""{"own":0.1,"size":2,"a":3,"b":"x\"","list":[1E+20],"none":null}"""));
    }

    [Test]
    public void An_object_comes_back_as_it_was()
    {
        // The values sit at the edges: a negative key, null as a value, a grid with unequal sides,
        // an empty row, and lists declared with an abstract class.
        var before = new Everything
        {
            date = new DateTime(2024, 3, 1, 13, 5, 0),
            letter = 'ß',
            maybe = 1.5f,
            byNumber = new() { [-1] = "minus", [2] = null! },
            bySize = new() { [Size.Big] = new Base { a = 9 } },
            grid = new[,] { { 1, 2, 3 }, { 4, 5, 6 } },
            rows = [["a"], [], ["b", null!]],
            shapes = [new Circle { radius = 2 }, new Square { side = 3 }],
            best = new Square { side = 4 },
        };
        var json = Json.SerializeToString(before);
        var after = Json.DeserializeFromString<Everything>(json);

        // Equal texts alone would hide a value lost in writing, since it would be missing from
        // both. The assertions below therefore look at the objects.
        Assert.That(Json.SerializeToString(after), Is.EqualTo(json));
        Assert.That(after.grid, Is.EqualTo(before.grid));
        // The list is declared as Shape, which cannot be created, so the text has to carry the
        // class of each element.
        Assert.That(after.shapes[1], Is.TypeOf<Square>());
        Assert.That(after.date, Is.EqualTo(before.date));
        Assert.That(after.bySize[Size.Big].a, Is.EqualTo(9));
    }

    /// <summary>
    /// These regions differ from the invariant one in ways that reach text: German writes a decimal
    /// comma, Turkish has its own casing of i, and Saudi Arabia uses another calendar.
    /// </summary>
    [TestCase("de-DE")]
    [TestCase("tr-TR")]
    [TestCase("ar-SA")]
    public void The_players_region_changes_nothing(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
            var json = Json.SerializeToString(new Everything { maybe = -0.25f, date = new DateTime(2024, 3, 1) });
            // The comma after -0.25 belongs to the expected text, so extra digits would fail. The
            // date has the month first, as in the invariant culture.
            Assert.That(json, Does.Contain("\"maybe\":-0.25,").And.Contain("\"date\":\"03/01/2024 00:00:00\""));
            Assert.That(Json.DeserializeFromString<Everything>(json).maybe, Is.EqualTo(-0.25f));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    /// <summary>
    /// A field missing from the text keeps the constructor's value, so an empty text leaves a at 3.
    /// A field that is present but holds no number becomes 0, not 3. Unknown fields are passed
    /// over.
    /// </summary>
    [TestCase("""{"a":5,"unknown":1}""", 5, "x\"")]
    [TestCase("""{"a":"null","b":"y"}""", 0, "y")]
    [TestCase("""{"a":"abc"}""", 0, "x\"")]
    [TestCase("", 3, "x\"")]
    public void What_the_text_does_not_give_stays_as_the_constructor_made_it(string json, int a, string b)
    {
        var read = Json.DeserializeFromString<Base>(json);
        Assert.That((read.a, read.B), Is.EqualTo((a, b)));
    }

    /// <summary>
    /// A number needs no named member: 7 is taken as (Size)7 although the enumeration ends at 2.
    /// </summary>
    [TestCase("1", Size.Small)]
    [TestCase("\"Big\"", Size.Big)]
    [TestCase("7", (Size)7)]
    public void An_enumeration_is_read_by_number_and_by_name(string text, Size expected) =>
        Assert.That(Json.DeserializeFromString<Derived>($$"""{"size":{{text}}}""").size, Is.EqualTo(expected));

    /// <summary>
    /// Names are compared with their case, so "big" does not find Big. The message has to name the
    /// field as well as the text.
    /// </summary>
    [Test]
    public void A_wrong_name_in_an_enumeration_is_reported_with_its_field() =>
        Assert.That(() => Json.DeserializeFromString<Derived>("""{"size":"big"}"""),
            Throws.ArgumentException.With.Message.Contains("size").And.Message.Contains("big"));

    [Test]
    public void A_text_from_outside_creates_no_class_that_does_not_fit()
    {
        // The counter is static, so it starts from zero here.
        Trap.Made = 0;
        var name = typeof(Trap).AssemblyQualifiedName;
        var read = Json.DeserializeFromString<Everything>(
            $$$"""
            { "anything": { "core_InstanceType": "{{{name}}}", "x": 1 },
              "child": { "core_InstanceType": "{{{name}}}", "a": 4 } }
            """);

        Assert.That(Trap.Made, Is.Zero);
        // Trap is no Base, so its name is passed over and the declared class is created and
        // filled. For a field declared as object there is no such class, and the content becomes a
        // dictionary.
        Assert.That(read.child.a, Is.EqualTo(4));
        Assert.That(read.anything, Is.TypeOf<Dictionary<string, object>>());
    }

    [Test]
    public void A_text_from_outside_creates_no_class_of_the_runtime()
    {
        // MemoryStream does implement IDisposable, so a check for fitting the declared type would
        // let it through. It must be refused all the same.
        var text = $$"""[{ "core_InstanceType": "{{typeof(MemoryStream).AssemblyQualifiedName}}" }]""";
        Assert.That(() => Json.DeserializeFromString<List<IDisposable>>(text), Throws.Exception);
    }

    [Test]
    public void A_field_of_an_unknown_class_is_written_from_what_its_node_keeps()
    {
        // The tree follows the field names, with list elements under their index. The fields of
        // node.pair themselves stay unset: the writer takes their content from here, turning "Big"
        // into 2, and writes null for nothing, which has no entry.
        var node = new ShapesNode { serializedGenericData = $$"""
            { "pair": { "shape": { "core_InstanceType": "{{typeof(Circle).FullName}}", "radius":
                { "core_InstanceType": "System.Int32", "core_InstanceValue": "7" } },
              "sizes": { "0": { "core_InstanceValue": "Big" }, "1": { "core_InstanceValue": "" } } } }
            """ };
        var json = Json.SerializeToString(node);
        Assert.That(json, Does.Contain("\"sizes\":[2,0]").And.Contain("\"nothing\":null"));
        var read = Json.DeserializeFromString<ShapesNode>(json);
        Assert.That(((Circle)read.pair.shape!).radius, Is.EqualTo(7));

        // The path runs through field names separated by slashes. The change lives in the tree
        // until MarkDirty and UpdateIfDirty, in this order, write it back into
        // serializedGenericData.
        node.GetOrCreateGenericData("pair/shape/radius").AddOrUpdateProperty("core_InstanceValue", "8");
        node.MarkDirty();
        node.UpdateIfDirty();
        Assert.That(node.serializedGenericData, Does.Contain("\"core_InstanceValue\":\"8\""));
        // Without a node around it, a GenericObject field is left out altogether instead of being
        // written as null.
        Assert.That(Json.SerializeToString(new Pair()), Is.EqualTo("{}"), "nobody keeps data for it");
    }

    [Test]
    public void Flat_data_of_older_configurations_becomes_a_tree()
    {
        // Children refer to nodes by propertyGuid. An unnamed child takes its position as key, and
        // the child named "type" is dropped but still counts, so the keys are 0 and 2. Node 3
        // refers to itself through "self", and that reference is dropped, which ends the descent.
        // A value that is itself JSON, as in node 4, becomes a subtree.
        var flat = new FlatData(
            [new() { path = "a/list", type = "List", children = [Child("", "1"), Child("type", "2"), Child("", "3")] }],
            [
                new() { propertyGuid = "1", value = "7", type = "Int" }, new() { propertyGuid = "2", value = "never" },
                new() { propertyGuid = "3", type = "Loop", children = [Child("x", "4"), Child("self", "3")] },
                new() { propertyGuid = "4", value = """{"y":[1]}""" },
            ]);
        var tree = LegacyGenericDataConverter.ConvertLegacyGenericDataToContainer(flat);
        // The expected text is broken only for width. The line ends are removed before comparing.
        Assert.That(Json.GetJsonFromContainer(tree), Is.EqualTo("""
            {"a":{"list":{"core_InstanceType":"List","0":{"core_InstanceType":"Int","core_InstanceValue":"7"},
            "2":{"core_InstanceType":"Loop","x":{"y":[1]}}}}}
            """.ReplaceLineEndings("")));

        static GenericObjectNodeChild Child(string name, string id) => new() { name = name, propertyGuid = id };
    }

    /// <summary>
    /// An abstract class is not offered itself, only the classes that can be created, hence Circle
    /// and Square for best. A nullable number counts as a number and a character as a string.
    /// </summary>
    [TestCase("best", SchemaTypes.Object, "Circle Square")]
    [TestCase("child", SchemaTypes.Object, "Base")]
    [TestCase("maybe", SchemaTypes.Decimal, "")]
    [TestCase("letter", SchemaTypes.String, "")]
    [TestCase("big", SchemaTypes.Integer, "")]
    [TestCase("rows", SchemaTypes.Array, "")]
    [TestCase("anything", SchemaTypes.Unknown, "")]
    public void A_tool_can_ask_what_a_field_may_hold(string name, string type, string classes)
    {
        var schema = JsonSchemaGenerator.Generate(typeof(Everything));
        var field = schema.types[typeof(Everything).FullName!].fields.Single(field => field.name == name).definition;
        Assert.That(field.type, Is.EqualTo(type));
        Assert.That(field.classes, Is.EqualTo(
            classes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"{GetType().FullName}+{name}")));
        // A class offered for a field needs its own entry, or a tool could not look up what to
        // fill in.
        Assert.That(field.classes, Is.SubsetOf(schema.types.Keys));
    }

    public enum Size { None, Small, Big }

    public class Base
    {
        public int a = 3;
        [SerializeToJson] private string b = "x\"";
        [DontSerializeToJson] public float c = 1;
        public List<double> list = [1e20];
        public string? none;
        private readonly int secret = 5;

        public string B => b;

        public int Secret => secret;
    }

    public sealed class Derived : Base
    {
        public float own = 0.1f;
        public Size size = Size.Big;
        /// <summary>
        /// The compiler backs an event with a private field, which must not show up in the text.
        /// </summary>
        public event Action? Changed;

        public void Change() => Changed?.Invoke();
    }

    public sealed class Everything
    {
        public DateTime date;
        public char letter = 'a';
        public float? maybe;
        public Dictionary<int, string> byNumber = [];
        public Dictionary<Size, Base> bySize = [];
        public int[,] grid = new int[0, 0];
        public string[][] rows = [];
        public List<Shape> shapes = [];
        public Shape? best;
        public Base child = new();
        public object? anything;
        /// <summary>
        /// Beyond the range of long, and too precise for double, so reading it through either would
        /// not bring it back.
        /// </summary>
        public ulong big = ulong.MaxValue;
    }

    public abstract class Shape;

    public sealed class Circle : Shape
    {
        public int radius;
    }

    public sealed class Square : Shape
    {
        public int side;
    }

    public sealed class ShapesNode : SerializedConfigNode
    {
        public Pair pair = new();

        public override string Key => "shapes";
    }

    public sealed class Pair
    {
        /// <summary>
        /// The attribute makes the writer look for the field's content in the node's generic data
        /// instead of in the field.
        /// </summary>
        [GenericObject] public Shape? shape;
        [GenericObject] public List<Size> sizes = [];
        [GenericObject] public Shape? nothing;
    }

    private sealed record FlatData(IReadOnlyList<GenericObjectNode> RootGenericObjects,
        IReadOnlyList<GenericObjectNode> GenericObjects) : ILegacyGenericDataProvider;

    public sealed class Trap
    {
        public static int Made;

        /// <summary>
        /// Counts each creation, so a test can tell that none took place even when the object is
        /// thrown away.
        /// </summary>
        public Trap() => Made++;
    }
}
