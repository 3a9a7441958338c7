/*
 * Logs tweets and simulates following a user. Follow and CheckTwitterFollow each join the caller's
 * callback with the matching event in a TestEvent, then give AnswerLater an action that performs
 * the configured result. A successful Follow leaves isFollowed as it was, so a later check still
 * reports the configured value.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;

namespace Trelvane.TestPlugins.Social;

/// <summary>Writes tweets to the log; following ends as the node says.</summary>
public sealed class Twitter : TestPlugin, ITwitter
{
    private TestEvent followEvent = new(), followCheckEvent = new();

    public event Action<string>? FollowSuccess;
    public event Action<string>? FollowFail;
    public event Action<string, bool>? FollowCheckSuccess;
    public event Action<string>? FollowCheckFail;

    public bool CanTweet() => configNode?.social.twitter.canTweet ?? false;

    public void Tweet(string status, string? imagePath = null, string? link = null) =>
        Log.InfoFormat("Tweet {0}", status);

    public void TweetWithImageUrl(string status, string imageUrl, string link) => Tweet(status);

    public void Follow(string user, Action<string>? succeeded, Action<string>? failed)
    {
        if (configNode is not { } node)
        {
            AnswerLater(() => failed?.Invoke(user));
            return;
        }
        // The delegates are joined when the outcome runs, so handlers subscribed during the wait
        // are included, after the caller's own callback. If both are null, the sum is null and
        // nothing is called.
        followEvent = new TestEvent(
            () => (succeeded + FollowSuccess)?.Invoke(user),
            () => (failed + FollowFail)?.Invoke(user));
        AnswerLater(() => followEvent.PerformAction(node.social.twitter.followResult));
    }

    public void CheckTwitterFollow(string user, Action<string, bool>? succeeded, Action<string>? failed)
    {
        if (configNode is not { } node)
        {
            AnswerLater(() => FollowCheckFail?.Invoke(user));
            return;
        }
        // followCheckResult says whether the check works, isFollowed what it finds: Success with
        // isFollowed false still calls succeeded, passing false.
        followCheckEvent = new TestEvent(
            () => (succeeded + FollowCheckSuccess)?.Invoke(user, node.social.twitter.isFollowed),
            () => (failed + FollowCheckFail)?.Invoke(user));
        AnswerLater(() => followCheckEvent.PerformAction(node.social.twitter.followCheckResult));
    }
}
