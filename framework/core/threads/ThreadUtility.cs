using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;

namespace Trelvane.Utility;

/// <summary>Runs code on other threads, and brings calls back to the main thread.</summary>
public static class ThreadUtility
{
    // By stage, so that what an ended one left waiting is never called; other threads cannot ask a stage for its own.
    private static readonly ConditionalWeakTable<Stage, Mailbox> mailboxes = [];

    /// <summary>What waits for the main thread, which calls each once in its next frame. Any thread may add.</summary>
    public static event Action? AwaitingCallbacks
    {
        add
        {
            Current.Waiting += value;
            Stage.Current.Post(InvokeAwaitingCallbacks);
        }
        remove => Current.Waiting -= value;
    }

    public static bool IsMainThread =>
        Current.mainThreadId is { } id ? id == Environment.CurrentManagedThreadId : Stage.Current.IsMainThread;

    private static Mailbox Current => mailboxes.GetOrCreateValue(Stage.Current);

    /// <summary>Names the calling thread as the main one; until then it is the one that began the stage.</summary>
    public static void SetMainThreadId() => Current.mainThreadId = Environment.CurrentManagedThreadId;

    /// <summary>Calls all that waits, in order; one that fails does not stop the others.</summary>
    public static void InvokeAwaitingCallbacks()
    {
        Current.wasDispatched = true;
        Guard.Each(Current.TakeAll(), callback => callback());
    }

    /// <summary>Runs at once on the main thread; from any other it waits for the next frame, in order.</summary>
    public static void ExecuteOnMainThread(Action? callback)
    {
        if (callback is null) return;
        if (IsMainThread && !Current.wasDispatched)
            Log.Warning("The main thread dispatcher method was never called. Make sure that the method ThreadUtility."
                + "InvokeAwaitingCallbacks is invoked, or that FrameBehaviourHost service is installed for Motor.");
        if (IsMainThread) callback();
        else AwaitingCallbacks += callback;
    }

    /// <summary>Runs a method on a thread of its own, then the callback there too, whatever came of it.</summary>
    public static Thread RunMethodInThread(Action? method, Action? callback = null) =>
        Start(method?.Method.Name, method, callback);

    /// <summary>Runs an async method on a thread of its own, which lasts until the method's end.</summary>
    public static Thread RunMethodInThreadAsync(Func<Task>? method, Action? callback = null) =>
        Start(method?.Method.Name, method is null ? null : () => method().GetAwaiter().GetResult(), callback);

    private static Thread Start(string? name, Action? method, Action? callback)
    {
        var thread = new Thread(() =>
        {
            if (method is null)
            {
                Log.Error("Target method passed to the thread is null");
                return;
            }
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

    private sealed class Mailbox
    {
        public int? mainThreadId;
        public bool wasDispatched;

        public event Action? Waiting;

        public Action? TakeAll() => Interlocked.Exchange(ref Waiting, null);
    }
}
