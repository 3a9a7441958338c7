/*
 * Show announces the advert, marks it as shown and leaves the ending to a delayed answer. That
 * answer runs Succeed or Fail, which set the state before they raise their event, so listeners
 * read the finished state. LastShown then tells the outcome: it names the provider after a success
 * and none after a failure.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;
using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>Reports an interstitial as closed or failed after a moment, and draws none.</summary>
public sealed class Interstitial : TestPlugin, IInterstitial
{
    private const string Provider = "TestInterstitial";

    private string lastShownVariant = "";
    private TestEvent showEvent = new();

    public event Action<string>? InterstitialWillShow;
    public event Action<string>? InterstitialShowFail;
    public event Action<string>? InterstitialHide;

    public IAdInfo? LastShown { get; private set; }
    public string? ShownVariant { get; private set; }
    public bool IsShown { get; private set; }

    public void Show(string variant)
    {
        lastShownVariant = variant;
        // Raised before IsShown is set, so on a first Show a listener still reads false here.
        InterstitialWillShow?.Invoke(variant);
        IsShown = true;
        showEvent = new TestEvent(Succeed, Fail);
        // With a node the answer takes 0.2 to 0.5 seconds and follows the configured result;
        // without one it takes up to 0.8 seconds and is a success.
        if (configNode is { } node)
            AnswerLater(() => showEvent.PerformAction(node.ads.interstitial.showInterstitialResult));
        else
            Utils.InvokeAfterRealtimeRandom(Succeed, 0.2f, 0.8f);

        void Succeed()
        {
            (ShownVariant, IsShown, LastShown) = (variant, false, new AdInfo(Provider, lastShownVariant));
            InterstitialHide?.Invoke(variant);
        }

        void Fail()
        {
            (ShownVariant, IsShown, LastShown) = (null, false, new AdInfo(null, lastShownVariant));
            InterstitialShowFail?.Invoke(variant);
        }
    }

    public void ShowCached(string variant) => Show(variant);

    public void ShowMoreGames() => Log.Info("Show More Games");

    public bool IsMoreGamesAvailable() => configNode?.ads.interstitial.isMoreGamesAvailable ?? true;

    public void Cache(string variant) => Log.InfoFormat("Cache interstitial {0}", variant);

    /// <summary>Reports the last interstitial as closed at once.</summary>
    public void Hide()
    {
        // Relies on lastShownVariant, which Show sets at its start, because ShownVariant is null
        // after a failure.
        LastShown = new AdInfo(Provider, lastShownVariant);
        InterstitialHide?.Invoke(lastShownVariant);
    }
}
