/*
 * Show ends a video in one of two ways: by a delayed answer with the configured result, or by what
 * the player does on the AdvertPanel. Both lead through showEvent to End, which updates the state
 * and then raises the event of that outcome.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;
using Trelvane.TestPlugins.Utilities;
using Wordtug.Services.Adverts;
using Wordtug.Services.Outside;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>A rewarded video that ends as the node says, or as the player ends it on the advert panel.</summary>
public sealed class Video : TestPlugin, IVideo
{
    private const string Provider = "TestVideo";

    private TestEvent showEvent = new();

    public event Action<string>? ShowingStart;
    public event Action<string>? Watched;
    public event Action<string>? ShowingSuccess;
    public event Action<string>? ShowingFail;
    public event Action<string>? ShowingCancel;
    /// <summary>
    /// Keeps no handlers and is never raised, so availability has to be asked for with IsAvailable.
    /// </summary>
    public event Action<string, bool>? AvailabilityChange { add { } remove { } }

    public IAdInfo? LastShown { get; private set; }
    public string? ShownVariant { get; private set; }

    public bool IsShowing { get; private set; }

    public void Show(string variant = "", string? placement = null)
    {
        // Both are read before anything changes, since the next line sets IsShowing to true.
        var (wasShowing, isConfigured) = (IsShowing, configNode is not null);
        (ShownVariant, IsShowing) = (variant, true);
        ShowingStart?.Invoke(variant);
        // A field, so that a panel opened by an earlier Show ends the newest request: if "b" is
        // asked for while the panel of "a" is up, the end is reported for "b". The listeners are
        // read only when the outcome comes, so handlers added after Show are called too.
        showEvent = new TestEvent(Succeed, () => End(null, ShowingFail), () => End(null, ShowingCancel));
        // Only a configured Success with showsPanel opens the panel. With showsPanel and a
        // configured Fail, for example, the delayed answer reports the failure and no panel
        // appears.
        if (configNode?.ads.video is not { } config) Utils.InvokeAfterRealtimeRandom(Succeed, 0.3f, 0.5f);
        else if (config is not { showsPanel: true, showVideoResult: ActionResultExtended.Success })
            AnswerLater(() => showEvent.PerformAction(config.showVideoResult));
        else if (!wasShowing)   // a panel that is up serves the newer request
            AdvertPanel.Show(AdvertKind.Video, end => showEvent.PerformAction(ResultOf(end)),
                watched: () => Watched?.Invoke(variant));

        void Succeed() => End(Provider, ShowingSuccess);

        void End(string? provider, Action<string>? listeners)
        {
            // Without a node at the time of Show, ShownVariant keeps its value after the end.
            if (isConfigured) ShownVariant = null;
            (IsShowing, LastShown) = (false, new AdInfo(provider, variant));
            listeners?.Invoke(variant);
        }
    }

    public void Cache(string variant) => Log.InfoFormat("Cache video '{0}'", variant);

    /// <summary>
    /// The order of the cases matters: isAvailable set to false wins over showsPanel, and the
    /// "nofill" setting counts only for videos on the panel.
    /// </summary>
    public bool IsAvailable(string variant) => configNode?.ads.video switch
    {
        null => true,
        { isAvailable: false } => false,
        { showsPanel: true } => OutsideWorld.Current.Settings.Adverts != AdvertOutcome.NoFill,
        _ => true,
    };

    /// <summary>
    /// An end that is neither watched nor cancelled counts as a failure.
    /// </summary>
    private static ActionResultExtended ResultOf(AdvertEnd end) => end switch
    {
        AdvertEnd.Watched => ActionResultExtended.Success,
        AdvertEnd.Cancelled => ActionResultExtended.Cancel,
        _ => ActionResultExtended.Fail,
    };
}
