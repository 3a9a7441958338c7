/*
 * Checks the platform and build details that come with the packaged content, and the proxies that
 * NativeProxyUtility keeps by name and component type. The tests share no state.
 */
using Trelvane;

namespace Wordtug.Tests.Framework;

public sealed class PlatformTests
{
    [Test]
    public void The_packaged_content_names_platform_and_build()
    {
        // Without an argument LoadConfig reads the packaged configuration, which the build details
        // and the check for an unchanged file depend on.
        Core.Initialize(ConfigTools.LoadConfig(), []);
        Assert.That(Platform.CurrentPlatformName, Is.AnyOf("WindowsStandalone", "Linux", "macOS"));
        Assert.That(BuildInfo.InfoString, Does.StartWith("Wordtug ("));
        Assert.That(BuildInfo.BuildDateTime.Year, Is.GreaterThan(2000));
        Assert.That(ConfigTools.IsConfigFileUnchanged);
    }

    [Test]
    public void A_proxy_is_made_once_for_each_name_and_kind()
    {
        Stage.Begin();
        // The callback sees the proxy before it starts working, so it can be set up there; on
        // return it is working.
        var harbour = NativeProxyUtility.GetOrAddNativeProxy<Harbour>("port",
            made => Assert.That(made.IsWorking, Is.False));
        var ship = NativeProxyUtility.GetOrAddNativeProxy<Ship>("port");

        Assert.That(harbour.IsWorking);
        Assert.That(NativeProxyUtility.GetOrAddNativeProxy<Harbour>("port"), Is.SameAs(harbour));
        // The first removal finds the proxy and the second does not. Ship, stored under the same
        // name, is untouched because the type is part of the key.
        Assert.That(NativeProxyUtility.RemoveNativeProxy<Harbour>("port"));
        Assert.That(NativeProxyUtility.RemoveNativeProxy<Harbour>("port"), Is.False);
        Assert.That(NativeProxyUtility.GetNativeProxy<Ship>("port"), Is.SameAs(ship));
    }

    private sealed class Harbour : FrameBehaviour;

    private sealed class Ship : FrameBehaviour;
}
