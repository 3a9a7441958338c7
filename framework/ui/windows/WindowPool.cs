using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Lets a window be on the screen several times at once: each show takes a copy that nobody uses.</summary>
internal sealed class WindowPool : BaseObjectPool<Window>, IWindowPool
{
    // The copy that was shown last is hidden first.
    private readonly List<Window> shown = [];
    private readonly Window originWindow;
    private readonly SceneItem poolParent;

    public WindowPool(Window originWindow, SceneItem poolParent)
    {
        (this.originWindow, this.poolParent) = (originWindow, poolParent);
        originWindow.Item.SetParent(poolParent);
    }

    public IReadOnlyList<IWindow> InstancesInUse => shown;

    private Window Last => shown.Count > 0 ? shown[^1] : throw new ArgumentException(
        "Methods of a window using pooling cannot be used while there are no active instances.");

    public void Show(ShowCallArgs args)
    {
        var copy = Get();
        args.FailCallback += () =>
        {
            if (copy.IsHidden) Release(copy);   // one that was turned back returns at the end of its hide
        };
        copy.Show(args);
    }

    public void Hide(HideCallArgs args) => Last.Hide(args);

    public IWindow GetInstance() => Get();

    public void ReleaseInstance(IWindow instance)
    {
        if (instance is not Window copy) return;
        if (!copy.IsHidden) copy.HideWithoutTransition();
        Release(copy);
    }

    public void RemovePool()
    {
        foreach (var copy in Enumerable.Reverse(shown).ToArray())
            Release(copy);
        originWindow.Pool = null;
        originWindow.ParentHierarchy?.RemoveWindow(originWindow);
        Clear();
        originWindow.Item.Destroy();
        poolParent.Destroy();
    }

    protected override Window CreateElement()
    {
        var copy = Blueprints.Clone(originWindow.Item, poolParent).Get<Window>()!;
        copy.key = $"{originWindow.Key}{Count + 1}";
        copy.BecomeInstanceOf(this);
        copy.Item.IsActive = false;
        return copy;
    }

    // Copies go only with the parent of the pool.
    protected override void DestroyElement(Window copy) { }

    // A copy is registered only while it is in use, so that each use finds it freshly initialised.
    protected override void OnObjectTaken(Window copy)
    {
        shown.Add(copy);
        Core.UI.RegisterWindow(copy);
        copy.Placement.LocalScale = originWindow.Placement.LocalScale;
        copy.Placement.OffsetMin = copy.Placement.OffsetMax = default;
        copy.SourceScene = originWindow.SourceScene;   // it goes when its origin goes
    }

    protected override void OnObjectReturned(Window copy)
    {
        shown.Remove(copy);
        copy.SourceScene = "";
        copy.ParentHierarchy?.RemoveWindow(copy);
        if (copy.Item.IsAlive() && poolParent.IsAlive()) copy.Item.SetParent(poolParent);
    }
}
