namespace Wordtug.Services.Outside;

/// <summary>Counts installs and sessions. A real one must not connect before the player consents.</summary>
public interface ITenjinSdk
{
    void SetApiKey(string key);
    void OptIn();
    void OptOut();
    void Connect();
}
