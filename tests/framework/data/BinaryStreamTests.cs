using System.Runtime.Serialization;
using System.Text;
using System.Threading.Tasks;
using NUnit.Framework.Constraints;
using Trelvane;
using Trelvane.Data;
using Trelvane.Serialization;

namespace Wordtug.Tests.Framework.Data;

public sealed class BinaryStreamTests
{
    private static readonly StoredTypes known =
        new StoredTypes().Add<Board>().Add<Place>().Add<Mode>().Add<Piece>().Add<Pair>();

    private static readonly StoredTypes own = new StoredTypes { IsForOwnData = true }.Add<Place>().Add<Pair>();

    private const string Text = "System.String, mscorlib", Anything = "System.Object, mscorlib";

    [Test]
    public async Task What_is_written_in_the_background_is_what_there_was_at_the_start()
    {
        var words = Enumerable.Range(0, 100_000).Select(number => $"{number}").ToList();
        var text = BinarySerializer.SerializeToStringAsync(words);
        words.Clear();
        Assert.That(BinarySerializer.Deserialize<List<string>>(await text), Has.Count.EqualTo(100_000));
    }

    [Test]
    public void One_saved_value_gives_exactly_these_bytes()
    {
        var coins = new PropertyData { Property = new SmartProperty<int>(250) };
        var save = new Dictionary<string, PropertyData> { ["coins"] = coins };
        string[] names = ["Root", "", "property", "storedValue", "version"];
        string[] types =
        [
            "System.Collections.Generic.Dictionary`2[[System.String, mscorlib],[Trelvane.Data.PropertyData, Data]], "
                + "mscorlib",
            "System.String, mscorlib", "Trelvane.Data.PropertyData, Data", "",
            "Trelvane.SmartProperty`1[[System.Int32, mscorlib]], Core",
        ];
        var expected = Convert.ToHexString(Header(names)) + Convert.ToHexString(Header(types)) + """
            030000 0101 0102 00 0101
            0601010103 0105636F696E73
            0201010103 0102
            0201020104 0101
            0601030103 01FA000000
            0601040103 0100000000
            """.ReplaceLineEndings("").Replace(" ", "");

        var bytes = BinarySerializer.Serialize(save);

        Assert.That(Convert.ToHexString(bytes), Is.EqualTo(expected));
        var read = BinarySerializer.Deserialize<Dictionary<string, PropertyData>>(bytes);
        Assert.That(read["coins"].Property.Value, Is.EqualTo(250));
    }

    [TestCase(0, "00")]
    [TestCase(255, "01FF")]
    [TestCase(256, "020001")]
    [TestCase(40000, "04409C0000")]
    public void Lengths_take_as_few_bytes_as_they_need(int length, string expected)
    {
        var bytes = BinarySerializer.Serialize(new byte[length]);
        Assert.That(Convert.ToHexString(bytes[..^length]), Does.EndWith("0600" + "00" + "01" + expected));
        Assert.That(BinarySerializer.Deserialize<byte[]>(bytes), Has.Length.EqualTo(length));
    }

    [Test]
    public void A_graph_comes_back_with_its_shared_objects_and_circles()
    {
        var place = new Place { x = 3, name = "here" };
        var free = new Piece { letter = 'A', isFree = true };
        var board = new Board
        {
            places = [place, place, new Place { x = 3, name = "here" }],
            grid = new Piece?[,] { { free, null }, { new() { letter = 'ß' }, free }, { null, null } },
            byMode = new() { [Mode.Fast] = ["x", "", null!], [(Mode)(-3)] = [] },
            mixed = [1, 2.5, "three", 4m, new DateTime(2024, 2, 29), 'c', true, new byte[] { 1 }, ulong.MaxValue, null],
            note = "",
            none = null,
            temporary = 8,
        };
        board.Hide();
        board.self = board;

        var read = Travel(board);

        Assert.That(read.self, Is.SameAs(read));
        Assert.That(read.places[1], Is.SameAs(read.places[0]));
        Assert.That(read.places[2], Is.Not.SameAs(read.places[0]), "equal, but another one");
        Assert.That(read.places[0].name, Is.EqualTo("here"));
        Assert.That(read.grid, Is.EqualTo(board.grid));
        Assert.That(read.byMode, Is.EqualTo(board.byMode));
        Assert.That(read.mixed, Is.EqualTo(board.mixed));
        Assert.That((read.note, read.none, read.temporary, read.Hidden), Is.EqualTo(("", "as made", 7, 0)));
    }

