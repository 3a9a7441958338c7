using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tests.Framework.UI;

public sealed class DialogTests
{
    private readonly List<string> answers = [];
    private TestGame game = null!;
    private IMessageDialogWindow dialog = null!;

    [SetUp]
    public void SetUp()
    {
        answers.Clear();
        game = TestWindows.Start();
        dialog = (IMessageDialogWindow)Core.UI.LoadAndRegisterWindow("UI/PredefinedWindows/MessageDialog")!;
        dialog.ButtonPressed += number => answers.Add($"pressed {number}");
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [TestCase("Leave", 0)]
    [TestCase("Stay", 1)]
    public void A_press_answers_once_and_closes(string button, int number)
    {
        Ask("first", "Leave", "Stay");
        game.Click(button);
        Assert.That(answers, Is.EqualTo([$"first {number}", $"pressed {number}"]));
        game.Run(1);
        Assert.That((answers.Count, dialog.IsHidden), Is.EqualTo((2, true)));
    }

    [Test]
    public void Hidden_without_a_press_it_gives_its_default_answer()
    {
        var content = new MessageDialogContent { buttonToPressWhenHiding = 1 };
        dialog.Show(content, number => answers.Add($"default {number}"));
        game.Run(1);
        dialog.Hide();
        game.Run(1);
        Assert.That(answers, Is.EqualTo(["default 1", "pressed 1"]));
    }

    [Test]
    public void The_next_question_may_come_out_of_an_answer()
    {
        dialog.Show("Title", "First question", ["Yes"], _ => Ask("second", "Sure"));
        game.Run(1);
        game.Click("Yes");
        game.Run(1);
        Assert.That((dialog.IsVisible, game.Shows("First question"), answers.Count), Is.EqualTo((true, false, 1)));
        game.Click("Sure");
        game.Run(1);
        Assert.That(answers, Is.EqualTo(["pressed 0", "second 0", "pressed 0"]));
        Assert.That(dialog.IsHidden);
    }

    [Test]
    public void Questions_wait_for_one_another()
    {
        Ask("first", "Leave", "Stay");
        Ask("second", "Sure");
        game.Click("Stay");
        game.Run(1);
        game.Click("Sure");
        game.Run(1);
        Assert.That(answers, Is.EqualTo(["first 1", "pressed 1", "second 0", "pressed 0"]));
        Assert.That(dialog.IsHidden);
    }

    [Test]
    public void A_content_in_the_older_form_says_the_same()
    {
        var content = new MessageDialogContent
        {
            title = "Storm",
            text = "{0} knots",
            textParams = ["40"],
            buttons = ["Stay", "Leave {0}"],
            buttonParams = [[], ["now"]],
        };
        for (var round = 0; round < 2; round++)   // it can be shown again
        {
            dialog.Show(content, number => answers.Add($"storm {number}"));
            game.Run(1);
            Assert.That(game.Shows("Storm") && game.Shows("40 knots") && game.Shows("Stay"));
            game.Click("Leave now");
            game.Run(1);
        }
        Assert.That(answers, Is.EqualTo(["storm 1", "pressed 1", "storm 1", "pressed 1"]));
    }

    [Test]
    public void A_pooled_dialog_asks_several_questions_at_once()
    {
        ((Window)dialog).useWindowPool = true;
        Ask("first", "Leave", "Stay");
        Ask("second", "Sure", "Never");
        Assert.That(Core.UI.GetVisibleWindows(), Has.Count.EqualTo(2));
        game.Click("Never");
        game.Run(1);
        game.Click("Leave");
        game.Run(1);
        Assert.That((answers, Core.UI.GetVisibleWindows().Count), Is.EqualTo((new[] { "second 1", "first 0" }, 0)));
        Ask("third", "Again");
        game.Click("Again");
        Assert.That(answers[2..], Is.EqualTo(["third 0"]));
    }

    [Test]
    public void Back_answers_nothing()
    {
        Ask("question", "Leave", "Stay");
        game.Do("press Escape");
        game.Run(1);
        Assert.That((dialog.IsVisible, answers.Count), Is.EqualTo((true, 0)));
    }

    [Test]
    public void A_question_comes_although_the_queue_drops_its_show()
    {
        var map = TestWindows.Add<StandardWindow>("map");
        TestWindows.Add<StandardWindow>("opening").Show();
        map.Show();
        dialog.Show("Title", "Question", ["Sure"], number => answers.Add($"first {number}"));
        map.Show();
        game.Run(2);
        game.Click("Sure");
        Assert.That(answers, Is.EqualTo(["first 0", "pressed 0"]));
    }

    [Test]
    public void Dropped_while_it_waits_it_gives_its_default_answer_and_asks_the_next_question()
    {
        TestWindows.Add<StandardWindow>("opening").Show();
        dialog.Show(new MessageDialogContent { buttonToPressWhenHiding = 1 });
        dialog.Show("Title", "Question", ["Sure"]);
        dialog.Drop();
        Assert.That(answers, Is.EqualTo(["pressed 1"]));
        game.Run(2);
        game.Click("Sure");
        Assert.That(answers, Is.EqualTo(["pressed 1", "pressed 0"]));
    }

    [Test]
    public void A_double_click_answers_only_one_question()
    {
        Ask("first", "Leave", "Stay");
        Ask("second", "Keep", "Buy");
        var button = ((MessageDialogWindow)dialog).main;
        button.Press();
        game.Run(0.2);
        button.Press();
        Assert.That(answers, Is.EqualTo(["first 1", "pressed 1"]));
        game.Run(0.2);
        button.Press();
        Assert.That(answers, Has.Member("second 1"));
    }

    [Test]
    public void Each_content_has_its_own_buttons_and_at_least_one()
    {
        Ask("first", "Leave", "Later", "Stay");
        game.Click("Later");
        dialog.Show(new MessageDialogContent());
        game.Run(1);
        Assert.That(game.Shows("Leave") || game.Shows("Later") || game.Shows("Stay"), Is.False);
        game.Click("okText");
        Assert.That(answers, Is.EqualTo(["first 1", "pressed 1", "pressed 0"]));
    }

    [Test]
    public void Painted_buttons_are_as_before_for_the_next_question()
    {
        var window = (MessageDialogWindowExtension)dialog;
        var (warning, main) = (window.warning.Item.Get<PlateLook>()!.face, window.main.Item.Get<PlateLook>()!.face);
        var (coral, yellow) = (warning.Lip, main.Lip);
        Ask("first", "Leave", "Stay");
        window.SetDialogButtonsColors("active", "disabled", "inactive");
        Assert.That((warning.Lip, main.Lip),
            Is.EqualTo((yellow, window.looks.Find("disabled")!.Get<Plate>()!.Lip)));
        game.Click("Stay");
        Ask("second", "Leave", "Stay");
        Assert.That((warning.Lip, main.Lip), Is.EqualTo((coral, yellow)));
    }

    private void Ask(string name, params string[] buttons)
    {
        dialog.Show("Title", "Question", buttons, number => answers.Add($"{name} {number}"));
        game.Run(1);
    }
}
