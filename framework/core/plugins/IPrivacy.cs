namespace Trelvane.Plugins.Privacy;

/// <summary>The consents that the plug-ins themselves have been given.</summary>
public interface IPrivacy : IPlugin
{
    event Action<bool>? ConsentForMultiplayerEvent;
    event Action? ConsentsReadyEvent;

    bool ConsentsReady { get; }

    bool HasConsent(ConsentType type);
    void ShowConsent(ConsentType type);
}

public enum ConsentType
{
    Analytics = 0,
    Iaps = 1,
    Multiplayer = 2,
    Advertisements = 3,
}
