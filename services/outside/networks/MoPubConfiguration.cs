namespace Wordtug.Services.Outside;

/// <summary>What the SDK behind <see cref="IMoPubSdk"/> starts with.</summary>
public sealed record MoPubConfiguration(
    string AdUnitId, MoPubLogLevel LogLevel, IReadOnlyList<MediatedNetwork> MediatedNetworks);

/// <summary>A network that the SDK asks for adverts, with the settings of its adapter.</summary>
public sealed record MediatedNetwork(string AdapterClassName, IReadOnlyDictionary<string, string> Configuration);

public enum MoPubLogLevel
{
    Debug = 20,
    Info = 30,
    None = 70,
}
