using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A window whose segments hang one below the other and scroll together.</summary>
public abstract class SegmentedWindow<T> : ModalWindow where T : Segment
{
    /// <summary>Holds the segments, below whatever its blueprint puts there.</summary>
    public SceneItem contentTransform = null!;

    /// <summary>The panel that is copied for each segment.</summary>
    public SceneItem segmentSceneItem = null!;

    private readonly List<SegmentPanel<T>> segmentPanels = [];

    /// <summary>What the player owns or chose has changed.</summary>
    public void RefreshSegments() => segmentPanels.ForEach(panel => panel.RefreshElements());

    protected abstract IEnumerable<T> GenerateSegments();

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var segment in GenerateSegments().Where(segment => segment.enabled))
        {
            var panel = Blueprints.Clone(segmentSceneItem, contentTransform).Get<SegmentPanel<T>>()!;
            panel.Item.IsActive = true;
            panel.SetSegment(segment);
            segmentPanels.Add(panel);
        }
    }
}
