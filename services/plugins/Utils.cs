/*
 * Runs answers after a random delay and keeps a list of those still due, so that they can be
 * cancelled together. Each answer takes itself off the list when it runs.
 */
using Trelvane.Motor;

namespace Trelvane.TestPlugins.Utilities;

/// <summary>Delays the answers of the simulated plug-ins, and cancels them when the service stops.</summary>
public static class Utils
{
    private static List<Action> Actions => Stage.Current.Own<Pending>().Actions;

    public static void InvokeAfterRealtimeRandom(Action? action, float delayLowerLimit, float delayUpperLimit)
    {
        // The list and the host get the same Run, because CancelAllPendingActions hands the list's
        // entries to the host to cancel them.
        Actions.Add(Run);
        Core.FrameBehaviourHost.InvokeAfterRealtime(Run, Dice.Looks.Range(delayLowerLimit, delayUpperLimit));

        void Run()
        {
            Actions.Remove(Run);
            action?.Invoke();
        }
    }

    public static void CancelAllPendingActions()
    {
        if (Core.GetService<IFrameBehaviourHostService>() is not { } host) return;
        foreach (var action in Actions)
        {
            Log.Error("CANCELING " + action);
            host.CancelInvokeAfter(action);
        }
        Actions.Clear();
    }

    private sealed class Pending
    {
        public List<Action> Actions { get; } = [];
    }
}
