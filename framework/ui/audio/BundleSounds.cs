using System.Threading.Tasks;

namespace Trelvane.Audio;

/// <summary>Sounds that were not packaged with the game. They can be played once their bundle is loaded.</summary>
internal sealed class BundleSounds(AudioConfigNode node)
{
    private readonly Dictionary<string, Clip> clips = [];

    public Clip? Find(SoundData sound)
    {
        if (clips.Count == 0)
            Log.ErrorFormat(
                "You're trying to load a sound from the AssetBundle, but it appears that you forgot to load "
                + "the Asset Bundle first. Requested asset: '{0}'.", sound.pathToAudioFile);
        else if (!clips.ContainsKey(sound.key))
            Log.WarningFormat("You're trying to load a sound with a key: '{0}' from the AssetBundle, but it appears "
                + "that there is no sound with a given key.", sound.key);
        return clips.GetValueOrDefault(sound.key);
    }

    /// <summary>The keys of the bundle's sounds; none when one cannot be read or is there already.</summary>
    public IReadOnlyList<string>? Load(AssetBundle bundle)
    {
        var sounds = SoundsIn(bundle);
        return Keep(bundle, sounds, Read(bundle, sounds));
    }

    public async void Load(AssetBundle bundle, Action<IReadOnlyList<string>?> loaded)
    {
        var sounds = SoundsIn(bundle);
        loaded(Keep(bundle, sounds, await Task.Run(() => Read(bundle, sounds))));
    }

    public void Unload(IEnumerable<string> keys)
    {
        if (keys.Count(clips.Remove) == 0) Log.Warning("No sounds to unload!");
    }

    private List<SoundData> SoundsIn(AssetBundle bundle)
    {
        var names = bundle.AssetNames.ToHashSet(StringComparer.OrdinalIgnoreCase);
        return node.soundsData.FindAll(sound =>
            sound.soundSource == SoundOrigin.AssetBundle && names.Contains(PathOf(sound)));
    }

    private static List<Clip?> Read(AssetBundle bundle, List<SoundData> sounds) =>
        sounds.ConvertAll(sound => bundle.Clip(PathOf(sound)));

    private List<string>? Keep(AssetBundle bundle, List<SoundData> sounds, List<Clip?> read)
    {
        if (read.IndexOf(null) is >= 0 and var missing)
        {
            Log.ErrorFormat("The sound '{0}' of the bundle '{1}' cannot be read.", sounds[missing].key, bundle.Name);
            return null;
        }
        if (sounds.FindAll(sound => clips.ContainsKey(sound.key)) is { Count: > 0 } known)
        {
            Log.ErrorFormat("You are trying to load sound(s) that are already loaded. Please check your configuration. "
                + "Duplicated keys: {0}.", string.Join(", ", known.Select(sound => sound.key)));
            return null;
        }
        var added = new List<string>();
        foreach (var (sound, clip) in sounds.Zip(read))
            if (clips.TryAdd(sound.key, clip!)) added.Add(sound.key);
            else Log.ErrorFormat("The bundle '{0}' has a second sound with the key '{1}'.", bundle.Name, sound.key);
        return added;
    }

    private static string PathOf(SoundData sound) => "assets/" + sound.pathToAudioFile;
}
