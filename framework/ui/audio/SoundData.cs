namespace Trelvane.Audio;

/// <summary>A sound. Several with one key are takes of the same sound.</summary>
public sealed class SoundData
{
    public string key = "";

    public SoundOrigin soundSource;

    /// <summary>
    /// Its place in the packaged content: with extension where it is streamed, without one in the resources. In a
    /// bundle with it, below "assets".
    /// </summary>
    public string pathToAudioFile = "";

    /// <summary>What it has in common with others, which are then muted together; empty for nothing.</summary>
    public string tag = "";

    public SoundType type;
    public SequenceOfPlay sequenceOfPlay = SequenceOfPlay.PlayOneSound;
    public SoundPlaybackData soundPlaybackData = new();
}

/// <summary>Where a sound comes from.</summary>
public enum SoundOrigin
{
    /// <summary>In memory before the first play.</summary>
    Resources,

    /// <summary>Read in the background when it is wanted; the sound begins a little later then.</summary>
    StreamingAssets,

    AssetBundle,
}

/// <summary>Sounds that are played under a key of their own.</summary>
public sealed class SoundGroupData
{
    public string groupKey = "";
    public SoundGroupSoundsKeys soundsKeys = new();
    public SequenceOfPlay sequenceOfPlay;

    /// <summary>The members sound as the group says, not as they say themselves.</summary>
    public bool overridePlaybackDataForSounds;

    public SoundPlaybackData soundPlaybackData = new();
}

public sealed class SoundGroupSoundsKeys
{
    public List<string> keys = [];
}

public sealed class SoundPlaybackData
{
    public float defaultVolume = 1;
    public float defaultPitch = 1;

    /// <summary>From -1, the left, to 1.</summary>
    public float stereoPan;

    public bool loop;

    /// <summary>From 0, equally loud everywhere, to 1, softer with the distance of the item that it follows.</summary>
    public float spatialBlend;

    /// <summary>In world units; up to here it keeps its volume.</summary>
    public int minDistance;

    /// <summary>From here on it grows no softer.</summary>
    public int maxDistance = 500;

    public RolloffMode roloffMode;

    /// <summary>The share of its volume that is left at a distance.</summary>
    public float LevelAt(float distance)
    {
        var nearest = Math.Max(1, minDistance);   // half of nothing is nothing: it could not be heard anywhere
        var farthest = Math.Max(nearest + 1, maxDistance);
        distance = Math.Clamp(distance, nearest, farthest);
        return roloffMode == RolloffMode.Linear ? (farthest - distance) / (farthest - nearest) : nearest / distance;
    }
}

/// <summary>How sounds get softer with distance; the numbers stand in the configuration.</summary>
public enum RolloffMode
{
    /// <summary>Half as loud at twice the distance.</summary>
    Logarithmic = 0,

    /// <summary>Evenly, down to silence.</summary>
    Linear = 1,
}

/// <summary>Which of several sounds are played; the numbers stand in the configuration.</summary>
public enum SequenceOfPlay
{
    PlayOneRandomSound = 0,
    PlayAllSoundsRandomlyOneByOne = 1,

    /// <summary>Another one each time, in order, also after a restart.</summary>
    PlayOneSound = 2,

    PlayAllSoundsOneByOne = 3,
}
