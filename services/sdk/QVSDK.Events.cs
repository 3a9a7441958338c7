using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

// The events can be listened to before the SDK starts, and report adverts whoever asked for them.
public sealed partial class QVSDK
{
    /// <summary>A video has earned its reward, but may still be open.</summary>
    public static ISignal<Action> VideoWatchedEvent => Own.VideoWatched;

    public static ISignal<Action> VideoSuccessEvent => Own.VideoSuccess;
    public static ISignal<Action> VideoFailEvent => Own.VideoFail;
    public static ISignal<Action> VideoCancelEvent => Own.VideoCancel;
    public static ISignal<Action> VideoDisplayEvent => Own.VideoDisplay;
    public static ISignal<Action> VideoClickEvent => Own.VideoClick;
    public static ISignal<Action> InterstitialCloseEvent => Own.InterstitialClose;
    public static ISignal<Action> InterstitialDisplayEvent => Own.InterstitialDisplay;
    public static ISignal<Action> InterstitialClickEvent => Own.InterstitialClick;
    public static ISignal<Action> InterstitialFailEvent => Own.InterstitialFail;
    public static ISignal<Action> BannerDisplayEvent => Own.BannerDisplay;

    /// <summary>The advert provider is about to be chosen.</summary>
    public static ISignal<Action> InitializationStartEvent => Own.InitializationStart;

    /// <summary>The window was restored.</summary>
    public static ISignal<Action> BackFromBackgroundEvent => Own.BackFromBackground;

    /// <summary>The social SDK is initialised.</summary>
    public static ISignal<Action> FbInitComplete => Own.FbInitComplete;

    private static State Own => Stage.Current.Own<State>();

    private static void Raise(Signal<Action> signal) => Guard.Each(signal.Listeners, listener => listener());

    private static void RaiseNextFrame(Signal<Action> signal) => Later.NextFrame(() => Raise(signal));

    private sealed class State
    {
        public readonly Signal<Action> VideoWatched = new(), VideoSuccess = new(), VideoFail = new(),
            VideoCancel = new(), VideoDisplay = new(), VideoClick = new(), InterstitialClose = new(),
            InterstitialDisplay = new(), InterstitialClick = new(), InterstitialFail = new(), BannerDisplay = new(),
            InitializationStart = new(), BackFromBackground = new(), FbInitComplete = new();

        public QVSDK? Instance;
        public PublisherConfiguration? Configuration;
    }
}
