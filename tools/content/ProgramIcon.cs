using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Wordtug.Content;

/// <summary>The game's icon as a program wears it: one file of pictures in several sizes.</summary>
internal static class ProgramIcon
{
    private const int LargestOfWindows = 256;

    private static readonly int[] windowsSizes = [16, 32, 48, 64, 128, LargestOfWindows];
    private static readonly (string Name, int Size)[] macSizes =
        [("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];

    public static void Write(string svgText, OutputFolder output)
    {
        output.Write("icon.ico", ForWindows([.. windowsSizes.Select(size => (size, Draw(svgText, size)))]));
        output.Write("icon.icns", ForMac([.. macSizes.Select(entry => (entry.Name, Draw(svgText, entry.Size)))]));
    }

    private static byte[] Draw(string svgText, int size)
    {
        using var bitmap = SvgDrawing.Draw(svgText, "#FFFFFF", size, scale: 1);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        return data.ToArray();
    }

    // A table of sizes and places, then the pictures.
    private static byte[] ForWindows((int Size, byte[] Picture)[] pictures)
    {
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write([0, 0, 1, 0]);
        writer.Write((short)pictures.Length);
        var place = 6 + 16 * pictures.Length;
        foreach (var (size, picture) in pictures)
        {
            var side = (byte)(size % LargestOfWindows);   // the largest is written as 0
            writer.Write([side, side, 0, 0, 1, 0, 32, 0]);
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        foreach (var (_, picture) in pictures) writer.Write(picture);
        return file.ToArray();
    }

    // Each part begins with its name and its whole length; the file is itself such a part.
    private static byte[] ForMac((string Name, byte[] Picture)[] pictures) =>
        Part("icns", [.. pictures.SelectMany(entry => Part(entry.Name, entry.Picture))]);

    private static byte[] Part(string name, byte[] content)
    {
        var length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, 8 + content.Length);
        return [.. Encoding.ASCII.GetBytes(name), .. length, .. content];
    }
}
