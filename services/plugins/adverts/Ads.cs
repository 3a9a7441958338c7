/*
 * Groups the simulated banner, interstitial, video and icons, which the base class starts and
 * stops through Members; its other calls only log. AdInfo is what Interstitial and Video leave in
 * LastShown, with a null ProviderId when the advert failed or was cancelled.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>Holds the four simulated advert plug-ins.</summary>
public sealed class Ads : TestPlugin, IAds
{
    public IBanner Banner { get; } = new Banner();
    public IInterstitial Interstitial { get; } = new Interstitial();
    public IVideo Video { get; } = new Video();
    public IInteractiveIcons InteractiveIcons { get; } = new InteractiveIcons();

    public bool IsBackgroundAdActive { get; set; }

    protected override IPlugin[] Members => [Banner, Interstitial, Video, InteractiveIcons];

    public void BlockAdsAfterInapp() => Log.Info("BlockAdsAfterInapp");

    public void SetUserId(string userId) => Log.InfoFormat("SetUserId to '{0}'", userId);
}

/// <summary>A simulated advert that has ended; nobody can click one.</summary>
public sealed record AdInfo(string? ProviderId, string Variant) : IAdInfo
{
    public bool WasClicked => false;
}
