using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Starts the second attribution SDK with the player's consent, and counts its starts.</summary>
public sealed class TenjinProvider : FrameBehaviour
{
    private const string SessionNumberKey = "qvsdk_tenjin_session_number";

    private readonly ITenjinSdk tenjinInstance = OutsideWorld.Current.Tenjin;
    private bool hasGdprConsent;

    /// <summary>In game seconds.</summary>
    public double initializationTime { get; private set; }

    /// <summary>Before the start; afterwards <see cref="ChangeConsent"/> tells the SDK too.</summary>
    public void SetConsent(bool hasConsent) => hasGdprConsent = hasConsent;

    public void Initialize(string tenjinApiKey)
    {
        tenjinInstance.SetApiKey(tenjinApiKey);
        ChangeConsent(hasGdprConsent);
        Preferences.Set(SessionNumberKey, Preferences.GetInt(SessionNumberKey) + 1);
        initializationTime = GameTime.Now;
        tenjinInstance.Connect();
    }

    public void ChangeConsent(bool hasConsent)
    {
        hasGdprConsent = hasConsent;
        if (hasConsent) tenjinInstance.OptIn();
        else tenjinInstance.OptOut();
    }
}
