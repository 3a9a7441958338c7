/*
 * Pins down the bytes of each kind of network message, so that a change of the format is noticed.
 * The samples pair a message with its hex text, and Written and Read turn one into the other
 * through a memory stream. The remaining tests cover values that cannot be written, input that is
 * broken or too short, and the tags that stand for parameter types.
 */
using System.Numerics;
using Trelvane.Networking.Messages;

namespace Wordtug.Tests.Framework;

public sealed class MessagesTests : OnStage
{
    /// <summary>
    /// Floats are four bytes with the lowest first: 1 is 3F800000 and appears as 0000803F. Straight
    /// is the identity rotation, x, y and z being zero and w one.
    /// </summary>
    private const string Zero = "00000000", One = "0000803F", Two = "00000040", Unit = One + Zero + Zero;
    private const string Straight = Zero + Zero + Zero + One;

    /// <summary>
    /// Ids take one byte up to 240. Up to 2287 they take two: 2287 - 240 = 2047 is 7 * 256 + 255,
    /// hence F1 + 7 = F8, then FF. Up to 67823, F9 precedes the rest above 2288, high byte first;
    /// beyond that, FA or FB precedes three or four bytes, low byte first. In messages with
    /// parameters the first byte has a bit for each one present, so 0B means the first, second and
    /// fourth. The id and each parameter follow, with a type tag before each value.
    /// </summary>
    private static readonly (MessageBase Message, string Hex)[] samples =
    [
        (new PlayerConnected { playerID = 240 }, "F0"),
        (new PlayerConnected { playerID = 241 }, "F101"),
        (new PlayerConnected { playerID = 2287 }, "F8FF"),
        (new PlayerDisconected { playerID = 2288 }, "F90000"),
        (new PlayerDisconected { playerID = 67823 }, "F9FFFF"),
        (new StartGame { startGameTime = 70000 }, "FA701101"),
        (new NetworkViewDestroy(), "FBFFFFFFFF"),
        (new ConnectingInfo { myID = 2, playersIDs = [1, 241] }, "02020001F101"),
        (new PublicMessage { messageID = 20, parameter1 = 0, parameter2 = 1.5f }, "0301140000000100000000060000C03F"),
        (new PublicMessage { messageID = 1, parameter1 = 'a', parameter3 = Vector2.UnitX },
            "050101000000076105" + One + Zero),
        (new InternalMessage { parameter1 = Vector3.UnitX, parameter2 = true, parameter4 = Quaternion.Identity },
            "0B01FFFFFFFF02" + Unit + "030104" + Straight),
        (new Ping { timestamp = 1, playerID = 3 }, One + "03"),
        (new Pong { playerID = 3, timestamp = 1, serverTime = 2 }, "03" + One + Two),
        (new PropertyChanged { playerProperty = true, playerID = 3, propertyName = "a", propertyValue = "ä" },
            "0103000000010061000200C3A4"),
        (new NetworkViewCreate { blueprintPath = "a", networkViewID = 3, position = Vector3.UnitX },
            "01006103" + Unit + Straight),
        (new NetworkViewSyncData { networkViewID = 3, velocity = Vector3.UnitX, timestamp = 2 },
            "03" + Zero + Zero + Zero + Straight + Unit + Zero + Zero + Zero + Two),
        (new InputData { playerID = 3, executeTimestamp = 1, compressedInput = 4 }, "03" + One + "04"),
    ];

    [Test]
    public void Every_message_is_these_bytes_and_reads_back()
    {
        foreach (var (message, hex) in samples)
        {
            var copy = (MessageBase)Activator.CreateInstance(message.GetType())!;
            // Comparing bytes covers both directions: a field that is read wrongly, or not at all,
            // changes what the copy writes.
            Assert.That(new[] { Written(message), Written(Read(copy, hex)) }, Is.All.EqualTo(hex), $"{message}");
        }
    }

    [Test]
    public void A_parameter_that_cannot_be_written_is_absent_and_the_rest_is_read_rightly()
    {
        // A double has no tag, so parameter1 is left out with an error and its absence keeps the
        // later ones readable. A char is written as one byte: 'Ł' is 0x0141, of which 0x41
        // remains, an 'A'.
        var hex = Written(new PublicMessage { messageID = 1, parameter1 = 1.0, parameter2 = "kept", parameter3 = 'Ł' });
        Assert.That(Read(new PublicMessage(), hex),
            Is.EqualTo(new PublicMessage { messageID = 1, parameter2 = "kept", parameter3 = 'A' }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "Unknown type in network message!!!!" }));
    }

    [Test]
    public void What_cannot_be_written_or_read_fails()
    {
        var stream = new MemoryStream();
        Assert.Throws<InvalidOperationException>(() => new PropertyChanged().Serialize(new MessageWriter(stream)));
        // The refusal has to come before the first byte, or half a message would be in the stream.
        Assert.That(stream.Length, Is.Zero);
        // A text's length takes two bytes, and 32768 is one more than a signed 16-bit number can
        // hold.
        Assert.Throws<ArgumentException>(() => Written(new NetworkViewCreate { blueprintPath = new('a', 32768) }));
        // Here the id carries tag 03, a bool, where an int is required.
        Assert.Throws<InvalidDataException>(() => Read(new PublicMessage(), "000301"));
        // The length bytes 0080 read as 0x8000, which is outside the permitted range.
        Assert.Throws<InvalidDataException>(() => Read(new NetworkViewCreate(), "0080"));
        // The length promises five bytes, but only one follows.
        Assert.Throws<EndOfStreamException>(() => Read(new NetworkViewCreate(), "050061"));
    }

    [Test]
    public void A_tag_names_its_type_or_none()
    {
        var reader = new MessageReader(new MemoryStream([6, 8]));
        // Tag 6 is a float. Tag 8 belongs to no type, so it gives null and one logged error, not
        // an exception.
        Assert.That(new[] { CustomMessages.GetNextType(reader), CustomMessages.GetNextType(reader) },
            Is.EqualTo(new[] { typeof(float), null }));
        Assert.That(TakeErrors(), Has.Length.EqualTo(1));
    }

    private static string Written(MessageBase message)
    {
        var stream = new MemoryStream();
        message.Serialize(new MessageWriter(stream));
        return Convert.ToHexString(stream.ToArray());
    }

    /// <summary>
    /// Fills the message it is given and returns that same object, so the caller chooses the type
    /// to read.
    /// </summary>
    private static MessageBase Read(MessageBase message, string hex)
    {
        message.Deserialize(new MessageReader(new MemoryStream(Convert.FromHexString(hex))));
        return message;
    }
}