    [Test]
    public void What_the_class_no_longer_has_is_passed_over_but_not_what_others_share_of_it()
    {
        var place = new Place { x = 4 };
        var older = Replace(BinarySerializer.SerializeToString(new Pair { one = place, two = place }, known), "one",
            "eno");
        Assert.That(() => BinarySerializer.Deserialize<Pair>(older, known), Refusal("no place"), "in a message");
        var read = BinarySerializer.Deserialize<Pair>(older, own);
        Assert.That((read.one, read.two!.x), Is.EqualTo(((object?)null, 4)));
    }

    [Test]
    public void A_removed_field_whose_type_nobody_knows_any_more_is_reported()
    {
        var older = Replace(BinarySerializer.SerializeToString(new Pair { two = new Place() }, known), "two", "owt");
        Assert.That(() => BinarySerializer.Deserialize<Pair>(older, own), Throws.TypeOf<SerializationException>()
            .With.InnerException.Message.StartWith("Unable to resolve type of member 'owt'"));
    }

    [Test]
    public void A_type_can_be_a_value_where_it_is_known()
    {
        List<Type> before = [typeof(Place), typeof(Dictionary<string, int[]>)];
        var text = BinarySerializer.SerializeToString(before, known);
        Assert.That(BinarySerializer.Deserialize<List<Type>>(text, known), Is.EqualTo(before));
        Assert.That(() => BinarySerializer.Deserialize<List<Type>>(text, new StoredTypes()),
            Throws.TypeOf<SerializationException>());
    }

    [Test]
    public void Another_player_can_name_only_what_belongs_to_the_message()
    {
        var save = BinarySerializer.SerializeToString(new List<object> { new SmartProperty<int>(1) });
        Assert.That(() => BinarySerializer.Deserialize<List<object>>(save, known),
            Throws.TypeOf<SerializationException>());
        Assert.That(() => BinarySerializer.Deserialize<List<string>>(save), Throws.TypeOf<SerializationException>());
    }

