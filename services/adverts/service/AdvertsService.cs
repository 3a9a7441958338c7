using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Plugins;
using Trelvane.States;
using Trelvane.Store;
using Trelvane.UI;

namespace Trelvane.Advertisements;

/// <summary>Owns the facades for the plug-ins' adverts, and keeps them from a player who bought "no ads".</summary>
[RequiredServices(typeof(IPluginsService))]
[InitializeAfterServices(
    typeof(ILoggerConfiguratorService), typeof(IStoreService), typeof(IStateService), typeof(IUIService))]
public sealed class AdvertsService : AsyncCoreService, IAdvertsService
{
    private const float MuteSeconds = 0.2f;

    private readonly Banners banners = new();
    private readonly Interstitials interstitials = new();
    private readonly Videos videos = new();
    private AdvertsConfigNode configNode = new();
    private bool wasDisplayRestrictionsSemaphoreSet;

    public Semaphore DisplayRestrictions { get; } = new();

    public IBanners Banners => banners;
    public IInterstitials Interstitials => interstitials;
    public IMoreGames MoreGames { get; } = new MoreGames();
    public IVideos Videos => videos;

    /// <summary>The advert plug-ins, without which the framework does not start this service.</summary>
    internal static IAds Plugin =>
        Core.Plugins?.Ads ?? throw new InvalidOperationException("The adverts service needs the plug-ins service.");

    /// <summary>
    /// Blocks input and mutes the game behind a full-screen advert, until as many calls have hidden it.
    /// </summary>
    public static void ShowActivity(bool transition = true)
    {
        Core.Activity.Enter(transition);
        Core.Audio?.SetMuteTemporary(true, MuteSeconds);
    }

    public static void HideActivity(bool transition = true)
    {
        Core.Activity.Exit(transition);
        Core.Audio?.SetMuteTemporary(false, MuteSeconds);
    }

    protected override void Initialize(Action<bool> finished)
    {
        configNode = Core.Config.GetDeserializedPropertyTree<AdvertsConfigNode>(AdvertsConfigNode.ConfigKey);
        CheckNoAdsItem();   // first, so that the banners never begin
        if (Core.Store is { } store) store.ItemPurchaseSuccess += NoticePurchase;
        banners.Initialize(configNode.banners);
        interstitials.Initialize(configNode.interstitials);
        videos.Initialize(configNode.video);
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        if (Core.Store is { } store) store.ItemPurchaseSuccess -= NoticePurchase;
        banners.Deinitialize();
        interstitials.Deinitialize();
        videos.Deinitialize();
        finished();
    }

    private void NoticePurchase(string itemId)
    {
        if (itemId == configNode.noAdsStoreItem) CheckNoAdsItem();
    }

    private void CheckNoAdsItem()
    {
        var noAdsItem = configNode.noAdsStoreItem;
        if (noAdsItem.Length == 0 || wasDisplayRestrictionsSemaphoreSet) return;
        if (Core.Store is not { } store)
            Log.Warning("No Ads Item functionality is unavailable because Store module is not installed.");
        else if (!store.IsItemDefined(noAdsItem))
            Log.WarningFormat("Item '{0}' is defined as 'No Ads' items in 'Adverts Config' but it's not defined in "
                + "Store. No ads item functionality will not be available until it's defined in Store.", noAdsItem);
        else if (store.IsItemPurchased(noAdsItem))
        {
            Plugin.BlockAdsAfterInapp();
            DisplayRestrictions.Raise();
            wasDisplayRestrictionsSemaphoreSet = true;
        }
    }
}
