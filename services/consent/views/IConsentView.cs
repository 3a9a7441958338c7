using System.Threading.Tasks;

namespace Trelvane.Privacy;

/// <summary>Asks the player for consent. The service makes a new one for each showing.</summary>
public interface IConsentView
{
    ConsentType SupportedConsentTypes { get; }

    /// <param name="statuses">The types to ask for, with the answers so far.</param>
    Task<ConsentViewResult> Show(IReadOnlyList<ConsentAnswer> statuses);
}
