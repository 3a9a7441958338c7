/*
 * Starts the SDK's services and keeps them in step with the player's consent. Start builds the
 * child components, hooks the listeners and then calls CheckAndInitProviders, which runs again
 * after each change of consent and once the social SDK is initialised. That method can be repeated
 * because it creates only what is still null and passes the new answer to what exists. The fields
 * it fills are shared with the other parts of the class: the advert routine reads appsFlyer and
 * isFirstSession, so both are set before that routine starts.
 */
using Trelvane;
using Trelvane.Native;
using Trelvane.Privacy;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

// The start, and the check of what may run that follows every change of consent.
public sealed partial class QVSDK
{
    private const string FirstSessionKey = "QVSDK_FIRST_SESSION";

    private readonly AnalyticsTracker analyticsTracker = new();
    private TenjinProvider? tenjin;
    private AppsFlyerProvider? appsFlyer;
    private DeviceRegionMechanism? deviceRegionMechanism;
    private bool isFirstSession;

    public IFirebaseMessagingService? FirebaseMessaging { get; private set; }

    public IFirebaseInAppMessagingService? FirebaseInAppMessaging { get; private set; }

    public IFirebaseCrashlyticsService? FirebaseCrashlytics { get; private set; }

    /// <summary>
    /// Null before the start, after destruction or without the service; the static crash calls then
    /// do nothing.
    /// </summary>
    private static IFirebaseCrashlyticsService? Crashes => Running?.FirebaseCrashlytics;

    private void Start()
    {
        Item.AddChild<FirebaseManager>();
        FirebaseBinding.RequestAppInstanceId();
        // The default of 1 marks a device that has never stored the key. The 0 written next makes
        // later runs read false, while the field keeps the answer for this run.
        isFirstSession = Preferences.GetInt(FirstSessionKey, 1) == 1;
        Preferences.Set(FirstSessionKey, 0);
        noAds = Preferences.GetInt(NoAdsKey) == 1;

        UntilDestroyed.Add(Consents.Watch(CheckAndInitProviders));
        Item.AddChild<WhitelistMechanism>().Initialize();
        deviceRegionMechanism = Item.AddChild<DeviceRegionMechanism>();
        Item.AddChild<FirebaseRemoteConfig>();
        // Must be hooked before Initialize below, since this listener is what turns a successful
        // start into the first fetch.
        UntilDestroyed.Add(FirebaseRemoteConfig.FirebaseRemoteConfigInitializedSuccessfulEvent
            .Listen(FirebaseRemoteConfig.FetchFirebaseRemoteConfig));
        UntilDestroyed.Add(BackFromBackgroundEvent.Listen(FirebaseRemoteConfig.FetchFirebaseRemoteConfig));
        AppEvents.Paused += OnPaused;
        // AppEvents outlives this component, so the handler has to be taken off by hand.
        UntilDestroyed.Add(() => AppEvents.Paused -= OnPaused);

        InitBannerMechanism();
        CheckAndInitProviders();
        StartRoutine(WaitBeforeInitAdsProvider());
        // Needs the component added above: without an instance in its seat, the source would not
        // be initialised.
        FirebaseRemoteConfig.Initialize();
    }

    private void InitBannerMechanism() =>
        Item.AddChild<BannerMechanism>().BannerShowedEvent += () => Raise(Own.BannerDisplay);

    private void CheckAndInitProviders()
    {
        var analytics = Consents.Of(ConsentType.Analytics);
        var isGranted = analytics == ConsentStatus.Granted;
        // Only providers from an earlier pass are told here; those created below get the answer
        // through SetConsent before they initialise.
        tenjin?.ChangeConsent(isGranted);
        appsFlyer?.ChangeConsent(isGranted);
        // These start while the question is still open. The stand-ins record nothing; a real SDK must wait.
        if (analytics != ConsentStatus.Denied)
        {
            if (tenjin is null) InitTenjin(isGranted);
            if (appsFlyer is null) InitAppsFlyer(isGranted);
            if (FirebaseInAppMessaging is null) InitInAppMessaging();
        }
        // A service that is not there yet leaves null, so the next pass asks again.
        FirebaseMessaging ??= Core.GetService<IFirebaseMessagingService>();
        FirebaseCrashlytics ??= Core.GetService<IFirebaseCrashlyticsService>();
        // While the answer is unknown neither call is made, so both services keep the setting they
        // have.
        if (analytics != ConsentStatus.Unknown)
        {
            FirebaseBinding.SetConsent(isGranted);
            FirebaseCrashlytics?.SetCrashlyticsCollectionEnabled(isGranted);
        }

        var social = OutsideWorld.Current.Social;
        // The first pass initialises and OnFbInitComplete leads back here; that pass takes the
        // upper branch, which ends the circle.
        if (social.IsInitialized) social.SetDataProcessingOptions([]);
        else social.Initialize(GetLocalParameter("Facebook_appId"), OnFbInitComplete);
        if (isGranted) analyticsTracker.TrackNoTablet();
    }

    private void InitTenjin(bool hasConsent)
    {
        tenjin = Item.AddChild<TenjinProvider>();
        tenjin.SetConsent(hasConsent);
        tenjin.Initialize(GetLocalParameter("TENJIN_API_KEY"));
    }

    private void InitAppsFlyer(bool hasConsent)
    {
        appsFlyer = Item.AddChild<AppsFlyerProvider>();
        appsFlyer.SetConsent(hasConsent);
        appsFlyer.Initialize(GetLocalParameter("AppsFlyer_appId"), GetLocalParameter("AppsFlyer_devKey"));
    }

    private void InitInAppMessaging()
    {
        FirebaseInAppMessaging = Core.GetService<IFirebaseInAppMessagingService>();
        // Depends on the consent to profiling, not on the one to analytics that let this method
        // run.
        if (Consents.AreGranted(ConsentType.Profiling)) FirebaseInAppMessaging?.SetAutomaticDataCollectionEnabled(true);
    }

    private void OnFbInitComplete()
    {
        Raise(Own.FbInitComplete);
        // The callback may come after the SDK was destroyed, or a listener may have destroyed it
        // just now; no children may be added then.
        if (!IsDestroyed) CheckAndInitProviders();
    }

    private void OnPaused(bool isPaused)
    {
        // Listeners include the remote parameters, so each return to the game also fetches them
        // anew.
        if (!isPaused) Raise(Own.BackFromBackground);
    }
}
