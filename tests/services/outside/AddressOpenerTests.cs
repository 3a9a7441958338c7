using Wordtug.Services.Outside;

namespace Wordtug.Tests;

public sealed class AddressOpenerTests
{
    [TestCase("https://example.org/privacy?a=1&b=2", "", "https://example.org/privacy?a=1&b=2")]
    [TestCase("HTTP://example.org", "", "http://example.org/")]
    [TestCase("market://details?id=tug", "https://store.example/app", "https://store.example/app?id=tug")]
    [TestCase("market://details?id=tug", "", null)]
    [TestCase("market://details?id=\"tug", "https://store.example/app", null)]
    [TestCase("market://details.evil.example/", "https://store.example", null)]
    [TestCase("market://details?id=tug", "file:///bin/sh", null)]
    [TestCase("file:///etc/passwd", "", null)]
    [TestCase("/etc/passwd", "", null)]
    [TestCase("C:\\Windows\\notepad.exe", "", null)]
    [TestCase("example.org", "", null)]
    [TestCase("javascript:alert(1)", "", null)]
    [TestCase("https://example.org/\"--flag", "", null)]
    [TestCase("https://example.org/'x'", "", null)]
    [TestCase("https://example.org/ --flag", "", null)]
    [TestCase("", "", null)]
    public void Only_web_addresses_reach_the_browser(string address, string storePage, string? opened)
    {
        using var game = TestGame.Empty();
        OutsideWorld.Current.Settings = OutsideWorld.Current.Settings with { StorePage = storePage };
        Assert.That(AddressOpener.Open(address), Is.EqualTo(opened is not null));
        Assert.That(game.OpenedAddresses.SingleOrDefault(), Is.EqualTo(opened));
    }
}
