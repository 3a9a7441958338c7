namespace Wordtug.Tests.Engine;

public sealed class PlayCommandsTests
{
    [Test]
    public void A_text_is_awaited_and_found_only_while_it_is_visible()
    {
        using var game = TestGame.Empty();
        var text = new SceneItem("greeting").Add<TextGraphic>();
        text.Text = "Well hauled!";

        game.Do("until \"Well hauled\" 1   # a part of it will do");
        text.Item.IsActive = false;

        game.Do("not \"Well hauled\"");
        Assert.That(() => game.Do("until greeting 0.5"), Throws.TypeOf<AssertionException>());
    }
}
