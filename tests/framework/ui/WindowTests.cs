using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

public sealed class WindowTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp() => game = TestWindows.Start();

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void Back_returns_to_the_screen_before()
    {
        var map = TestWindows.Add<StandardWindow>("map");
        var shop = TestWindows.Add<StandardWindow>("shop");
        map.Show();
        shop.Show();
        game.Run(2);
        Assert.That((map.IsHidden, shop.IsVisible, shop.IsFocused), Is.EqualTo((true, true, true)));
        game.Do("press Escape");
        game.Run(2);
        Assert.That((map.IsVisible, map.IsFocused, map.IsEnabled, shop.IsHidden), Is.EqualTo((true, true, true, true)));
    }
}
