using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Lets a window be on the screen several times at once: each show takes a copy that nobody uses.</summary>
internal sealed class WindowPool(Window origin) : BaseObjectPool<Window>
{
    // The copy that was shown last is hidden first.
    private readonly List<Window> shown = [];

    public void Show(ShowCallArgs args)
    {
        var copy = Get();
        args.FailCallback += () => Release(copy);
        copy.Show(args);
    }

    public void Hide(HideCallArgs args)
    {
        if (shown.Count == 0)
            throw new ArgumentException(
                "Methods of a window using pooling cannot be used while there are no active instances.");
        shown[^1].Hide(args);
    }

    public override void Clear()
    {
        foreach (var copy in shown.ToArray())
            Release(copy);
        base.Clear();
    }

    protected override Window CreateElement()
    {
        var copy = Blueprints.Clone(origin.Item, origin.Item.Parent).Get<Window>()!;
        copy.useWindowPool = false;
        copy.key = $"{origin.Key}{Count + 1}";
        copy.Hidden += () => Release(copy);
        Core.UI.RegisterWindow(copy);
        return copy;
    }

    protected override void DestroyElement(Window copy)
    {
        Core.UI.UnregisterWindow(copy);
        copy.Item.Destroy();
    }

    protected override void OnObjectTaken(Window copy) => shown.Add(copy);

    protected override void OnObjectReturned(Window copy) => shown.Remove(copy);
}
