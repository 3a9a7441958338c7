namespace Pellucor.Quickvale;

/// <summary>The version that the SDK tells advert networks.</summary>
public static class QVSDKVersion
{
    public const string Version = "1.20.1";
}
