using System.Threading;
using System.Threading.Tasks;

namespace Trelvane.Utility;

/// <summary>Runs code on other threads, and brings calls back to the main thread.</summary>
public static class ThreadUtility
{
    public static bool IsMainThread => Stage.Current.IsMainThread;

    /// <summary>Runs at once on the main thread; from any other it waits for the next frame, in order.</summary>
    public static void ExecuteOnMainThread(Action? callback)
    {
        if (callback is null) return;
        if (IsMainThread) callback();
        else Stage.Current.Post(callback);
    }

    /// <summary>Runs a method on a thread of its own, then the callback there too, whatever came of it.</summary>
    public static Thread RunMethodInThread(Action method, Action? callback = null) =>
        Start(method.Method.Name, method, callback);

    /// <summary>Runs an async method on a thread of its own, which lasts until the method's end.</summary>
    public static Thread RunMethodInThreadAsync(Func<Task> method, Action? callback = null) =>
        Start(method.Method.Name, () => method().GetAwaiter().GetResult(), callback);

    private static Thread Start(string name, Action method, Action? callback)
    {
        var thread = new Thread(() =>
        {
            Log.InfoFormat("[Thread / {0}] Started", name);
            Log.InfoFormat("[Thread / {0}] Result: {1}", name, Run(method));
            Guard.Each(callback, call => call());
        })
        {
            Name = name,
            IsBackground = true,
        };
        thread.Start();
        return thread;
    }

    private static string Run(Action method)
    {
        try
        {
            method();
            return "Success";
        }
        catch (OperationCanceledException)
        {
            return "Async task cancelled.";
        }
        catch (Exception exception)
        {
            Log.ErrorFormat("Exception while executing thread:\n{0}", exception);
            return "Unexpected error";
        }
    }
}
