/*
 * Checks PropertyTree, a tree of text values reached by paths with slashes. GetProperty with a
 * default creates what is missing on the way, without one it gives null, and Update merges another
 * tree into this one and then raises the change events.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class PropertyTreeTests
{
    [Test]
    public void A_path_leads_down_and_a_key_may_hold_a_slash()
    {
        var tree = new PropertyTree();
        tree.GetProperty("shop/prices/hint", "20");
        tree.AddProperty("and/or", "both");

        Assert.That(tree.GetProperty("shop/prices/hint")?.Value, Is.EqualTo("20"));
        Assert.That(tree.GetPropertyTree("shop/prices")?.ContainsPropertyKey("hint"), Is.True);
        // GetProperty finds this entry but ContainsPropertyKey does not, so the latter is no test
        // for names with a slash.
        Assert.That(tree.GetProperty("and/or")?.Value, Is.EqualTo("both"));
        Assert.That(tree.ContainsPropertyKey("and/or"), Is.False);
        Assert.That(tree.GetProperty("shop/stock"), Is.Null);
    }

    [Test]
    public void A_merge_tells_of_each_changed_value_when_the_level_is_whole()
    {
        var tree = Tree(("speed", "1"), ("size", "2"), ("name", "sail"));
        var told = new List<string>();
        // Reads size inside the handler for speed. The expected 6 shows that the whole level is
        // merged before the first event is raised, so handlers never see a half-updated tree.
        tree.GetProperty("speed")!.ValueChangedFrom += (now, before) =>
            told.Add($"speed {before} to {now}, size {tree.GetProperty("size")}");
        tree.GetProperty("name")!.ValueChanged += told.Add;
        tree.ObjectChanged += () => told.Add("tree");

        tree.Update(Tree(("speed", "5"), ("size", "6"), ("name", "sail"), ("added", "7")));

        // Name was merged with an equal value and stays silent, and the event of the tree comes
        // once, after those of its values.
        Assert.That(told, Is.EqualTo(["speed 1 to 5, size 6", "tree"]));
        Assert.That(tree.GetProperty("added")?.Value, Is.EqualTo("7"));
    }

    [Test]
    public void Only_null_replaces_a_level_by_a_text()
    {
        var tree = new PropertyTree();
        tree.GetProperty("colours/sea", "blue");

        // An ordinary text does not overwrite a level that has entries below it; the text "null"
        // does, and remains as the value.
        tree.Update(Tree(("colours", "none")));
        Assert.That(tree.GetProperty("colours/sea")?.Value, Is.EqualTo("blue"));

        tree.Update(Tree(("colours", "null")));
        Assert.That(tree.ContainsPropertyTreeKey("colours"), Is.False);
        Assert.That(tree.GetProperty("colours")?.Value, Is.EqualTo("null"));
    }

    /// <summary>
    /// Builds a tree of one level, which is what Update takes as the incoming side.
    /// </summary>
    private static PropertyTree Tree(params (string Key, string Value)[] entries)
    {
        var tree = new PropertyTree();
        foreach (var (key, value) in entries)
            tree.AddProperty(key, value);
        return tree;
    }
}
