using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class LabelFillerTests
{
    // Three letters a frame; Arabic letters are joined and come at once.
    [TestCase("English", 6)]
    [TestCase("Arabic", 1)]
    public void A_text_is_typed_without_moving(string language, int frames)
    {
        using var game = TestGame.Start(language: language);
        game.RunUntil(() => Core.IsInitialized);
        var label = new SceneItem("text", new SceneItem("canvas").Add<Canvas>().Item).Add<Label>();
        var filler = label.Item.Add<DelayedLabelFiller>();
        var hasEnded = false;
        filler.OnWritingEnded += () => hasEnded = true;
        filler.SetTextDirectly("Ahoy there Captain");
        var width = label.PreferredWidth;
        game.RunFrames(frames - 1);
        Assert.That(hasEnded, Is.False);
        game.RunFrames(1);
        Assert.That(hasEnded);
        Assert.That(label.Text, Is.EqualTo("Ahoy there Captain"));
        Assert.That(label.PreferredWidth, Is.EqualTo(width).Within(0.01));
    }

    [Test]
    public void The_wait_before_a_delayed_text_is_not_told_as_writing()
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        var label = new SceneItem("text", new SceneItem("canvas").Add<Canvas>().Item).Add<Label>();
        var filler = label.Item.Add<DelayedLabelFiller>();
        var heard = new List<string>();
        filler.OnWritingBegan += () => heard.Add("began");
        filler.OnWritingEnded += () => heard.Add(label.Text);
        label.Text = "an older text";
        filler.SetText("okText", delay: 1);
        game.Run(0.9);
        Assert.That((label.Text, heard.Count), Is.EqualTo(("", 0)));
        game.Run(0.5);
        Assert.That(heard, Is.EqualTo(new[] { "began", "Got it" }));
    }
}
