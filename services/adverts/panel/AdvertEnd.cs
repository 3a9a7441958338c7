namespace Wordtug.Services.Adverts;

/// <summary>How the showing of one advert ended.</summary>
public enum AdvertEnd
{
    /// <summary>Closed after its countdown; a video has earned its reward.</summary>
    Watched,

    /// <summary>A video was closed before the end of its countdown.</summary>
    Cancelled,

    /// <summary>Nothing was shown.</summary>
    Failed,
}
