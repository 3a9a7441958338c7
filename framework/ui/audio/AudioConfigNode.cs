namespace Trelvane.Audio;

/// <summary>All sounds by key, and how loud they are before the player decides.</summary>
public sealed class AudioConfigNode : ConfigNode
{
    public const string ConfigKey = "audio";

    /// <summary>How many sounds can begin together without making room first.</summary>
    public int audioSourcePoolSize = 5;

    public float defaultMasterVolume = 1;

    /// <summary>A type that is missing here is at full volume.</summary>
    public List<SoundTypeVolume> defaultSoundsTypesVolumes = [];

    // The keys under which the player's volumes are kept.
    public string masterVolumeConfigurationKey = "masterVolume";
    public string sfxVolumeConfigurationKey = "sfxVolume";
    public string musicVolumeConfigurationKey = "musicVolume";
    public string voiceVolumeConfigurationKey = "voiceVolume";

    public PredefinedSounds predefinedSounds = new();
    public List<SoundGroupData> soundGroupsData = [];
    public List<SoundData> soundsData = [];

    public override string Key => ConfigKey;
}

public sealed class SoundTypeVolume
{
    public SoundType type;
    public float volume = 1;
}
