namespace Wordtug.Services.Adverts;

/// <summary>The adverts that fill the screen.</summary>
public enum AdvertKind
{
    /// <summary>Pays a reward at the end of its countdown, and can be closed at any time.</summary>
    Video,

    /// <summary>Pays nothing, and can be closed after its countdown.</summary>
    Interstitial,
}
