using System.Xml.Linq;

namespace Wordtug.Engine;

/// <summary>Named sets of attributes from the blueprint "Styles", so that a look is told once.</summary>
internal static class Styles
{
    public static IEnumerable<XAttribute>? Find(string name) =>
        BlueprintFile.Open("Styles")?.Root.Element(name)?.Attributes();
}
