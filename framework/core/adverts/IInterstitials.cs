namespace Trelvane.Advertisements;

/// <summary>
/// Full-screen adverts, one at a time. Events carry the key; none when somebody else asked the plug-in.
/// </summary>
public interface IInterstitials
{
    event Action<string?>? WillShow;
    event Action<string?>? ShowFailed;
    event Action<string?>? Hidden;

    /// <summary>Calls back once: true when it was shown and closed, false when it was refused or failed.</summary>
    void Show(string interstitialKey, Action<bool>? callback = null);

    void Cache(string interstitialKey);
}
