namespace Wordtug.Engine;

/// <summary>Keeps one failing handler from stopping the others.</summary>
public static class Guard
{
    /// <summary>Calls every handler of an event; a failure is logged and the next one is called.</summary>
    public static void Each<T>(T? handlers, Action<T> call) where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                call(handler);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, handler.Target);
            }
    }
}
