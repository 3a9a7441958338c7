using System.Threading.Tasks;

namespace Trelvane.Privacy;

/// <summary>Shows nothing: the answer for the advertising identifier is a setting of the system.</summary>
public sealed class AdvertisingIdentifierConsentView : IConsentView
{
    public ConsentType SupportedConsentTypes => ConsentType.AdvertisingIdentifier;

    public Task<ConsentViewResult> Show(IReadOnlyList<ConsentAnswer> statuses) =>
        Task.FromResult(new ConsentViewResult(statuses));
}
