namespace Wordtug.Engine;

/// <summary>Arranges what asked for it, once a frame: widths first, then heights.</summary>
public sealed class LayoutSystem
{
    // Sizes can change others' sizes; what has not settled by then goes on in the next frame.
    private const int MostRounds = 5;

    private List<SceneItem> requested = [], arranging = [];
    private bool isArranging;

    /// <summary>Rows and grids run from right to left, as the language does.</summary>
    public bool IsMirrored
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var scene in Stage.Current.Scenes.All.Append(Stage.Current.Scenes.Lasting))
                foreach (var root in scene.Roots)
                {
                    foreach (var group in root.GetAll<LayoutGroup>())
                        Request(group);
                    foreach (var sided in root.GetAll<ISided>())
                        sided.ChangeSides();
                }
        }
    }

    /// <summary>The component's size or content changed; the groups above it must arrange anew.</summary>
    public void Request(FrameBehaviour component)
    {
        // A constructor sets texts and sizes before there is an item.
        if (component.Item is { } item) Request(item);
    }

    /// <summary>Arranges an item and all below it now.</summary>
    public void ArrangeNow(SceneItem item)
    {
        // What a component changes while it is measured is part of this pass.
        if (isArranging || !item.IsActiveInTree) return;
        isArranging = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                Measure(item, axis);
                Arrange(item, axis);
            }
        }
        finally
        {
            isArranging = false;
        }
    }

    internal void Request(SceneItem item)
    {
        if (isArranging || TopmostArranged(item) is not { } top || requested.Contains(top)) return;
        requested.Add(top);
    }

    /// <summary>Notifies the items that changed size, and arranges until no request is left.</summary>
    internal void Settle()
    {
        for (var round = 0; round < MostRounds; round++)
        {
            Stage.Current.Components.ReportSizes();
            if (requested.Count == 0) return;
            (requested, arranging) = (arranging, requested);
            foreach (var item in arranging)
                ArrangeGuarded(item);
            arranging.Clear();
        }
    }

    /// <summary>What an item's hint says about its width (0) or height (1).</summary>
    internal static float? FixedSize(SceneItem item, int axis) =>
        item.Get<LayoutHint>() is { IsOn: true } hint && (axis == 0 ? hint.width : hint.height) is >= 0 and var length
            ? length : null;

    /// <summary>The width or height that an item wants; none if it has no wish.</summary>
    internal static float? PreferredSize(SceneItem item, int axis)
    {
        var largest = FixedSize(item, axis);
        if (largest is not null) return largest;
        foreach (var component in item.Components)
            if (component is ILayoutElement element && component.IsWorking)
                largest = Math.Max(largest ?? 0, axis == 0 ? element.PreferredWidth : element.PreferredHeight);
        return largest;
    }

    private void ArrangeGuarded(SceneItem item)
    {
        try
        {
            ArrangeNow(item);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, item);
        }
    }

    private static void Measure(SceneItem item, int axis)
    {
        if (!item.IsActiveInTree) return;
        foreach (var child in item.Children)
            Measure(child, axis);
        foreach (var component in item.Components)
            if (component is ILayoutElement element && component.IsWorking)
                if (axis == 0) element.MeasureWidth();
                else element.MeasureHeight();
    }

    private static void Arrange(SceneItem item, int axis)
    {
        if (!item.IsActiveInTree) return;
        item.Get<ContentFitter>()?.Fit(axis);
        if (item.Get<LayoutGroup>() is { IsOn: true } group) group.Arrange(axis);
        foreach (var child in item.Children)
            Arrange(child, axis);
    }

    // A group's size depends on its children's, and so on upwards.
    private static SceneItem? TopmostArranged(SceneItem item)
    {
        var top = item.Get<LayoutGroup>() is not null || item.Get<ContentFitter>() is not null ? item : null;
        for (var above = item.Parent; above?.Get<LayoutGroup>() is { IsOn: true }; above = above.Parent)
            top = above;
        return top;
    }
}
