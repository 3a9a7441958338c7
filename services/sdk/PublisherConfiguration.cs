using System.Globalization;
using System.Xml;
using Claunia.PropertyList;

namespace Pellucor.Quickvale;

/// <summary>
/// The ids and switches of the publisher's property list, as texts. The packaged list holds no real ids: those stand in
/// a list in the profile's folder, whose values count more. Neither is ever logged.
/// </summary>
public sealed class PublisherConfiguration
{
    public const string FileName = "AndroidConfiguration.plist";

    private const string PackagedPath = "Android/AndroidConfiguration";

    private readonly Dictionary<string, string> values = [];

    public PublisherConfiguration()
    {
        Read(PackagedPath, () => Resources.Bytes(PackagedPath) ?? throw new FileNotFoundException());
        var file = Path.Combine(Profile.Folder, FileName);
        if (File.Exists(file)) Read(FileName, () => File.ReadAllBytes(file));
    }

    /// <summary>Empty for a key that is missing.</summary>
    public string this[string key] => values.GetValueOrDefault(key, "");

    private void Read(string name, Func<byte[]> read)
    {
        try
        {
            // This reader skips the DOCTYPE, so it fetches nothing and expands no entity.
            if (XmlPropertyListParser.Parse(read()) is not NSDictionary root) return;
            foreach (var (key, value) in root)
                if (value is null or NSArray or NSDictionary)   // null: an element that the reader does not know
                    EngineLog.Warning($"'{key}' in the property list '{name}' has no plain value.");
                else
                    values[key] = Convert.ToString(value.ToObject(), CultureInfo.InvariantCulture) ?? "";
        }
        catch (Exception fault) when (fault is XmlException or IOException or UnauthorizedAccessException
            or FormatException or OverflowException or ArgumentException or PropertyListException)
        {
            // The fault's own message may quote a key.
            EngineLog.Error($"The property list '{name}' cannot be read: {fault.GetType().Name}.");
        }
    }
}
