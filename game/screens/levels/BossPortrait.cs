using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>What the record of a boss cannot know by itself, since it lies below the map and the art.</summary>
public static class BossPortrait
{
    extension(Boss boss)
    {
        /// <summary>The small picture of the boss of the world that the map shows; before any, of its own.</summary>
        public Picture? bossAvatar => AtlassedResourcesManager.Current
            .GetWorldBosses(SagaWindow.CurrentWorldID is { Length: > 0 } shown ? shown : boss.worldID).smallBossAvatar;
    }
}
