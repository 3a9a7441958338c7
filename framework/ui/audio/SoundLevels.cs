namespace Trelvane.Audio;

/// <summary>How loud each sound is, after all that the player and the game have set.</summary>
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

    private readonly Dictionary<string, Loudness> tags = [];
    private readonly List<Loudness> tagged = [];

    public event Action<string, bool>? TagMuteChanged;

    /// <summary>What all sounds follow that have no group of their own.</summary>
    public AudioMixerGroup? MixerGroup { get; set; }

    public Loudness Master { get; } =
        Kept(node.masterVolumeConfigurationKey, node.defaultMasterVolume, "AudioCoreMute");

    public Loudness this[SoundType type] => types[(int)type];

    public Loudness this[string tag]
    {
        get
        {
            if (tags.TryGetValue(tag, out var known)) return known;
            var loudness = Kept($"AudioTagProperty_{tag}_Volume", 1, $"AudioTagProperty_{tag}_Mute");
            loudness.MuteChanged += isMuted => TagMuteChanged?.Invoke(tag, isMuted);
            tagged.Add(loudness);
            return tags[tag] = loudness;
        }
    }

    public float LevelOf(SoundData sound) => Master.Level * this[sound.type].Level * temporary.Level
        * (sound.tag.Length > 0 ? this[sound.tag].Level : 1);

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
        // By number, because whoever hears of a mute may ask for a new tag.
        for (var i = 0; i < tagged.Count; i++) tagged[i].Advance(realSeconds);
    }

    private static Loudness OfType(AudioConfigNode node, SoundType type, string volumeKey)
    {
        var volume = node.defaultSoundsTypesVolumes.Find(given => given.type == type)?.volume ?? 1;
        return Kept(volumeKey, volume, $"AudioCore{type}Mute");
    }

    private static Loudness Kept(string volumeKey, float volume, string muteKey) => new(
        AudioProperties.GetPersistent(volumeKey, volume), AudioProperties.GetPersistent(muteKey, false));
}
