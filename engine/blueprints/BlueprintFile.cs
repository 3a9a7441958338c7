using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace Wordtug.Engine;

/// <summary>A blueprint's text, read once.</summary>
internal sealed class BlueprintFile(string path, XElement root)
{
    private static readonly ConcurrentDictionary<string, BlueprintFile> known = [];

    public string Path => path;

    public XElement Root => root;

    /// <summary>Reads a blueprint file; null when it is missing or is no XML, and the log says so.</summary>
    public static BlueprintFile? Open(string path)
    {
        if (known.TryGetValue(path, out var file)) return file;
        if (Resources.Text(path) is not { } text) return null;
        try
        {
            return known[path] = new BlueprintFile(path, XElement.Parse(text, LoadOptions.SetLineInfo));
        }
        catch (XmlException exception)
        {
            EngineLog.Error($"{path}.xml({exception.LineNumber}): {exception.Message}");
            return null;
        }
    }

    /// <summary>Lets a text stand for a file that the content does not have.</summary>
    public static void Pretend(string path, string text) => known[path] = new BlueprintFile(path, XElement.Parse(text));

    public string Where(XObject place) => $"{Path}.xml({((IXmlLineInfo)place).LineNumber})";
}
