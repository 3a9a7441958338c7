using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Starts the second attribution SDK with the player's consent, and counts its starts.</summary>
public sealed class TenjinProvider(ITenjinSdk sdk)
{
    private const string SessionNumberKey = "qvsdk_tenjin_session_number";

    private bool hasGdprConsent;

    /// <summary>In game seconds.</summary>
    public double InitializationTime { get; private set; }

    /// <summary>Before the start; afterwards <see cref="ChangeConsent"/> tells the SDK too.</summary>
    public void SetConsent(bool hasConsent) => hasGdprConsent = hasConsent;

    public void Initialize(string apiKey)
    {
        sdk.SetApiKey(apiKey);
        ChangeConsent(hasGdprConsent);
        Preferences.Set(SessionNumberKey, Preferences.GetInt(SessionNumberKey) + 1);
        InitializationTime = GameTime.Now;
        sdk.Connect();
    }

    public void ChangeConsent(bool hasConsent)
    {
        hasGdprConsent = hasConsent;
        if (hasConsent) sdk.OptIn();
        else sdk.OptOut();
    }
}
