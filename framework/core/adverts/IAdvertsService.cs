namespace Trelvane.Advertisements;

/// <summary>Shows the adverts of the plug-ins, by the keys of the node "advertisements".</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/advertsServiceType", "Trelvane.Advertisements.AdvertsService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IAdvertsService : IAsyncCoreService
{
    /// <summary>While it is held there are no banners and no interstitials; rewarded videos still play.</summary>
    Semaphore DisplayRestrictions { get; }

    IBanners Banners { get; }
    IInterstitials Interstitials { get; }
    IMoreGames MoreGames { get; }
    IVideos Videos { get; }
}

/// <summary>Banners come and go with states and windows, as the configuration says; nobody asks for one.</summary>
public interface IBanners
{
    /// <summary>While it is held no further banner is shown.</summary>
    Semaphore DisplayRestrictions { get; }
}

/// <summary>The plug-in's page of other games.</summary>
public interface IMoreGames
{
    event Action? WillShow;

    void Show();
    bool IsAvailable();
}
