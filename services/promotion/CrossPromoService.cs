using System.Threading.Tasks;
using Trelvane.Assets;
using Trelvane.Privacy;
using Trelvane.Utility;

namespace Trelvane.CrossPromo;

/// <summary>Hands out adverts for other apps, and passes their impressions and clicks on to the targets.</summary>
[RequiredServices(typeof(IAssetsService))]
[InitializeAfterServices(typeof(IConsentService))]
public sealed class CrossPromoService : ICoreService
{
    private readonly IAdUnitController embeddedSquareController, bannerController;
    private readonly IAdFilter adFilter = new LocalAdFilter();
    private readonly Endings untilStopped = new();
    private IReadOnlyList<IImpressionTarget> impressionTargets = [];
    private IReadOnlyList<IClickTarget> clickTargets = [];

    // None before the start and after the end.
    private CrossPromoConfigNode? configNode;

    public CrossPromoService() =>
        (embeddedSquareController, bannerController) = (new EmbeddedSquareController(this), new BannerController(this));

    public bool IsInitialized { get; private set; }

    public AssetsDownloadManager AssetsDownloadManager { get; } = new();

    public void Initialize()
    {
        configNode = CrossPromoConfigNode.Read();
        AssetsDownloadManager.MaximumActiveDownloads = configNode.maximumConcurrentDownloads;
        if (CreateSource(configNode.waterfallsSource) is not { } source) return;
        IsInitialized = true;
        (impressionTargets, clickTargets) = (CreateTargets<IImpressionTarget>(), CreateTargets<IClickTarget>());
        IEnumerable<ICrossPromoPart> parts =
            [.. impressionTargets, .. clickTargets, adFilter, embeddedSquareController, bannerController];
        foreach (var part in parts)
        {
            part.Initialize();
            untilStopped.Add(part.Deinitialize);
        }
        source.Initialize(GetAdUnitController);
        untilStopped.Add(source.Deinitialize);
    }

    public void Deinitialize()
    {
        if (!IsInitialized) return;
        untilStopped.EndAll();
        (impressionTargets, clickTargets, configNode, IsInitialized) = ([], [], null, false);
    }

    /// <summary>A new ad for the unit's default placement; none when no creative is ready.</summary>
    public IAd? GetAd(AdUnit adUnit) =>
        GetAdUnitConfiguration(adUnit) is { } unit ? GetAd(adUnit, unit.defaultPlacementIdentifier) : null;

    public IAd? GetAd(AdUnit adUnit, string placement) => GetAdUnitController(adUnit).GetAdForPlacement(placement);

    public bool IsAdAvailable(AdUnit adUnit) =>
        GetAdUnitConfiguration(adUnit) is { } unit && IsAdAvailable(adUnit, unit.defaultPlacementIdentifier);

    public bool IsAdAvailable(AdUnit adUnit, string placement) =>
        placement.Length > 0 && GetAdUnitController(adUnit).IsAdAvailableForPlacement(placement);

    public bool CanShowAd(AdFilterArgs args) => adFilter.CanShowAd(args);

    /// <summary>Moves the placement on to its next creative, and offers the impression to the targets.</summary>
    public void ExecuteImpression(AdUnit adUnit, DisplayedAdInfo info)
    {
        GetAdUnitController(adUnit).AdvanceQueue(info.placementIdentifier);
        Offer(impressionTargets, target => target.ExecuteImpression(adUnit, info),
            "[cp] Could not find suitable target for impression!");
    }

    public void ExecuteClick(AdUnit adUnit, DisplayedAdInfo info) =>
        Offer(clickTargets, target => target.ExecuteClick(adUnit, info),
            "[cp] Could not find suitable target for invoking click!");

    public IAdUnitController GetAdUnitController(AdUnit adUnit) => adUnit switch
    {
        AdUnit.EmbeddedSquare => embeddedSquareController,
        AdUnit.Banner => bannerController,
        _ => throw new ArgumentOutOfRangeException(nameof(adUnit)),
    };

    /// <summary>None before the start and after the end.</summary>
    public AdUnitConfiguration? GetAdUnitConfiguration(AdUnit adUnit) => adUnit switch
    {
        AdUnit.EmbeddedSquare => configNode?.embeddedSquareConfiguration,
        AdUnit.Banner => configNode?.bannerConfiguration,
        _ => throw new ArgumentOutOfRangeException(nameof(adUnit)),
    };

    private static IWaterfallsSource? CreateSource(string? typeName)
    {
        if (string.IsNullOrEmpty(typeName))
            Log.Error("Could not initialize Cross Promo service. The waterfall source is not set!");
        else if (ReflectionUtility.CreateInstance(typeName) is IWaterfallsSource source)
            return source;
        else
            Log.Error("Could not initialize Cross Promo service. "
                + "The waterfall source instance type is not assignable to IWaterfallsSource!");
        return null;
    }

    private static List<T> CreateTargets<T>() where T : ITarget =>
    [
        .. ReflectionUtility.GetInheritingTypes(typeof(T)).Select(type => ReflectionUtility.CreateInstance(type))
            .OfType<T>().OrderByDescending(target => target.Priority),
    ];

    // Nobody awaits this: as 'async void' it hands a target's failure to the frame loop, which logs it.
    private static async void Offer<T>(IReadOnlyList<T> targets, Func<T, Task<bool>> offer, string warning)
    {
        foreach (var target in targets)
            if (await offer(target)) return;
        Log.Warning(warning);
    }
}
