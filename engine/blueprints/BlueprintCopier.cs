/*
 * Copies an item tree in two passes over one map from originals to copies. CopyItems first makes
 * the items and their blueprint components and enters them in the map; only then does Copy fill
 * the components, so a reference to an item anywhere in the tree finds its copy. A copier serves
 * one Copy, since the map is not cleared.
 */
namespace Wordtug.Engine;

/// <summary>Copies a tree of items with what a blueprint can fill.</summary>
internal sealed class BlueprintCopier
{
    // Originals and their copies: items, placements, components and nested records.
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public SceneItem Copy(SceneItem original)
    {
        var copy = CopyItems(original, null);
        // The snapshot is needed because FillMembers adds records to copies while this loop runs.
        foreach (var (from, to) in copies.ToArray())
            if (from is FrameBehaviour)
                FillMembers(from, to);
        return copy;
    }

    private SceneItem CopyItems(SceneItem original, SceneItem? parent)
    {
        var copy = SceneItem.Asleep(original.Name, parent);
        copies[original] = copy;
        copies[original.Placement] = copy.Placement;
        copy.Layer = original.Layer;
        copy.IsActive = original.IsActive;
        copy.Placement.CopyFrom(original.Placement);
        foreach (var component in original.Components)
            if (component.IsFromBlueprint)
                copies[component] = copy.Add(component.GetType());
        foreach (var child in original.Children)
            CopyItems(child, copy);
        return copy;
    }

    private void FillMembers(object from, object to)
    {
        foreach (var member in Member.Of(from.GetType()).Values)
            member.Set(to, CopyValue(member.Type, member.Get(from)));
        // Marks the copy as filled by a blueprint, so that cloning it again does not leave the
        // component out.
        if (to is FrameBehaviour component) component.IsFromBlueprint = true;
    }

    private object? CopyValue(Type type, object? value)
    {
        if (value is null || type.IsValueType || value is string or Delegate) return value;
        if (copies.TryGetValue(value, out var copy)) return copy;
        // The list is made anew, and its members go through the same choices one by one.
        if (ValueReader.ElementOf(type) is { } element)
            return ValueReader.ToList(type, element,
                [.. ((System.Collections.IEnumerable)value).Cast<object?>()
                    .Select(member => CopyValue(element, member))]);
        // Items outside the tree and assets are shared; records, which blueprints make from nothing, are copied.
        if (value is IMortal || value.GetType().GetConstructor([]) is null) return value;
        // Entered before it is filled, so a record that leads back to itself finds this copy
        // instead of recursing without end.
        copies[value] = copy = Activator.CreateInstance(value.GetType())!;
        FillMembers(value, copy);
        return copy;
    }
}
