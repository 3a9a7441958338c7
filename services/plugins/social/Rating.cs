/*
 * Simulates a visit to a rating page: OpenRatePage announces the page at once, and End later
 * reports the outcome, first to the caller's callback and then through RatingSuccess or
 * RatingFail.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;
using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins.Social;

/// <summary>A rating page that opens nothing and ends as the node says.</summary>
public sealed class Rating : TestPlugin, IRating
{
    private Action<bool>? ratingCallback;

    public event Action? RatingPageOpened;
    public event Action? RatingSuccess;
    public event Action? RatingFail;

    public bool IsAvailable() => configNode?.social.rating.isAvailable ?? false;

    public void OpenRatePage(Action<bool>? callback)
    {
        ratingCallback = callback;
        RatingPageOpened?.Invoke();
        var showEvent = new TestEvent(() => End(hasRated: true), () => End(hasRated: false));
        // With a node, ratingResult is read when the action runs, not now. Without one, the visit
        // counts as rated after a random delay between 0.3 and 0.5.
        if (configNode is { } node) AnswerLater(() => showEvent.PerformAction(node.social.rating.ratingResult));
        else Utils.InvokeAfterRealtimeRandom(() => End(hasRated: true), 0.3f, 0.5f);
    }

    private void End(bool hasRated)
    {
        ratingCallback?.Invoke(hasRated);
        (hasRated ? RatingSuccess : RatingFail)?.Invoke();
    }
}
