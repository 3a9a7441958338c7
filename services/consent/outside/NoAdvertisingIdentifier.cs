using System.Collections;
using Trelvane;

namespace Wordtug.Services.Consent;

/// <summary>A desktop has no advertising identifier, so tracking is off.</summary>
internal sealed class NoAdvertisingIdentifier : IAdvertisingIdentifier
{
    public bool Request(Action<AdvertisingIdentifierAnswer> answered)
    {
        Stage.Current.Routines.Start(Answer(answered));
        return true;
    }

    // The consent question waits for this answer, and so appears only when translations and drawing work.
    private static IEnumerator Answer(Action<AdvertisingIdentifierAnswer> answered)
    {
        do yield return null;
        while (!Core.IsInitialized);
        answered(new AdvertisingIdentifierAnswer("", IsTrackingEnabled: false));
    }
}
