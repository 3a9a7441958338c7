using System.Collections;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// What the map does by itself after a round and at the start: it reveals what was won, moves on to a new world or to
/// new game plus, and opens the next level's intro. A player who chooses something else meanwhile is left alone.
/// </summary>
internal sealed class Homecoming(SagaWindow map, bool isInitial)
{
    // The map is looked at for a moment before a window covers it again.
    private const float AfterNews = 0.9f, WithoutNews = 1, InNewWorld = 1.8f;

    private bool isInterrupted;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    /// <summary>Runs on the map, so it ends when another screen takes the map's place.</summary>
    public IEnumerator Run()
    {
        while (!map.IsEnabled) yield return null;
        // A replay may go on in a world that is done with; a new run or the world's last win leads away from it.
        var mayStay = !isInitial && Story.IsWorldDone(SagaWindow.CurrentWorldID);
        map.RevealNews();
        if (map.currentWorld is not { } world) yield break;
        var hasNews = world.IsRevealing;
        while (map.currentWorld == world && world.IsRevealing) yield return Watch(world.WorldID, 0);
        if (hasNews || !isInitial) yield return Watch(world.WorldID, hasNews ? AfterNews : WithoutNews);
        if (isInterrupted) yield break;

        var next = Story.GetNextStoryPathNode();
        if (NewGamePlusWindow.IsDue)
        {
            map.ShowNewGamePlusDetails();
            yield break;
        }
        if (next.CanBeCompleted) yield break;   // nothing is left to win
        var home = Story.HomeWorld ?? world.WorldID;
        if (next.worldID != world.WorldID && (next.worldID == home || (!mayStay && Story.IsWorldDone(home))))
        {
            map.HideCurrentAndShowWorld(next.worldID);
            while (map.currentWorld == world) yield return null;
            yield return Watch(next.worldID, InNewWorld);
        }
        // Whoever plays in another world than that of the next level has a reason.
        if (!isInterrupted && next.worldID == SagaWindow.CurrentWorldID)
            UIManager.SetActiveTab(UIManager.ActiveTab.Saga, isInitial);
    }

    // Waits so long and then until nothing covers the map, and notes whether the player went another way.
    private IEnumerator Watch(string worldID, float seconds)
    {
        var end = GameTime.RealNow + seconds;
        do
        {
            yield return null;
            isInterrupted |= SagaWindow.CurrentWorldID != worldID || map.loadingDimmerEffect.IsDown
                || map.bossFightPopUp.IsShown || Core.UI.GetWindow<LevelInfoWindow>() is { IsHidden: false };
        }
        while (GameTime.RealNow < end || !map.IsEnabled);
    }
}
