namespace Wordtug.Services.Consent;

/// <summary>The system's identifier for adverts, and its setting of whether they may track the player.</summary>
public interface IAdvertisingIdentifier
{
    /// <summary>False when the system cannot be asked; then no answer comes.</summary>
    bool Request(Action<AdvertisingIdentifierAnswer> answered);
}

public sealed record AdvertisingIdentifierAnswer(string Identifier, bool IsTrackingEnabled, string Error = "");
