namespace Wordtug.Services.Consent;

/// <summary>
/// Asks the player to accept the terms. It reports its end to the proxy of the privacy-policy view, and only when the
/// player has accepted.
/// </summary>
public interface IPrivacyPopup
{
    /// <param name="pausesGame">Game time and sound stand still behind the popup.</param>
    void Configure(bool pausesGame);

    void Show(PrivacyPopupTexts texts);
}

/// <summary>What the privacy popup says, already translated, and where its two links lead.</summary>
public sealed record PrivacyPopupTexts(
    string Title, string Body, string TermsLabel, string PrivacyLabel, string AcceptLabel,
    string? TermsAddress, string? PrivacyAddress);
