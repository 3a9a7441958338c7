/*
 * Indexes the flat nodes by their identifiers, then builds a tree for each root by following its
 * children through that index, and puts it at the root's path. Convert goes down until a node has
 * no children, where ConvertLeaf makes the end of the branch from the node's text.
 */
using System.Globalization;

namespace Trelvane.Serialization.Json;

/// <summary>Turns generic data of the older, flat form into the tree of today.</summary>
public static class LegacyGenericDataConverter
{
    /// <summary>
    /// A child of this name is passed over; the type comes from the node itself.
    /// </summary>
    private const string TypeEntry = "type";

    public static PropertyTree ConvertLegacyGenericDataToContainer(ILegacyGenericDataProvider provider)
    {
        var nodes = new Dictionary<string, GenericObjectNode>();
        // If two nodes share an identifier, the later one counts.
        foreach (var node in provider.GenericObjects) nodes[node.propertyGuid] = node;
        var data = new PropertyTree();
        foreach (var root in provider.RootGenericObjects)
            GenericDataTree.FindOrCreate(data, root.path).Update(Convert(root, nodes));
        return data;
    }

    private static PropertyTree Convert(GenericObjectNode node, Dictionary<string, GenericObjectNode> nodes)
    {
        if (node.children.Count == 0) return ConvertLeaf(node);
        var level = new PropertyTree();
        level.AddProperty(JsonSerializer.EncodedTypeKey, node.type);
        for (var i = 0; i < node.children.Count; i++)
        {
            var child = node.children[i];
            // Each belongs to one place; taking it out ends a circle that damaged data may have.
            if (child.name == TypeEntry || !nodes.Remove(child.propertyGuid, out var below)) continue;
            // An unnamed element is called by its position among all children, skipped ones
            // included: if the first of three is missing, the others are still `1` and `2`.
            var name = string.IsNullOrEmpty(child.name) ? i.ToString(CultureInfo.InvariantCulture) : child.name;
            level.AddPropertyTree(name, Convert(below, nodes));
        }
        return level;
    }

    private static PropertyTree ConvertLeaf(GenericObjectNode node)
    {
        // Only text that begins like JSON is parsed. If that fails, the catch lets it go on below
        // as ordinary text.
        if (node.value.TrimStart() is ['{' or '[', ..])
            try
            {
                return Json.GetPropertyTreeFromJson(node.value);
            }
            catch (InvalidJsonFormatException)
            {
                Log.InfoFormat("'{0}' is no JSON, and is kept as a text.", node.value);
            }
        var level = new PropertyTree();
        level.AddProperty(JsonSerializer.EncodedTypeKey, node.type);
        level.AddProperty(JsonSerializer.EncodedValueKey, node.value);
        return level;
    }
}
