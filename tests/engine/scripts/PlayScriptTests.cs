/*
 * Runs play scripts against a small scene without a window and checks the verdict and the written
 * output. The setup builds a host whose scene has an enabled quit button and a disabled help
 * button. A script reads its lines from a string, is advanced by the host as its driver, and is
 * concluded after the run. Plain scripts are judged by success and the failure report,
 * conversations by their answers.
 */
namespace Wordtug.Tests.Engine;

public sealed class PlayScriptTests
{
    private readonly StringWriter output = new();
    private HeadlessHost host = null!;

    [SetUp]
    public void SetUp()
    {
        // The writer is a field of the fixture and may be shared by its cases, so the text of the
        // last one is removed.
        output.GetStringBuilder().Clear();
        host = new HeadlessHost(() =>
        {
            var quit = Button("quit", "Quit");
            quit.Clicked += AppEvents.RequestQuit;
            // A disabled button makes "click Help" fail although its caption can be seen.
            Button("help", "Help").Interactable = false;
        });
    }

    [TearDown]
    public void TearDown() => host.Dispose();

    [TestCase("# first a look\nuntil Quit 1\n\nclick Quit", true)]
    [TestCase("until Quit 1\nclick quit\n# the game is over", true)]
    [TestCase("until Quit 1\nclick Quit\nuntil Quit 1", false)]
    [TestCase("click Help\nclick Quit", false)]
    [TestCase("not Quit", false)]
    [TestCase("until Nothing 1", false)]
    [TestCase("expect coins 5", false)]
    [TestCase("wait for it", false)]
    [TestCase("drag 0,0 99999,0", false)]
    [TestCase("dance", false)]
    public void A_script_succeeds_only_if_every_line_comes_true(string lines, bool expected) =>
        Assert.That(Play(lines, isConversation: false).HasSucceeded, Is.EqualTo(expected), output.ToString());

    [Test]
    public void A_failure_tells_its_line_and_what_was_on_screen()
    {
        Play("wait 0.1\nuntil Shore 1\nwait 1", isConversation: false);
        Assert.That(output.ToString(),
            Does.StartWith("Line 2 failed: until Shore 1").And.Contain("\"texts\":[\"Quit\",\"Help\"]"));
    }

    [Test]
    public void Another_program_gets_an_answer_to_each_line()
    {
        Play("until Quit\nnot Quit\nprint state\nclick Quit", isConversation: true);
        // Four lines give four answers, though the second fails: a conversation goes on after a
        // failure.
        var answers = output.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.That(answers[0], Is.EqualTo("""{"ok":true,"why":""}"""));
        Assert.That(answers[1], Is.EqualTo("""{"ok":false,"why":"Quit is visible."}"""));
        Assert.That(answers[2], Does.StartWith("""{"ok":true,"why":"","application":"""));
        Assert.That(answers[2], Does.Contain("""{"name":"quit","text":"Quit","enabled":true,"x":540,"y":960}"""));
        Assert.That(answers, Has.Length.EqualTo(4));
    }

    private PlayScript Play(string lines, bool isConversation)
    {
        var script = new PlayScript(host, new StringReader(lines), output, isConversation);
        // The driver has to be set before Run, which advances the script; Conclude comes after the
        // run and before the result is read.
        host.Driver = script.Advance;
        host.Run();
        script.Conclude();
        return script;
    }

    private static ButtonControl Button(string name, string caption)
    {
        var canvas = new SceneItem($"{name} canvas").Add<Canvas>().Item;
        var item = new SceneItem(name, canvas);
        item.Placement.Size = new(400, 100);
        // The buttons are 100 high, so 300 units between their middles keep them from covering
        // each other.
        if (name == "help") item.Placement.AnchoredPosition = new(0, 300);
        var text = item.Add<TextGraphic>();
        text.Text = caption;
        text.catchesTouches = true;
        return item.Add<ButtonControl>();
    }
}
