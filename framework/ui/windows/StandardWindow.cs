using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>A screen: it takes the place of the one before, and Back returns to that one.</summary>
public class StandardWindow : FocusableWindow, IHistoryTrigger
{
    public bool supportsSimultaneousTransition;

    private ShowCallArgs? waiting;

    public bool SupportsSimultaneousTransition => supportsSimultaneousTransition;

    /// <summary>Whether it hides because another window is about to cover it.</summary>
    internal bool IsMakingWay => IsHiding && Current?.CallSourceWindow is not null;

    /// <summary>Hides this window for one that is about to cover it, and calls back when that one may show.</summary>
    internal void MakeWayFor(StandardWindow next, Action goOn, Action fail)
    {
        if (IsHidden)
        {
            // It was about to come itself, and is overtaken.
            ParentHierarchy?.CancelShowRequest(this);
            LetWait(null);
            EndArrival();
            goOn();
            return;
        }
        var isTogether = supportsSimultaneousTransition && next.supportsSimultaneousTransition;
        LogElementEvent(isTogether
            ? $"will hide simultaneously with the show of window {next.Key}."
            : $"will hide triggering show of window  {next.Key}.");
        Hide(new HideCallArgs(isTogether ? null : goOn, fail) { SkipQueue = true, CallSourceWindow = next });
        if (isTogether) goOn();
    }

    /// <summary>Shows this window again because the one above it is about to hide.</summary>
    internal void ComeBackAfter(StandardWindow previous)
    {
        var isTogether = supportsSimultaneousTransition && previous.supportsSimultaneousTransition;
        LogElementEvent(isTogether
            ? $"will show simultaneously during {previous.Key} window hide."
            : $"will show after {previous.Key} window hide.");
        if (!IsVisible)
            Show(new ShowCallArgs(null, EndArrival) { SkipQueue = isTogether, CallSourceWindow = previous });
        else if (previous.IsHidden) ComeToLife();
        else previous.Hidden += ComeToLife;

        void ComeToLife()
        {
            previous.Hidden -= ComeToLife;
            if (IsVisible) Enable();
            EndArrival();
        }
    }

    protected override void RunExecuteShow(ShowCallArgs args)
    {
        if (ParentHierarchy is not { } hierarchy)
        {
            ExecuteShow(args);
            return;
        }
        LetWait(args);
        if (waiting == args) hierarchy.History.Enter(this, GoOn, Fail);   // else who was called off has asked again

        void GoOn()
        {
            if (waiting != args) return;
            waiting = null;
            if (!hierarchy.History.Windows.Contains(this)) args.Terminate();
            ExecuteShow(args);
        }

        // Also for one that was overtaken: nobody has seen it, so Back must not lead there.
        void Fail()
        {
            if (waiting is not null && waiting != args) return;
            waiting = null;
            hierarchy.History.Remove(this);
            ShowFailed(args);
        }
    }

    protected override void ShowSuccessful(ShowCallArgs args)
    {
        EndArrival();
        if (args.ClearHistoryWhenShown) ParentHierarchy?.History.Rebuild(this);
        base.ShowSuccessful(args);
    }

    protected override void ShowFailed(ShowCallArgs args)
    {
        base.ShowFailed(args);
        EndArrival();
    }

    protected override void ExecuteHide(HideCallArgs args)
    {
        base.ExecuteHide(args);
        // Whom this interrupted may have shown it again, and Back must know a window that is there.
        if (IsHiding && !args.SkipTransition) ParentHierarchy?.History.Leave(this, args);
    }

    protected override void HideSuccessful(HideCallArgs args)
    {
        if (args.SkipTransition) ParentHierarchy?.History.Leave(this, args);
        ParentHierarchy?.History.EndDeparture(this);
        base.HideSuccessful(args);
    }

    protected override void HideFailed(HideCallArgs args)
    {
        base.HideFailed(args);
        ParentHierarchy?.History.EndDeparture(this);
    }

    // Only the last wish waits: an earlier one would show the window a second time.
    private void LetWait(ShowCallArgs? args)
    {
        var former = waiting;
        waiting = args;
        former?.Terminate();
    }

    private void EndArrival() => ParentHierarchy?.History.EndArrival(this);
}
