namespace Trelvane.Web;

/// <summary>What came of a request.</summary>
/// <param name="Success">Whether the server answered that all is well.</param>
/// <param name="Code">The HTTP status; 0 when no server answered.</param>
/// <param name="Message">Why it failed.</param>
/// <param name="Text">The body, also that of a refusal.</param>
public sealed record WebResponse(bool Success, int Code, string Message, string? Text = null);
