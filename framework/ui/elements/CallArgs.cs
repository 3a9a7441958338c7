namespace Trelvane.UI.Internal;

/// <summary>One request to show or hide an element. It is answered once: it succeeds or it fails.</summary>
public abstract class ShowHideCallArgs(Action? succeeded, Action? failed)
{
    public event Action? SuccessCallback = succeeded;
    public event Action? FailCallback = failed;

    /// <summary>Whether the request was called off and must not begin any more.</summary>
    public bool IsTerminated { get; private set; }

    public bool SkipTransition { get; init; }

    /// <summary>Acts at once, whatever else is being shown or hidden.</summary>
    public bool SkipQueue { get; set; }

    /// <summary>The window whose coming or going caused this; none when somebody asked for it.</summary>
    public IHistoryTrigger? CallSourceWindow { get; init; }

    public void OnSuccessCallback() => Answer(SuccessCallback);

    public void OnFailCallback() => Answer(FailCallback);

    public void Terminate()
    {
        IsTerminated = true;
        OnFailCallback();
    }

    private void Answer(Action? listeners)
    {
        SuccessCallback = FailCallback = null;
        Guard.Each(listeners, listener => listener());
    }
}

public sealed class ShowCallArgs(Action? shown = null, Action? cancelled = null) : ShowHideCallArgs(shown, cancelled)
{
    /// <summary>Whether the history is cleared once the window is shown, so that Back leads nowhere.</summary>
    public bool ClearHistoryWhenShown { get; init; }
}

public sealed class HideCallArgs(Action? hidden = null, Action? cancelled = null) : ShowHideCallArgs(hidden, cancelled)
{
    /// <summary>Gives up the focus before the transition, not after it.</summary>
    public bool UnfocusAtStart { get; set; }

    /// <summary>Lets the window below come back.</summary>
    public bool TriggerHierarchyEvents { get; init; } = true;
}
