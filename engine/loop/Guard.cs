namespace Wordtug.Engine;

/// <summary>Keeps one failing listener from stopping the others.</summary>
public static class Guard
{
    /// <summary>Calls every listener of an event; a failure is logged and the next one is called.</summary>
    public static void Each<T>(T? listeners, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, listener.Target);
            }
    }
}
