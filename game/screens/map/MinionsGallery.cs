using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The last bosses of all worlds side by side, each behind a barrier until it is beaten.</summary>
public sealed class MinionsGallery : FrameBehaviour
{
    /// <summary>One for each world, in the order of play.</summary>
    public List<SceneItem> minionsBarriers = null!;

    public List<Placement> lairs = null!;

    private readonly List<SceneItem> figures = [];

    /// <param name="areAllBeaten">Whatever the map says.</param>
    public void SetMinionsBarrier(bool areAllBeaten = false)
    {
        figures.ForEach(figure => figure.Destroy());
        figures.Clear();
        var story = StoryPathConfig.Instance;
        foreach (var (world, barrier, lair) in story.worldIDs.Zip(minionsBarriers, lairs))
        {
            barrier.IsActive = !areAllBeaten && !story.IsFinalBossCompleted(world);
            var boss = AtlassedResourcesManager.Current.GetWorldBosses(world).Boss;
            if (BossFigure.Build(boss, lair) is not { } figure) continue;
            figures.Add(figure.Item);
            if (!barrier.IsActive) figure.FallAsleep();
        }
    }
}
