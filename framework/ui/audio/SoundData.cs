namespace Trelvane.Audio;

/// <summary>A sound. Several with one key are takes of the same sound.</summary>
public sealed class SoundData
{
    public string key = "";

    public SoundOrigin soundSource;

    /// <summary>Its place in the packaged content, without extension; in a bundle with it, below "assets".</summary>
    public string pathToAudioFile = "";

    public SoundType type;
    public SequenceOfPlay sequenceOfPlay = SequenceOfPlay.PlayOneSound;
    public SoundPlaybackData soundPlaybackData = new();
}

/// <summary>Where a sound comes from.</summary>
public enum SoundOrigin
{
    Resources,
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
