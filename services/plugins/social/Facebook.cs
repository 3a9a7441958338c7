/*
 * Simulates a Facebook account out of the configuration node, whose section is looked up at each
 * access. Log-ins, invitations and app requests share one path: Answer gives AnswerLater an action
 * that turns the configured result into a success or failure event. The log-in flag lives in the
 * node itself, so logging in and out writes to the configuration object. Without a node the
 * queries return false or an empty string, and those requests fail.
 */
using Trelvane.Plugins;
using Trelvane.TestPlugins.TestConfig;
using Trelvane.TestPlugins.Utilities;

namespace Trelvane.TestPlugins.Social;

/// <summary>A social network whose logins and invitations end as the node says.</summary>
public sealed class Facebook : TestPlugin, IFacebook
{
    public event Action? Initialized;
    public event Action<FacebookLoginResult?>? LoginSuccess;
    public event Action? LoginFail;
    public event Action? LogoutSuccess;
    public event Action? InviteSuccess;
    public event Action? InviteFail;
    public event Action? AppRequestSuccess;
    public event Action? AppRequestFail;
    public event Action<string>? FacebookUserNameDownloaded;

    public bool IsInitialized => Account?.isInitialized ?? false;

    public bool IsAvailable => Account?.isAvailable ?? false;

    private FacebookConfig? Account => configNode?.social.facebook;

    public bool IsLoggedIn() => Account?.isLoggedIn ?? false;

    public string GetUserId() => Account?.userId ?? "";

    public void GetUserName()
    {
        // The name is read when the delayed action runs, so a change made during the wait is
        // reported. Without an account no event follows.
        if (Account is { } account)
            Utils.InvokeAfterRealtimeRandom(() => FacebookUserNameDownloaded?.Invoke(account.userName), 0.1f, 0.2f);
    }

    public void AppRequest(string message, string[]? recipients, string data, string title, string[]? excludedIds,
        int maximumRecipients, FacebookRequestHandler? completed) =>
        Answer(account => account.appRequestResult, () => AppRequestSuccess?.Invoke(), () => AppRequestFail?.Invoke());

    public void Login() => Answer(account => account.loginResult, EnterAccount, () => LoginFail?.Invoke());

    public void Login(IReadOnlyList<string> permissions)
    {
        Log.Info(string.Join('\n', ["Facebook login with permissions:", .. permissions]));
        Login();
    }

    /// <summary>
    /// Ends at once, not through AnswerLater. The flag is cleared before the event, so a handler
    /// that asks IsLoggedIn gets false.
    /// </summary>
    public void Logout()
    {
        Account?.isLoggedIn = false;
        Log.Info("Facebook logout");
        LogoutSuccess?.Invoke();
    }

    public void Invite(string subject, string message, string link, IReadOnlyList<string>? recipients = null) =>
        Answer(account => account.inviteResult, () => InviteSuccess?.Invoke(), () => InviteFail?.Invoke());

    /// <summary>
    /// The handler receives null for both arguments whatever the path, so callers must cope with an
    /// empty answer.
    /// </summary>
    public void GraphRequest(string path, Plugins.HttpMethod method, IReadOnlyDictionary<string, string>? parameters,
        FacebookRequestHandler? completed) => AnswerLater(() => completed?.Invoke(null, null));

    public void Share(string subject, string link, string pictureUrl, string message) => Log.Info("Facebook share");

    public void ShareWithTexture(string subject, string link, Picture picture, string message) =>
        Log.Info("Facebook share with texture");

    public void Like() => Log.Info("Facebook like");

    public override void Initialize()
    {
        base.Initialize();
        // Subscribers must be attached before this call, and hear nothing if the node's
        // isInitialized is false.
        if (IsInitialized) Initialized?.Invoke();
    }

    /// <summary>
    /// The account is fixed at the call, but its result is read when the action runs: a loginResult
    /// changed from Fail to Success in between ends in EnterAccount.
    /// </summary>
    private void Answer(Func<FacebookConfig, ActionResult> resultOf, Action succeed, Action fail) =>
        AnswerLater(Account is { } account
            ? () => new TestEvent(succeed, fail).PerformAction(resultOf(account)) : fail);

    private void EnterAccount()
    {
        // Set before the event, so that LoginSuccess handlers already find IsLoggedIn true. The
        // data they receive may be null.
        Account?.isLoggedIn = true;
        LoginSuccess?.Invoke(Account?.loginResultData);
    }
}
