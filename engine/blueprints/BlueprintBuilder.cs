/*
 * Turns one parsed blueprint into a tree of sleeping items in two passes. The first walks the XML
 * through Make, creating items and components and setting plain values at once, while whatever may
 * name another item is queued in later. Build then sets root and runs the queue in order, so a
 * reference may point at an element further down the file. A use element runs a second builder to
 * its end, then lays its own attributes and content over the result. Problems go to report with
 * file and line, and building goes on without the bad part.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Wordtug.Engine;

/// <summary>Builds the sleeping items of one blueprint file.</summary>
internal sealed class BlueprintBuilder(BlueprintFile file, Action<string> report)
{
    // References are found when the whole tree stands.
    private readonly List<Action> later = [];
    /// <summary>
    /// Stays null until the first pass is over, so only queued steps may read it.
    /// </summary>
    private SceneItem root = null!;

    public SceneItem? Build()
    {
        if (Make(file.Root, null) is not { } made) return null;
        root = made;
        // A step must not add to later, as changing a list while it is enumerated throws.
        foreach (var step in later)
            step();
        return root;
    }

    private SceneItem? Make(XElement element, SceneItem? parent)
    {
        if (element.Name.LocalName == "use") return Use(element, parent);
        var item = SceneItem.Asleep(Text(element, "name") ?? NameOf(file.Path), parent);
        // The default comes first, so that a rect attribute read in FillItem can replace it.
        item.Placement.Fill();
        FillItem(item, element);
        FillContent(item, element);
        return item;
    }

    private SceneItem? Use(XElement element, SceneItem? parent)
    {
        var path = Text(element, "blueprint") ?? "";
        if (BlueprintFile.Open(path) is not { } other)
        {
            Report(element, $"There is no blueprint '{path}'.");
            return null;
        }
        // The inner builder has its own root and queue and finishes both before it returns, so
        // references in the used blueprint are looked up in its own tree.
        if (new BlueprintBuilder(other, report).Build() is not { } item) return null;
        if (parent is not null) item.Awaken(parent);   // the parent sleeps, so it sleeps on
        if (Text(element, "name") is { } name) item.Name = name;
        FillItem(item, element);
        // The names listed here are read by this method, FillItem or PlaceFor. A new one added
        // there must be listed too, or Overwrite looks for a member of that name.
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("blueprint" or "name" or "rect" or "active" or "layer" or "angle"
                or "scale" or "mirrored" or "into"))
                Overwrite(item, attribute);
        FillContent(item, element);
        return item;
    }

    private void FillItem(SceneItem item, XElement element)
    {
        if (element.Attribute("rect") is { } rect && !RectSentence.TryApply(rect.Value, item.Placement))
            Report(rect, $"'{rect.Value}' is no rectangle.");
        if (Read<bool>(element, "active", item) is { } isActive) item.IsActive = isActive;
        if (Read<int>(element, "layer", item) is { } layer) item.Layer = layer;
        if (Read<float>(element, "angle", item) is { } angle) item.Placement.LocalAngles = new(0, 0, angle);
        if (Read<float>(element, "scale", item) is { } scale) item.Placement.LocalScale = new(scale, scale, 1);
        // Has to follow scale, which replaces all three axes: scale 2 with mirrored gives (-2, 2,
        // 1).
        if (Read<bool>(element, "mirrored", item) is true) item.Placement.LocalScale *= new Vector3(-1, 1, 1);
    }

    private void FillContent(SceneItem item, XElement element)
    {
        // A component element fills a component the item already has, subclasses included, and
        // adds one only when there is none. That is how the content of a use element can adjust
        // components of its blueprint.
        foreach (var child in element.Elements())
            if (child.Name.LocalName is "item" or "use")
                Make(child, PlaceFor(child, item));
            else if (ComponentTypes.Find(child.Name.LocalName, out var why) is { } type)
                FillMembers(item.Components.FirstOrDefault(type.IsInstanceOfType) ?? item.Add(type), item, child);
            else
                Report(child, why);
    }

    // What is put into a used blueprint can name the place for it: into="picture".
    private SceneItem PlaceFor(XElement child, SceneItem item)
    {
        if (child.Attribute("into") is not { } place) return item;
        if (item.Find(place.Value) is { } found) return found;
        Report(place, $"There is no '{place.Value}' in '{item.Name}'.");
        return item;
    }

    // "caption.text" names a member of an item inside; a plain name belongs to the first component that has it.
    private void Overwrite(SceneItem item, XAttribute attribute)
    {
        var name = attribute.Name.LocalName;
        // Cuts at the last dot: "caption.text" gives item "caption" and member "text". Without a
        // dot cut is -1, and the whole name becomes the member.
        var cut = name.LastIndexOf('.');
        var owner = cut < 0 ? item : item.Find(name[..cut]);
        var member = name[(cut + 1)..];
        // Rect and active belong to the item, not to a component. Only dotted names bring them
        // here, as Use leaves the plain ones to FillItem.
        if (owner is not null && member == "rect")
        {
            if (!RectSentence.TryApply(attribute.Value, owner.Placement))
                Report(attribute, $"'{attribute.Value}' is no rectangle.");
            return;
        }
        if (owner is not null && member == "active" && bool.TryParse(attribute.Value, out var isActive))
        {
            owner.IsActive = isActive;
            return;
        }
        var target = owner?.Components.FirstOrDefault(component => Member.Of(component.GetType()).ContainsKey(member));
        if (target is null) Report(attribute, $"Nothing in '{item.Name}' has a '{name}'.");
        else Fill(target, owner!, Member.Of(target.GetType())[member], attribute);
    }

    private void FillMembers(object target, SceneItem owner, XElement element)
    {
        var members = Member.Of(target.GetType());
        var given = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var attribute in WithStyle(element))
            if (members.TryGetValue(attribute.Name.LocalName, out var member))
            {
                // Noted even if the value turns out unreadable, so that FillByName does not search
                // for a member the blueprint has named.
                given.Add(member.Name);
                Fill(target, owner, member, attribute);
            }
            else
                Report(attribute, $"'{target.GetType().Name}' has no '{attribute.Name.LocalName}'.");
        foreach (var child in element.Elements())
            if (members.TryGetValue(child.Name.LocalName, out var member))
            {
                given.Add(member.Name);
                member.Set(target, Record(member.Type, owner, child));
            }
            else
                Report(child, $"'{target.GetType().Name}' has no '{child.Name.LocalName}'.");
        // The queue keeps its order: references from attributes, then nested records, then this
        // search by name, and OnFilled last. Components further down the file may still lack their
        // references when OnFilled runs.
        later.Add(() => FillByName(target, owner, members.Values, given));
        if (target is IFilled filled) later.Add(() => filled.OnFilled(given));
    }

    private IEnumerable<XAttribute> WithStyle(XElement element)
    {
        if (element.Attribute("style") is not { } style) return element.Attributes();
        if (Styles.Find(style.Value) is not { } attributes)
        {
            Report(style, $"There is no style '{style.Value}'.");
            attributes = [];
        }
        // The element's own attributes follow those of the style and so win: size 20 from the
        // style and 24 from the element leaves 24.
        return attributes.Concat(element.Attributes().Where(attribute => attribute != style));
    }

    private void Fill(object target, SceneItem owner, Member member, XAttribute attribute)
    {
        var text = attribute.Value;
        var element = ValueReader.ElementOf(member.Type);
        var hasOwnText = ValueReader.HasOwnText(element ?? member.Type);
        // Both kinds may name items that do not exist yet, so they wait for the whole tree.
        if (hasOwnText || References.IsReference(element ?? member.Type))
            later.Add(() =>
            {
                var value = hasOwnText ? ReadOrNull(member.Type, text, owner)
                    : element is null ? References.Find(member.Type, text, owner, root)
                    : FindList(member.Type, element, text, owner);
                if (value is null) Report(attribute, $"Nothing here is the {member.Type.Name} '{text}'.");
                else member.Set(target, value);
            });
        else if (ValueReader.TryRead(member.Type, text, owner, out var value))
            member.Set(target, value);
        else
            Report(attribute, $"'{text}' is no {member.Type.Name}.");
    }

    // A nested record, or a list of records: <slots><slot button="yes"/><slot button="no"/></slots>. Where the list is
    // of several kinds, each element is named after its kind.
    private object? Record(Type type, SceneItem owner, XElement element)
    {
        // Each child element becomes one member. Those that yield null have been reported and are
        // dropped, so the list may be shorter than the XML.
        if (ValueReader.ElementOf(type) is { } member)
            return ValueReader.ToList(type, member,
                [.. element.Elements().Select(child => Record(member, owner, child))
                    .Where(record => record is not null)]);
        // An element with nothing but text is read as a value first, and tried as a record when
        // that fails.
        if (!element.HasAttributes && !element.HasElements
            && ValueReader.TryRead(type, element.Value, owner, out var value))
            return value;
        if (KindOf(type, element.Name.LocalName) is not { } kind)
        {
            Report(element, $"'{element.Name}' is no {type.Name}.");
            return null;
        }
        var record = Activator.CreateInstance(kind)!;
        FillMembers(record, owner, element);
        return record;
    }

    /// <summary>
    /// A concrete type is taken whatever the element is called. An abstract one needs a subclass in
    /// its own assembly whose short name matches exactly, case included.
    /// </summary>
    private static Type? KindOf(Type type, string name) => !type.IsAbstract ? type
        : type.Assembly.GetTypes().FirstOrDefault(kind => kind.Name == name && kind.IsSubclassOf(type));

    private void FillByName(object target, SceneItem owner, IEnumerable<Member> members, HashSet<string> given)
    {
        foreach (var member in members)
        {
            // Properties are set only when the XML names them; fields left out of it are searched
            // for below.
            if (!member.IsField || given.Contains(member.Name)) continue;
            var element = ValueReader.ElementOf(member.Type);
            if (!References.IsReference(element ?? member.Type)) continue;
            // A field called title looks for an item named title, or a fitting component on one.
            // When nothing is found, the field keeps its value without a report here.
            var value = element is null ? References.Find(member.Type, member.Name, owner, root)
                : FindList(member.Type, element, member.Name, owner);
            if (value is not null) member.Set(target, value);
        }
    }

    private object? FindList(Type type, Type element, string names, SceneItem owner)
    {
        // Matches come in the order the names are written: "yes, no" lists what is called yes
        // before what is called no. A name without a match adds nothing, and null means that none
        // matched.
        var found = names.Split(',', StringSplitOptions.TrimEntries)
            .SelectMany(name => References.FindAll(element, name, owner, root)).ToList();
        return found.Count == 0 ? null : ValueReader.ToList(type, element, found);
    }

    private static object? ReadOrNull(Type type, string text, SceneItem owner) =>
        ValueReader.TryRead(type, text, owner, out var value) ? value : null;

    /// <summary>
    /// Null stands for both a missing attribute and unreadable text, so callers leave the item as
    /// it was; only the second is reported.
    /// </summary>
    private T? Read<T>(XElement element, string name, SceneItem item) where T : struct
    {
        if (element.Attribute(name) is not { } attribute) return null;
        if (ValueReader.TryRead(typeof(T), attribute.Value, item, out var value)) return (T)value!;
        Report(attribute, $"'{attribute.Value}' is no {typeof(T).Name}.");
        return null;
    }

    private static string? Text(XElement element, string name) => element.Attribute(name)?.Value;

    /// <summary>
    /// "ui/shop" gives "shop"; without a slash LastIndexOf is -1, and the whole path stays.
    /// </summary>
    private static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    private void Report(XObject place, string what) => report($"{file.Where(place)}: {what}");
}
