using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>
/// An element with a key, by which the window service knows it, and a place in front of or behind the others. Its item
/// fades and takes input as a whole.
/// </summary>
public class Window : UIElement, IWindow
{
    /// <summary>The name of a canvas with a size or place of its own; empty for the main canvas.</summary>
    public string alternativeCanvas = "";

    public string groupIdentifier = "";
    public string key = "";

    /// <summary>Whether pooled copies are shown in place of the window itself, several at a time if asked.</summary>
    public bool useWindowPool;

    public event Action<string, string>? KeyChanged;

    public string Key => key;
    public string Group => groupIdentifier;
    public string SourceScene { get; internal set; } = "";

    /// <summary>Whether this is a pooled copy of another window.</summary>
    public bool IsInstance { get; private set; }

    public Canvas? Canvas { get; internal set; }

    /// <summary>Fades the window and takes its input away as a whole.</summary>
    public CanvasGroup CanvasGroup => Item.Get<CanvasGroup>() ?? Item.Add<CanvasGroup>();

    public virtual int RenderLayer => 0;
    public virtual int RenderOffset => 0;
    public override int HierarchyPower => 1;

    /// <summary>The copies of this window, or those that it belongs to.</summary>
    internal WindowPool? Pool { get; set; }

    protected bool IsPoolOrigin => useWindowPool && !IsInstance;

    protected internal override bool CanBeEnabled => ParentHierarchy is not { IsLockedByModal: true };

    private WindowPool OwnPool => (WindowPool)Core.UI.WindowsPools.GetOrCreateWindowPool(this);

    /// <summary>Changes the window's key, unless another window has the new one.</summary>
    public void SetKey(string newKey)
    {
        if (ParentHierarchy?.IsValidWindowKey(newKey) == false) return;
        var former = key;
        key = newKey;
        Guard.Each(KeyChanged, listener => listener(former, newKey));
        LogElementEvent("New key set");
    }

    public void Drop()
    {
        LogElementEvent("Drop requested.");
        ParentHierarchy?.DropWindow(this);
    }

    /// <summary>Runs before a drop calls off what was planned for it.</summary>
    internal virtual void WillDrop() { }

    /// <summary>Hides it at once, without bringing back the window below.</summary>
    internal void DropInternal(Action dropped) =>
        Hide(new HideCallArgs(dropped, dropped) { SkipQueue = true, TriggerHierarchyEvents = false });

    internal void BecomeInstanceOf(WindowPool pool) => (IsInstance, Pool) = (true, pool);

    /// <summary>Joins a hierarchy, hidden.</summary>
    internal void Join(Hierarchy hierarchy, int layer, bool resetsPosition)
    {
        SourceScene = Item.Scene?.Name ?? "";
        Item.Layer = layer;
        Item.IsActive = false;
        TakeInput(false);
        ParentHierarchy = hierarchy;
        hierarchy.AssignWindow(this);
        if (resetsPosition) Placement.AnchoredPosition = new();
        foreach (var stretch in Item.GetAll<SafeAreaStretch>(alsoInactive: true))
            stretch.Apply(hierarchy.SafeAreaOf(this));
        if (IsPoolOrigin) Core.UI.WindowsPools.GetOrCreateWindowPool(this);
    }

    /// <summary>Takes the window out of its hierarchy, even during a transition.</summary>
    internal void Leave()
    {
        Abandon();
        TryDeinitialize();
        ParentHierarchy = null;
        if (Item.IsAlive()) Item.IsActive = false;
        if (IsInstance) Pool?.Release(this);
        else Pool?.RemovePool();
    }

    /// <summary>A copy that nobody uses, or the window itself if it shows no copies.</summary>
    protected T GetNewWindowInstance<T>() where T : class => (IsPoolOrigin ? OwnPool.GetInstance() : this) as T
        ?? throw new ArgumentException($"Could not create instance of origin window with key: {key}.");

    /// <summary>The copy that was taken last, or the window itself if it shows no copies.</summary>
    protected T? GetLastWindowInstance<T>() where T : class =>
        (IsPoolOrigin ? OwnPool.InstancesInUse.LastOrDefault() : this) as T;

    protected override void OnDestroyed()
    {
        // When all windows go together, the hierarchy goes too.
        if (Item.Parent.IsAlive()) ParentHierarchy?.RemoveWindow(this);
    }

    protected internal override void Show(ShowCallArgs args)
    {
        if (IsPoolOrigin) OwnPool.Show(args);
        else base.Show(args);
    }

    protected internal override void Hide(HideCallArgs args)
    {
        if (IsPoolOrigin) OwnPool.Hide(args);
        else base.Hide(args);
    }

    protected override void LogElementEvent(string message) =>
        Log.InfoFormat("[ui] Window '{0}' -- '{1}'.", key, message);

    protected override void OnWillShow()
    {
        ParentHierarchy?.UpdateRenderQueue(this);
        base.OnWillShow();
        ParentHierarchy?.NotifyWillShow(this);
        LogElementEvent("Will show");
    }

    protected override void OnShown()
    {
        base.OnShown();
        ParentHierarchy?.NotifyShown(this);
        ParentHierarchy?.NotifyEnded(this);
        LogElementEvent("Shown");
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        ParentHierarchy?.NotifyWillHide(this);
        LogElementEvent("Will hide");
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        LogElementEvent("Hidden");
    }

    protected override void OnEnabled()
    {
        TakeInput(true);
        ParentHierarchy?.NotifyEnabled(this);
        base.OnEnabled();
        LogElementEvent("Enabled");
    }

    protected override void OnDisabled()
    {
        TakeInput(false);
        ParentHierarchy?.NotifyEnabled(this);
        base.OnDisabled();
        LogElementEvent("Disabled");
    }

    protected override void ShowFailed(ShowCallArgs args)
    {
        base.ShowFailed(args);
        ParentHierarchy?.NotifyEnded(this);
    }

    protected override void HideFailed(HideCallArgs args)
    {
        base.HideFailed(args);
        ParentHierarchy?.NotifyEnded(this);
    }

    protected override void HideSuccessful(HideCallArgs args)
    {
        base.HideSuccessful(args);
        ParentHierarchy?.NotifyHidden(this);
        ParentHierarchy?.NotifyEnded(this);
        if (IsInstance && IsHidden && !IsRegisteredInShowQueue) Pool?.Release(this);
    }

    private void TakeInput(bool isTaken) => CanvasGroup.interactable = CanvasGroup.blocksTouches = isTaken;
}
