using System.Numerics;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Bench;

/// <summary>What a frame of the map costs while it is flung from one end to the other.</summary>
internal static class MapFigures
{
    // The fjord has the most scenery, and snow and northern lights besides.
    private const int FullestWorld = 4, LevelsWon = 6;
    private const int FramesOfFling = 30;
    private const float FlingSpeed = 2400;

    /// <summary>Milliseconds of a fling's slowest frame. The game must show the map with nothing over it.</summary>
    public static double FlungFrame(HeadlessHost host)
    {
        var story = StoryPathConfig.Instance;
        story.SetNextStoryPathNode(FullestWorld, LevelsWon);
        story.GetNextStoryPathNode();
        foreach (var node in story.nodes) node.Change(data => data.revealedStars = data.stars);
        SagaWindow.Current.ShowWorld(story.currentWorld);
        var (view, frame) = (SagaWindow.Current.scrollView.scrollView, 0);
        return Gauge.SlowestStep(steps: 2 * FramesOfFling, work: () =>
        {
            if (frame % FramesOfFling == 0)
                view.Velocity = new Vector2(0, frame / FramesOfFling % 2 == 0 ? -FlingSpeed : FlingSpeed);
            frame++;
            host.Step();
        });
    }
}
