namespace Trelvane.ServerTime;

/// <summary>How to ask for the time, and who hears what came of it.</summary>
/// <param name="RetryAttemptsLeft">How often to ask; below 0 the attempts never end.</param>
/// <param name="RetryInterval">The seconds between them.</param>
/// <param name="SuccessCallback">Called with the first answer.</param>
/// <param name="FailureCallback">Called after the last attempt.</param>
public sealed record RequestConfiguration(
    int RetryAttemptsLeft, float RetryInterval = 0.5f, Action? SuccessCallback = null, Action? FailureCallback = null);
