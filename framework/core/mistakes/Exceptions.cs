namespace Trelvane;

/// <summary>Reports mistakes of programmers. The configuration decides whether they stop the caller.</summary>
public static class Exceptions
{
    private const string ThrowExceptionsPropertyPath = "throwExceptions";

    private static SmartProperty<string> throwExceptionsProperty = new("false");

    /// <summary>Raised for every mistake that does not stop its caller.</summary>
    public static event Action<Exception>? WouldThrow;

    // Until the services start, mistakes in the configuration are only logged.
    private static bool IsThrowing => throwExceptionsProperty.Value.Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>Follows the setting of the "diagnostics" node; without one, mistakes stop their callers.</summary>
    public static void Initialize(PropertyTree? diagnosticsTree) =>
        throwExceptionsProperty = diagnosticsTree?.GetProperty(ThrowExceptionsPropertyPath) ?? new("true");

    /// <summary>Only logs mistakes again, as before the start.</summary>
    public static void Deinitialize() => throwExceptionsProperty = new("false");

    /// <summary>Throws the exception, or logs it and returns; the caller then goes on with its empty result.</summary>
    public static void Throw(Exception error)
    {
        if (IsThrowing) throw error;
        WouldThrow?.Invoke(error);
        EngineLog.Error($"Exception has not been thrown! {error.Message}");
    }
}
