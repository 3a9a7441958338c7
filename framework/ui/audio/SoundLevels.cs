namespace Trelvane.Audio;

/// <summary>How loud each type of sound is, after all that the player and the game have set.</summary>
internal sealed class SoundLevels(AudioConfigNode node)
{
    private readonly Loudness temporary = new(new SmartProperty<float>(1), new SmartProperty<bool>());
    private readonly Semaphore silencers = new();
    private readonly Loudness[] types =
    [
        OfType(node, SoundType.Sfx, node.sfxVolumeConfigurationKey),
        OfType(node, SoundType.Music, node.musicVolumeConfigurationKey),
        OfType(node, SoundType.Voice, node.voiceVolumeConfigurationKey),
    ];

    public Loudness Master { get; } =
        Kept(node.masterVolumeConfigurationKey, node.defaultMasterVolume, "AudioCoreMute");

    public Loudness this[SoundType type] => types[(int)type];

    public float LevelOf(SoundType type) => Master.Level * this[type].Level * temporary.Level;

    public void SetMuteTemporary(bool mute, float seconds)
    {
        var wasSilent = silencers.IsLocked;
        if (mute) silencers.Raise();
        else silencers.Release();
        if (silencers.IsLocked != wasSilent) temporary.SetMute(mute, seconds);
    }

    public void Advance(float realSeconds)
    {
        Master.Advance(realSeconds);
        temporary.Advance(realSeconds);
        foreach (var type in types) type.Advance(realSeconds);
    }

    private static Loudness OfType(AudioConfigNode node, SoundType type, string volumeKey)
    {
        var volume = node.defaultSoundsTypesVolumes.Find(given => given.type == type)?.volume ?? 1;
        return Kept(volumeKey, volume, $"AudioCore{type}Mute");
    }

    private static Loudness Kept(string volumeKey, float volume, string muteKey) => new(
        AudioProperties.GetPersistent(volumeKey, volume), AudioProperties.GetPersistent(muteKey, false));
}
