using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Lets a window be on the screen several times at once: each show takes a copy that nobody uses.</summary>
internal sealed class WindowPool(Window origin) : BaseObjectPool<Window>, IWindowPool
{
    // The copy that was shown last is hidden first.
    private readonly List<Window> shown = [];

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

    public void RemovePool() => Clear();

    public override void Clear()
    {
        foreach (var copy in shown.ToArray())
            Release(copy);
        base.Clear();
    }

    protected override Window CreateElement()
    {
        var copy = Blueprints.Clone(origin.Item, origin.Item.Parent).Get<Window>()!;
        copy.key = $"{origin.Key}{Count + 1}";
        copy.BecomeInstanceOf(this);
        copy.Item.IsActive = false;
        return copy;
    }

    protected override void DestroyElement(Window copy) => copy.Item.Destroy();

    // A copy is registered only while it is in use, so that each use finds it freshly initialised.
    protected override void OnObjectTaken(Window copy)
    {
        shown.Add(copy);
        Core.UI.RegisterWindow(copy);
        copy.SourceScene = origin.SourceScene;   // it goes when its origin goes
    }

    protected override void OnObjectReturned(Window copy)
    {
        shown.Remove(copy);
        copy.SourceScene = "";
        copy.ParentHierarchy?.RemoveWindow(copy);
    }
}
