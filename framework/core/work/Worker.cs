using System.Collections;

namespace Trelvane.Worker;

/// <summary>
/// Runs tasks strictly one after another on the main thread. Waiting tasks that undo each other never run.
/// </summary>
public sealed class Worker<T> where T : Task
{
    private readonly Semaphore semaphore = new();
    private readonly ManagedQueue<T> tasks = new();
    private bool isProcessing;

    /// <summary>What waits, in order; the current task is not among them.</summary>
    public IReadOnlyCollection<T> Tasks => tasks;

    public T? CurrentTask { get; private set; }

    public int LockDepth => semaphore.Value;

    public bool IsLocked => semaphore.IsLocked;

    /// <summary>An idle worker begins within this call. Answers false for what is under way or waits already.</summary>
    public bool RegisterTask(T task)
    {
        if (tasks.Count == 0 && CurrentTask is { IsFinished: false } current && current.IsTheSameAs(task))
            return false;
        if (tasks.Contains(task))
        {
            Log.Error("Task already registered!");
            return false;
        }
        tasks.Enqueue(task);
        TryRunTasks();
        return true;
    }

    public void RemoveTask(T task) => tasks.Remove(task);

    public void RemoveTask(Predicate<T> match) => tasks.RemoveAllMatching(match);

    /// <summary>Forgets what waits; the current task goes on.</summary>
    public void ClearTasks() => tasks.Clear();

    /// <summary>Keeps the next task from beginning; counted.</summary>
    public void Lock() => semaphore.Raise();

    public void Unlock()
    {
        semaphore.Release();
        TryRunTasks();
    }

    private void TryRunTasks()
    {
        if (IsLocked || isProcessing || tasks.Count == 0) return;
        isProcessing = true;
        Stage.Current.Routines.Start(Process());
    }

    private IEnumerator Process()
    {
        try
        {
            while (tasks.Count > 0)
            {
                while (IsLocked) yield return null;
                CurrentTask = TakeNext();
                if (CurrentTask is null) break;
                Begin(CurrentTask);
                while (!CurrentTask.IsFinished) yield return null;
                CurrentTask = null;
            }
        }
        finally
        {
            // Also after an error in a task's comparison: the next one registered must find a worker that works.
            isProcessing = false;
        }
    }

    private T? TakeNext()
    {
        while (DropRepeated()) { }
        while (DropCancelled()) { }
        return tasks.Count > 0 ? tasks.Dequeue() : null;
    }

    // Of "this, that, this again" only the last wish counts.
    private bool DropRepeated()
    {
        for (var first = tasks.List.First; first?.Next is { Next: { } third } second; first = second)
            if (third.Value.IsTheSameAs(first.Value))
                return Drop(first, second);
        return false;
    }

    private bool DropCancelled()
    {
        for (var first = tasks.List.First; first?.Next is { } second; first = second)
            if (second.Value.WouldCancel(first.Value))
                return Drop(first, second);
        return false;
    }

    private bool Drop(LinkedListNode<T> first, LinkedListNode<T> second)
    {
        tasks.List.Remove(first);
        tasks.List.Remove(second);
        first.Value.Abort();
        second.Value.Abort();
        return true;
    }

    private static void Begin(T task)
    {
        try
        {
            if (task.IsValidTask()) task.Execute();
            else task.Abort();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            task.Fail();   // or the next ones would wait for ever
        }
    }
}
