using System.Numerics;

namespace Trelvane.Plugins;

/// <summary>The ways in which the player can tell others of the game.</summary>
public interface ISocial : IPlugin
{
    IFacebook Facebook { get; }
    ITwitter Twitter { get; }
    ISms Sms { get; }
    IMail Mail { get; }
    IWhatsapp Whatsapp { get; }
    IRating Rating { get; }

    void OpenSharePanel(string[] messages, string mailTitle, Vector2 screenPosition);
    void OpenSharePanel(string message, Picture picture, string mailTitle);
}

/// <summary>Short public messages, and following their authors. Callbacks and events carry the user.</summary>
public interface ITwitter : IPlugin
{
    event Action<string>? FollowSuccess;
    event Action<string>? FollowFail;
    event Action<string, bool>? FollowCheckSuccess;
    event Action<string>? FollowCheckFail;

    bool CanTweet();
    void Tweet(string status, string? imagePath = null, string? link = null);
    void TweetWithImageUrl(string status, string imageUrl, string link);
    void Follow(string user, Action<string>? succeeded, Action<string>? failed);
    void CheckTwitterFollow(string user, Action<string, bool>? succeeded, Action<string>? failed);
}

/// <summary>Opens the system's editor for a text message.</summary>
public interface ISms : IPlugin
{
    bool IsAvailable();
    bool ShowComposer(string body);
    bool ShowComposer(string[] recipients, string body);
}

/// <summary>Opens the system's editor for a mail.</summary>
public interface IMail : IPlugin
{
    void ShowComposer(string address, string subject, string text, bool isHtml);
    void ShowComposer(string address, string subject, string text, string imageUrl);
}

/// <summary>Hands a message to the messenger.</summary>
public interface IWhatsapp : IPlugin
{
    bool IsAvailable();
    void SendMessage(string message);
}

/// <summary>The store's page on which the player rates the game.</summary>
public interface IRating : IPlugin
{
    event Action? RatingPageOpened;
    event Action? RatingSuccess;
    event Action? RatingFail;

    bool IsAvailable();
    void OpenRatePage(Action<bool>? callback);
}
