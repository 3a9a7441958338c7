using Trelvane;
using Trelvane.Privacy;

namespace Pellucor.Quickvale;

/// <summary>The player's answers as the SDK reads them. Without a consent service all are unknown.</summary>
internal static class Consents
{
    public static IConsentService? Service => Core.GetService<IConsentService>();

    public static ConsentStatus Of(ConsentType type) => Service?.GetConsentStatus(type) ?? ConsentStatus.Unknown;

    public static bool AreGranted(params ConsentType[] types) => types.All(type => Of(type) == ConsentStatus.Granted);

    /// <summary>Calls back after every change of an answer, until the returned ending.</summary>
    public static IDisposable Watch(Action changed)
    {
        var service = Service;
        service?.ConsentStatusChanged += Tell;
        return new Ending(() => service?.ConsentStatusChanged -= Tell);

        void Tell(ConsentType type, ConsentStatus status) => changed();
    }
}
