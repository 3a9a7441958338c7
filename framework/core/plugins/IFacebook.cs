namespace Trelvane.Plugins;

/// <summary>
/// The end of a request to the social network: its answer as text and as an object, if there was one.
/// </summary>
public delegate void FacebookRequestHandler(string? text, object? result);

/// <summary>The social network: login, invitations and sharing.</summary>
public interface IFacebook : IPlugin
{
    event Action? Initialized;
    event Action<FacebookLoginResult?>? LoginSuccess;
    event Action? LoginFail;
    event Action? LogoutSuccess;
    event Action? InviteSuccess;
    event Action? InviteFail;
    event Action? AppRequestSuccess;
    event Action? AppRequestFail;
    event Action<string>? FacebookUserNameDownloaded;

    bool IsInitialized { get; }
    bool IsAvailable { get; }

    bool IsLoggedIn();
    string GetUserId();

    /// <summary>The name arrives through <see cref="FacebookUserNameDownloaded"/>.</summary>
    void GetUserName();

    void AppRequest(string message, string[]? recipients, string data, string title, string[]? excludedIds,
        int maximumRecipients, FacebookRequestHandler? completed);

    void Login();
    void Login(IReadOnlyList<string> permissions);
    void Logout();
    void Invite(string subject, string message, string link, IReadOnlyList<string>? recipients = null);

    void GraphRequest(
        string path, HttpMethod method, IReadOnlyDictionary<string, string>? parameters,
        FacebookRequestHandler? completed);

    void GraphRequest(string path, HttpMethod method, FacebookRequestHandler? completed) =>
        GraphRequest(path, method, null, completed);

    void GraphRequest(string path, FacebookRequestHandler? completed) => GraphRequest(path, HttpMethod.Get, completed);

    void Share(string subject, string link, string pictureUrl, string message);
    void ShareWithTexture(string subject, string link, Picture picture, string message);
    void Like();
}

public enum HttpMethod
{
    Get = 0,
    Post = 1,
}

/// <summary>What a successful login hands to the game.</summary>
public sealed class FacebookLoginResult
{
    public FacebookAccessToken? accessToken;
}

/// <summary>Whose account the game may use, for what and until when.</summary>
public sealed class FacebookAccessToken
{
    public string tokenString = "", userId = "";
    public DateTime expirationTime;
    public List<string> permissions = [];

    public string UserId => userId;
}
