using System.Numerics;

namespace Wordtug.Tests;

public class InputFieldTests
{
    // "<" and ">" move the caret, "(" and ")" move it and select, "-" and "+" erase before and behind it.
    [TestCase("cat", "cat|")]
    [TestCase("cat<o", "cao|t")]
    [TestCase("cat((ow", "cow|")]
    [TestCase("cat((<r", "cr|at")]
    [TestCase("cat-+", "ca|")]
    [TestCase("cat<<-+", "|t")]
    [TestCase("cats are", "cats a|")]
    [TestCase("ca👍🏽-", "ca|")]
    public void A_line_is_edited_at_its_caret(string keys, string expected)
    {
        var line = new LineEditor();
        foreach (var key in keys.EnumerateRunes().Select(rune => rune.ToString()))
            switch (key)
            {
                case "<" or ">": line.Step(key == "<" ? -1 : 1, selects: false); break;
                case "(" or ")": line.Step(key == "(" ? -1 : 1, selects: true); break;
                case "-" or "+": line.Erase(isForward: key == "+"); break;
                default: line.Type(key, mostCharacters: 6); break;
            }
        Assert.That(line.Text.Insert(line.Caret, "|"), Is.EqualTo(expected));
    }

    [Test]
    public void A_field_takes_the_keyboard_from_the_game_while_it_is_edited()
    {
        var heard = new List<string>();
        var screen = new TouchScreen();
        var item = screen.Add("field", Vector2.Zero, new Vector2(400, 60));
        var field = item.Add<InputField>();
        field.label = new SceneItem("label", item).Add<TextGraphic>();
        field.Changed += heard.Add;
        field.Entered += text => heard.Add($"entered {text}");

        screen.Click(0, 0);
        foreach (var letter in "Web")
        {
            screen.Type((Key)char.ToUpperInvariant(letter));
            Assert.That(screen.Input.WasPressed((Key)char.ToUpperInvariant(letter)), Is.False);
            screen.Input.Post(new InputEvent(InputKind.TextTyped, Text: letter.ToString()));
        }
        screen.Type(Key.Backspace);
        screen.Type(Key.Enter);

        Assert.That(heard, Is.EqualTo(new[] { "W", "We", "Web", "We", "entered We" }));
        Assert.That(field.label.Text, Is.EqualTo("We"));
        screen.Type(Key.W);
        Assert.That(screen.Input.WasPressed(Key.W));
    }
}
