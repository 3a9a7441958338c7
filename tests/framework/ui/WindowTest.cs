using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

/// <summary>Two screens of a running window service.</summary>
public abstract class WindowTest
{
    protected TestGame game = null!;
    protected StandardWindow map = null!, shop = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestWindows.Start();
        map = TestWindows.Add<StandardWindow>("map");
        shop = TestWindows.Add<StandardWindow>("shop");
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    protected T Open<T>(T window) where T : Window
    {
        window.Show();
        game.Run(1);
        Assert.That((window.IsVisible, window.IsEnabled), Is.EqualTo((true, true)));
        return window;
    }
}
