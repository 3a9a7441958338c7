/*
 * Holds one section of settings for each simulated social plug-in, which reads its values as it is
 * asked. Facebook also writes to its section, so that part is live state as well as configuration.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>What the simulated social plug-ins answer.</summary>
public sealed class SocialConfig
{
    public FacebookConfig facebook = new();
    public TwitterConfig twitter = new();
    public WhatsappConfig whatsapp = new();
    public SmsConfig sms = new();
    public MailConfig mail = new();
    public RatingConfig rating = new();
}

public sealed class FacebookConfig
{
    public bool isAvailable, isInitialized, isLoggedIn;
    public string userId = "FacebookUserId";
    public string userName = "FacebookUser";
    public ActionResult loginResult = ActionResult.Fail;
    /// <summary>
    /// Handed to LoginSuccess as it stands, so handlers get null unless it is set.
    /// </summary>
    public FacebookLoginResult? loginResultData;
    public ActionResult inviteResult = ActionResult.Fail;
    public ActionResult appRequestResult = ActionResult.Fail;
}

public sealed class TwitterConfig
{
    /// <summary>
    /// canTweet decides only what CanTweet answers; Tweet writes its line either way.
    /// </summary>
    public bool canTweet, isFollowed;
    public ActionResult followResult = ActionResult.Fail;
    public ActionResult followCheckResult = ActionResult.Fail;
}

public sealed class WhatsappConfig
{
    public bool isAvailable;
}

public sealed class SmsConfig
{
    public bool isAvailable, showComposerResult;
}

/// <summary>
/// Empty because Mail reads no settings.
/// </summary>
public sealed class MailConfig;

public sealed class RatingConfig
{
    public bool isAvailable = true;
    /// <summary>
    /// Without an initializer this starts as the ActionResult whose value is 0, not as an explicit
    /// Fail like the results above.
    /// </summary>
    public ActionResult ratingResult;
}
