using System.Collections.Concurrent;
using System.Globalization;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Packaged content by path, without extension and with its exact case. What is missing gives none.</summary>
public static class Resources
{
    private static readonly string[] texts = [".json", ".txt", ".xml", ".plist"];

    private static readonly ContentFiles files = ContentFiles.Find();
    private static readonly ConcurrentDictionary<string, Lazy<Picture?>> pictures = new(StringComparer.Ordinal);
    private static readonly ConcurrentDictionary<string, Lazy<Clip?>> clips = new(StringComparer.Ordinal);
    private static readonly Lazy<Dictionary<string, (float PixelsPerUnit, SKRect Border)>> pictureFacts =
        new(ReadFacts);

    /// <summary>Whether there is a folder of content; a program that was moved by itself has none.</summary>
    public static bool AreThere => ContentFiles.FindFolders() is not [];

    /// <summary>All blueprints that there are.</summary>
    public static IEnumerable<string> BlueprintPaths => files.PathsOf(".xml").Where(path => path != Styles.Path);

    /// <summary>All pictures that there are, without their smaller copies.</summary>
    public static IEnumerable<string> PicturePaths => files.PathsOf(".png").Where(path => !path.Contains('.'));

    /// <summary>Reads a text, anew each time, so that a change shows without a restart.</summary>
    public static string? Text(string path) =>
        files.Locate(path, texts) is { } file ? File.ReadAllText(file) : null;

    public static byte[]? Bytes(string path) =>
        files.Locate(path, [.. texts, ".ttf", ".png", ".ogg", ".wav"]) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>The picture at a path, the same object each time. Who asks for it reads its pixels ahead.</summary>
    public static Picture? Picture(string path)
    {
        var picture = pictures.GetOrAdd(path, static path => new Lazy<Picture?>(() => OpenPicture(path))).Value;
        picture?.ReadAhead();
        return picture;
    }

    /// <summary>The sound at a path, the same object each time.</summary>
    public static Clip? Clip(string path) =>
        clips.GetOrAdd(path, static path => new Lazy<Clip?>(() => ReadClip(path))).Value;

    public static Font? Font(string name) => Engine.Font.Family(name);

    /// <summary>Reads a sound file; none when it is damaged.</summary>
    public static Clip? ReadClip(string name, byte[] file)
    {
        try
        {
            return file.AsSpan().StartsWith("OggS"u8) ? OggSound.Read(name, file) : WavSound.Read(name, file);
        }
        catch (InvalidDataException fault)
        {
            EngineLog.Error($"The sound '{name}' is damaged: {fault.Message}");
            return null;
        }
    }

    private static Clip? ReadClip(string path) =>
        files.Locate(path, ".ogg", ".wav") is { } file ? ReadClip(path, File.ReadAllBytes(file)) : null;

    private static Picture? OpenPicture(string path)
    {
        if (files.Locate(path, ".png") is not { } file) return null;
        if (SKBitmap.DecodeBounds(file) is not { IsEmpty: false } whole)
        {
            EngineLog.Error($"The picture '{file}' is damaged.");
            return null;
        }
        var (pixelsPerUnit, border) = pictureFacts.Value.GetValueOrDefault(path, (2, default));
        var size = new SKSize(whole.Width / pixelsPerUnit, whole.Height / pixelsPerUnit);
        return new Picture(path, new PictureFile(file, whole.Size), border, size);
    }

    /// <summary>The build lists its pictures: path, pixels for each unit, border as left, top, right, bottom.</summary>
    private static Dictionary<string, (float PixelsPerUnit, SKRect Border)> ReadFacts()
    {
        var read = new Dictionary<string, (float, SKRect)>(StringComparer.Ordinal);
        foreach (var line in (Text("pictures") ?? "").Split('\n'))
            if (line.Split('\t') is [var path, var density, var border, ..])
            {
                var sides = Array.ConvertAll(border.Length == 0 ? [] : border.Split(','), Number);
                read[path] = (Number(density), sides is [var l, var t, var r, var b] ? new(l, t, r, b) : default);
            }
        return read;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
