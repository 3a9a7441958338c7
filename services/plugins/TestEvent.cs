/*
 * Holds the callbacks of one request and runs the one that a configured result selects. Both
 * PerformAction forms log the result and end in Perform, where a callback that was not given leads
 * to a warning.
 */
namespace Trelvane.TestPlugins.TestConfig;

/// <summary>What a pending request does for each result that the node can prescribe.</summary>
public sealed record TestEvent(Action? SuccessAction = null, Action? FailAction = null, Action? CancelAction = null)
{
    public void PerformAction(ActionResult result)
    {
        Log.InfoFormat("PerformAction {0}", result);
        // The cast keeps the meaning because Success is 0 and Fail is 1 in both enums. Any other
        // number is only logged.
        if (result is ActionResult.Success or ActionResult.Fail) Perform((ActionResultExtended)result);
    }

    public void PerformAction(ActionResultExtended result)
    {
        Log.InfoFormat("PerformAction {0}", result);
        Perform(result);
    }

    private void Perform(ActionResultExtended result)
    {
        var (action, warning) = result switch
        {
            ActionResultExtended.Success => (SuccessAction, "Undefined succes action"),
            ActionResultExtended.Fail => (FailAction, "Undefined fail action"),
            ActionResultExtended.Cancel => (CancelAction, "Undefined cancel action"),
            _ => (null, null),
        };
        if (action is not null) action();
        else if (warning is not null) Log.Warning(warning);
    }
}
