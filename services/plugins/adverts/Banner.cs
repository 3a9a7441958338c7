/*
 * Show prepares both outcomes as a TestEvent, and a delayed answer runs the one that
 * showBannerResult names. ShownVariant carries the whole state: a success sets it, while a failure
 * or Hide clears it.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>Reports a banner as shown or failed, and draws none.</summary>
public sealed class Banner : TestPlugin, IBanner
{
    private TestEvent showEvent = new();

    public event Action<string>? BannerShowSuccess;
    public event Action<string>? BannerShowFail;
    public event Action? BannerHide;

    public string? ShownVariant { get; private set; }

    public bool IsShown => ShownVariant is not null;

    public void Show(string variant, BannerPlacement placement)
    {
        Log.InfoFormat("Banner Show {0} @ {1}", variant, placement);
        showEvent = new TestEvent(Succeed, Fail);
        // The result is read when the answer falls due, so a change of the node in between counts.
        // Before Initialize there is no node, and the banner succeeds.
        AnswerLater(configNode is { } node ? () => showEvent.PerformAction(node.ads.banner.showBannerResult) : Succeed);

        void Succeed()
        {
            ShownVariant = variant;
            BannerShowSuccess?.Invoke(variant);
        }

        void Fail()
        {
            ShownVariant = null;
            BannerShowFail?.Invoke(variant);
        }
    }

    public void Hide()
    {
        Log.InfoFormat("Banner Hide. Shown variant is '{0}'", ShownVariant);
        ShownVariant = null;
        BannerHide?.Invoke();
    }
}
