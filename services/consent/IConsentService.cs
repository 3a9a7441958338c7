using System.Threading.Tasks;

namespace Trelvane.Privacy;

/// <summary>Keeps the player's answer for each type of consent, and asks for those that are missing.</summary>
[ServiceIdentifyingType]
public interface IConsentService : ICoreService
{
    /// <summary>A view changed the answer for one single type.</summary>
    event Action<ConsentType, ConsentStatus>? ConsentStatusChanged;

    /// <summary>The answer for exactly one type; a set of types has none.</summary>
    ConsentStatus GetConsentStatus(ConsentType consentType);

    /// <summary>Writes the answer for every type of the set, without raising the event and without saving.</summary>
    void SetConsentStatus(ConsentType consentType, ConsentStatus consentStatus);

    /// <summary>Shows the configured views of these types one after another, then applies all their answers.</summary>
    Task<ConsentViewResult> AskForConsentAsync(ConsentType consentType);

    /// <summary>Shows the view in which all answers can be changed, and applies them.</summary>
    Task<ConsentViewResult> OpenConsentManagementAsync();
}
