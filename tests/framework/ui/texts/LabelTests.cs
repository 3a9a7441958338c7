/*
 * Checks that a label cloned from a blueprint shows the same text as its original, whether set
 * directly or by key, and that null clears a label.
 */
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

public sealed class LabelTests
{
    [TestCase("Tom & {x}", "", "Tom & {x}")]
    [TestCase("", "{0} of {1}", "3 of 4")]
    public void A_copy_reads_as_its_original(string text, string key, string expected)
    {
        Stage.Begin();
        var label = new SceneItem("original").Add<Label>();
        if (key.Length > 0) label.SetText(key, "3", "4");
        else label.SetTextDirectly(text);
        // Set after the text, so the clone has to take over the key with both its values, or the
        // literal with its braces untouched.
        label.IsFromBlueprint = true;
        Assert.That(Blueprints.Clone(label.Item).Get<Label>()?.Text, Is.EqualTo(expected));
    }

    [Test]
    public void A_missing_key_or_text_shows_nothing()
    {
        Stage.Begin();
        var label = new SceneItem("label").Add<Label>();
        label.SetText("key");
        label.SetText(null);
        Assert.That(label.Text, Is.Empty);
        label.SetTextDirectly("text");
        label.SetTextDirectly(null);
        Assert.That(label.Text, Is.Empty);
    }
}
