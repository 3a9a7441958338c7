using System.Xml.Linq;

namespace Wordtug.Engine;

/// <summary>Named sets of attributes, so that a look is written only once.</summary>
internal static class Styles
{
    public const string Path = "Styles";

    public static IEnumerable<XAttribute>? Find(string name) =>
        BlueprintFile.Open(Path)?.Root.Element(name)?.Attributes();
}
