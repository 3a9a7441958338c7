using System.Threading.Tasks;

namespace Trelvane.Audio;

/// <summary>Sounds that were not packaged with the game. They can be played once their bundle is loaded.</summary>
internal sealed class BundleSounds(AudioConfigNode node)
{
    private readonly Dictionary<string, Clip> clips = [];

    public Clip? Find(string key) => clips.GetValueOrDefault(key);

    public async void Load(AssetBundle bundle, Action<IReadOnlyList<string>?> loaded)
    {
        var names = bundle.AssetNames.ToHashSet(StringComparer.OrdinalIgnoreCase);
        var sounds = node.soundsData.FindAll(sound =>
            sound.soundSource == SoundOrigin.AssetBundle && names.Contains(PathOf(sound)));
        var read = await Task.Run(() => sounds.ConvertAll(sound => bundle.Clip(PathOf(sound))));
        if (read.IndexOf(null) is >= 0 and var missing)
        {
            Log.ErrorFormat("The sound '{0}' of the bundle '{1}' cannot be read.", sounds[missing].key, bundle.Name);
            loaded(null);
            return;
        }
        var added = new List<string>();
        foreach (var (sound, clip) in sounds.Zip(read))
            if (clips.TryAdd(sound.key, clip!)) added.Add(sound.key);
            else Log.ErrorFormat("The sound '{0}' is already loaded from a bundle.", sound.key);
        loaded(added);
    }

    public void Unload(IEnumerable<string> keys)
    {
        foreach (var key in keys) clips.Remove(key);
    }

    private static string PathOf(SoundData sound) => "assets/" + sound.pathToAudioFile;
}