    [Test]
    public void Damaged_bytes_never_take_much_memory()
    {
        var random = new Random(5);
        var whole = BinarySerializer.Serialize(new Board
        {
            places = [new(), new()],
            byMode = new() { [Mode.Fast] = ["word"] },
            grid = new Piece?[2, 2],
        }, known);
        for (var attempt = 0; attempt < 5_000; attempt++)
        {
            var bytes = whole[..random.Next(whole.Length + 1)].ToArray();
            if (attempt % 2 == 0) bytes = whole.ToArray();
            for (var hits = random.Next(4); hits > 0 && bytes.Length > 0; hits--)
                bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            var before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                BinarySerializer.Deserialize<Board>(bytes, known);
            }
            catch (SerializationException refusal)
            {
                if (refusal.GetBaseException() is OutOfMemoryException) Assert.Fail(Convert.ToHexString(bytes));
            }
            if (GC.GetAllocatedBytesForCurrentThread() - before > 1_000_000) Assert.Fail(Convert.ToHexString(bytes));
        }
    }

    [Test]
    public void Two_thousand_million_names_are_not_believed() =>
        Assert.That(() => BinarySerializer.Deserialize<object>(Convert.FromHexString("04FFFFFF7F")),
            Refusal("2147483647 items cannot be"));

    // The root's type is the first one; the second is what the stream says of its items.
    [TestCase("System.String[], mscorlib", Text, "070000 0101 00 04FFFFFF7F", "2147483647 items cannot be")]
    [TestCase("System.Byte[], mscorlib", Text, "060000 01 0400000010", "Invalid type")]
    [TestCase("System.String[,], mscorlib", Text, "040000 0101 0102 040094357700 0000 00", "too long for an empty")]
    [TestCase("System.String[,], mscorlib", Text, "040000 0101 0102 00 0105 0000 00", "does not begin at 0")]
    [TestCase("System.String[], mscorlib", Anything, "070000 0101 00 00", "is expected")]
    [TestCase($"System.Collections.Generic.List`1[[{Text}]], mscorlib", Anything, "010000 0101 00 00", "is expected")]
    [TestCase($"System.Collections.Generic.Dictionary`2[[{Text}],[{Text}]], mscorlib", Anything,
        "030000 0101 0101 00 00", "is expected")]
    [TestCase($"System.Collections.Generic.List`1[[{Text}]], mscorlib", Text,
        "0A0000 0101 0101 00 0101 090000 0101", "is expected", Description = "a list of texts that holds itself")]
    [TestCase(Anything, Anything, "010000 0101 00 00", "which is no list")]
    [TestCase(Anything, Text, "080000 026F44 00", "the id 17519")]
    [TestCase(Text, Text, "050000", "root is null")]
    public void A_hostile_stream_is_refused_before_anything_is_built(string root, string item, string body, string why)
    {
        byte[] bytes = [.. Header(["Root"]), .. Header([root, item]), .. Convert.FromHexString(body.Replace(" ", ""))];
        Assert.That(() => BinarySerializer.Deserialize<object>(bytes, known), Refusal(why));
    }

    [Test]
    public void A_message_is_short_and_names_few_types_but_a_save_need_not()
    {
        var large = BinarySerializer.Serialize(new byte[200_000]);
        Assert.That(() => BinarySerializer.Deserialize<byte[]>(large, known), Refusal("bytes long"));
        Assert.That(BinarySerializer.Deserialize<byte[]>(large), Has.Length.EqualTo(200_000));

        byte[] wordy = [.. Header(["Root"]), .. Header([.. Enumerable.Repeat(Text, 100)]), 6, 0, 0, 1, 0];
        Assert.That(() => BinarySerializer.Deserialize<string>(wordy, known), Refusal("100 types"));
        Assert.That(BinarySerializer.Deserialize<string>(wordy), Is.Empty);
    }

    [Test]
    public void Endless_nesting_is_refused_by_both_sides()
    {
        List<object> deep = [];
        for (var i = 0; i < 200_000; i++) deep = [deep];
        Assert.That(() => BinarySerializer.Serialize(deep), Throws.TypeOf<SerializationException>());

        byte[] head =
        [
            .. Header(["Root", ""]),
            .. Header(["System.Collections.Generic.List`1[[System.Object, mscorlib]], mscorlib",
                "System.Object, mscorlib"]),
        ];
        byte[] level = [1, 1, 1, 0, 1, 1, 0, 1, 1];
        byte[] bytes = [.. head, .. Enumerable.Repeat(level, 200_000).SelectMany(part => part)];
        Assert.That(() => BinarySerializer.Deserialize<object>(bytes), Throws.TypeOf<SerializationException>()
            .With.InnerException.Message.Contains("nested"));
    }

    private static Constraint Refusal(string why) =>
        Throws.TypeOf<SerializationException>().With.InnerException.Message.Contains(why);

    private static T Travel<T>(T value) where T : class =>
        BinarySerializer.Deserialize<T>(BinarySerializer.Serialize(value, known), known);

    private static string Replace(string text, string before, string after) => Convert.ToBase64String(
        Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(Convert.FromBase64String(text)).Replace(before, after)));

    private static byte[] Header(string[] texts)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write((byte)1);
        writer.Write((byte)texts.Length);
        foreach (var text in texts)
        {
            writer.Write(text.Length > 0);
            if (text.Length > 0) writer.Write(text);
        }
        return stream.ToArray();
    }

    public enum Mode { Slow, Fast }

    public record struct Piece
    {
        public char letter;
        public bool isFree;
    }

    public sealed class Place
    {
        public int x;
        public string? name;

        public override bool Equals(object? obj) => obj is Place place && place.x == x;

        public override int GetHashCode() => x;
    }

    public sealed class Pair
    {
        public object? one;
        public Place? two;
    }

    public sealed class Board
    {
        public List<Place> places = [];
        public Piece?[,] grid = new Piece?[0, 0];
        public Dictionary<Mode, string[]> byMode = [];
        public List<object?> mixed = [];
        public string? note = "as made", none = "as made";
        public Board? self;
        [NonSerialized] public int temporary = 7;
        private int hidden;

        public int Hidden => hidden;

        public void Hide() => hidden++;
    }
}
