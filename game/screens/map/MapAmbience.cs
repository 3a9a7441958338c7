using Trelvane;
using Trelvane.Audio;

namespace Wordtug.Screens;

/// <summary>The sound of the shown world, which fades into that of the next.</summary>
public sealed class MapAmbience
{
    private const float FadeSeconds = 1;

    private ICoreAudioSource? source;

    /// <summary>A locked world is silent, and so is a map without one.</summary>
    public void Follow(World? world)
    {
        var key = world is { IsUnlocked: true } ? $"{world.WorldID}Ambient" : null;
        if (source?.Key == key) return;
        source?.FadeOut(FadeSeconds);
        source = key is null ? null : Core.Audio.FadeIn(key, FadeSeconds);
    }
}
