using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wordtug.Services.Outside;

/// <summary>
/// How the stand-ins behave, and the few addresses that the game knows. The file explains each value.
/// </summary>
public sealed record OutsideSettings
{
    private const string Path = "Outside/settings";

    private static readonly JsonSerializerOptions format = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public AdvertOutcome Adverts { get; init; }
    public float LoadSeconds { get; init; }
    public float VideoSeconds { get; init; }
    public float InterstitialSeconds { get; init; }
    public float RemoteSeconds { get; init; }
    public string ConversionData { get; init; } = "";
    public string ApplicationId { get; init; } = "";
    public string StorePage { get; init; } = "";
    public string StoreHost { get; init; } = "";
    public string RevenueEndpoint { get; init; } = "";

    /// <summary>Reads the packaged settings.</summary>
    public static OutsideSettings Read() =>
        JsonSerializer.Deserialize<OutsideSettings>(Resources.Text(Path) ?? "null", format)
        ?? throw new FileNotFoundException($"There are no settings '{Path}'.");

    /// <summary>The settings with the start options laid over them.</summary>
    public OutsideSettings With(StartOptions options) =>
        options.Adverts is { } name ? this with { Adverts = Enum.Parse<AdvertOutcome>(name, ignoreCase: true) } : this;
}
