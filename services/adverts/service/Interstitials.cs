using System.Globalization;
using Trelvane.Plugins;

namespace Trelvane.Advertisements;

/// <summary>Shows the plug-in's interstitials by key, one at a time and only at every so many requests.</summary>
public sealed class Interstitials : IInterstitials
{
    private const string IntervalKeyAppendix = "_interval";

    private readonly Dictionary<string, InterstitialData> interstitialData = [];
    private readonly Endings untilStopped = new();
    private bool isInitialized;
    private InterstitialsConfig interstitialsConfig = new();
    private Request? currentInterstitial;

    public event Action<string?>? WillShow;
    public event Action<string?>? ShowFailed;
    public event Action<string?>? Hidden;

    private static IInterstitial Plugin => AdvertsService.Plugin.Interstitial;

    public void Initialize(InterstitialsConfig config)
    {
        if (isInitialized) return;
        (interstitialsConfig, isInitialized) = (config, true);
        var plugin = Plugin;
        foreach (var entry in config.configs)
        {
            interstitialData[entry.key] = new InterstitialData();
            plugin.Cache(entry.pmVariant);
        }
        plugin.InterstitialWillShow += Begin;
        plugin.InterstitialHide += Close;
        plugin.InterstitialShowFail += Fail;
        untilStopped.Add(() =>
        {
            plugin.InterstitialWillShow -= Begin;
            plugin.InterstitialHide -= Close;
            plugin.InterstitialShowFail -= Fail;
        });
    }

    public void Deinitialize()
    {
        untilStopped.EndAll();
        isInitialized = false;
    }

    public void Show(string interstitialKey, Action<bool>? callback = null)
    {
        Log.InfoFormat("Interstitials.Show {0}", interstitialKey);
        if (Admit(interstitialKey) is not { } entry)
        {
            callback?.Invoke(false);
            return;
        }
        Log.InfoFormat("Display interstitial '{0}'", entry.key);
        currentInterstitial = new Request(entry, callback);
        Plugin.Cache(entry.pmVariant);
        Plugin.ShowCached(entry.pmVariant);
    }

    public void Cache(string interstitialKey)
    {
        if (Core.Adverts.DisplayRestrictions.IsLocked || Find(interstitialKey) is not { } entry) return;
        Log.InfoFormat("Cache interstitial '{0}'", interstitialKey);
        Plugin.Cache(entry.pmVariant);
    }

    /// <summary>The entry to show now; none when the request is refused, and the log says why.</summary>
    private InterstitialConfig? Admit(string key)
    {
        if (!isInitialized) return null;
        if (Core.Adverts.DisplayRestrictions.IsLocked)
            Log.WarningFormat("Cannot show interstitial '{0}', displaying adverts is blocked", key);
        else if (Find(key) is not { } entry)
            Log.WarningFormat("Interstitials '{0}' is not configured", key);
        else if (!CountRequest(entry))
            Log.InfoFormat("Cannot show interstitial '{0}'. Interval of '{1}' was not yet reached.", key,
                entry.interval);
        else if (currentInterstitial is not null)
            Log.InfoFormat(
                "Cannot show interstitial '{0}'. Another show interstitial is currently being processed.", key);
        else
            return entry;
        return null;
    }

    private InterstitialConfig? Find(string key) => interstitialsConfig.configs.Find(entry => entry.key == key);

    /// <summary>Answers whether this request is the last of its interval.</summary>
    private bool CountRequest(InterstitialConfig entry)
    {
        var remote = Core.Plugins?.Config.GetParameter((entry.key + IntervalKeyAppendix).ToUpperInvariant(), "");
        var interval = int.TryParse(remote, CultureInfo.InvariantCulture, out var parsed)
            ? (uint)parsed : entry.interval;
        return interval == 0 || !interstitialData.TryGetValue(entry.key, out var data)
            || ++data.callCount % interval == 0;
    }

    private void Begin(string variant)
    {
        Log.InfoFormat("InterstitialOnInterstitialWillShow '{0}'", variant);
        AdvertsService.ShowActivity(transition: false);
        Guard.Each(WillShow, listener => listener(currentInterstitial?.Entry.key));
    }

    private void Close(string variant)
    {
        Log.InfoFormat("InterstitialOnInterstitialHide {0}", variant);
        End(wasShown: true);
    }

    private void Fail(string variant)
    {
        Log.InfoFormat("InterstitialOnInterstitialShowFail {0}", variant);
        End(wasShown: false);
    }

    // The caller hears last, because it may ask for the next interstitial at once.
    private void End(bool wasShown)
    {
        var ended = currentInterstitial;
        currentInterstitial = null;
        AdvertsService.HideActivity(transition: false);
        if (ended is not null) Plugin.Cache(ended.Entry.pmVariant);
        Guard.Each(ended?.showCallback, listener => listener(wasShown));
        Guard.Each(wasShown ? Hidden : ShowFailed, listener => listener(ended?.Entry.key));
    }

    private sealed record Request(InterstitialConfig Entry, Action<bool>? showCallback);

    private sealed class InterstitialData
    {
        public int callCount;
    }
}
