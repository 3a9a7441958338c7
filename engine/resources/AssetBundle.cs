using System.IO.Compression;

namespace Wordtug.Engine;

/// <summary>
/// An archive of pictures, sounds and texts that was not packaged with the game. It never holds code.
/// </summary>
public sealed class AssetBundle
{
    // An archive can claim to hold far more than it weighs.
    private const long LargestContent = 512 << 20;

    private static readonly List<AssetBundle> loaded = [];

    private readonly OrderedDictionary<string, byte[]> files;

    private AssetBundle(string name, OrderedDictionary<string, byte[]> files)
    {
        Name = name;
        this.files = files;
    }

    public string Name { get; }

    /// <summary>The paths of all that is in it.</summary>
    public IReadOnlyList<string> AssetNames => files.Keys;

    /// <summary>The bundle that was opened under this name and is not unloaded yet.</summary>
    public static AssetBundle? FindLoaded(string name)
    {
        lock (loaded) return loaded.Find(bundle => bundle.Name == name);
    }

    /// <summary>Reads a zip archive whole, on any thread. None when it is damaged.</summary>
    public static AssetBundle? Open(string name, string path)
    {
        try
        {
            using var archive = ZipFile.OpenRead(path);
            if (archive.Entries.Sum(entry => entry.Length) > LargestContent)
                throw new InvalidDataException("It holds too much.");
            var files = new OrderedDictionary<string, byte[]>(StringComparer.OrdinalIgnoreCase);
            foreach (var entry in archive.Entries.Where(entry => entry.Name.Length > 0))
                files[entry.FullName] = Read(entry);
            var bundle = new AssetBundle(name, files);
            lock (loaded) loaded.Add(bundle);
            return bundle;
        }
        catch (Exception exception)
            when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The bundle '{path}' cannot be read: {exception.Message}");
            return null;
        }
    }

    public byte[]? Bytes(string assetName) => files.GetValueOrDefault(assetName);

    public Picture? Picture(string assetName) =>
        Bytes(assetName) is { } bytes ? Engine.Picture.Decode(assetName, bytes) : null;

    public Clip? Clip(string assetName) =>
        Bytes(assetName) is { } bytes ? Resources.ReadClip(assetName, bytes) : null;

    /// <summary>Frees the bundle's content; assets that were taken from it stay usable.</summary>
    public void Unload()
    {
        files.Clear();
        lock (loaded) loaded.Remove(this);
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var content = entry.Open();
        content.ReadExactly(bytes);   // no more than it claims, whatever is in it
        return bytes;
    }
}
