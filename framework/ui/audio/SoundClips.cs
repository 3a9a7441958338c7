using System.Threading.Tasks;

namespace Trelvane.Audio;

/// <summary>Finds the recording of a sound, wherever it comes from.</summary>
internal sealed class SoundClips(BundleSounds bundles)
{
    private readonly Dictionary<string, Task<Clip?>> streamed = [];

    /// <summary>Reads a sound's clip; only a streamed one is not ready when the call returns.</summary>
    public Task<Clip?> Read(SoundData sound) => sound.soundSource switch
    {
        SoundOrigin.StreamingAssets => Stream(sound.pathToAudioFile),
        SoundOrigin.AssetBundle => Task.FromResult(bundles.Find(sound)),
        _ => Task.FromResult(Resources.Clip(sound.pathToAudioFile)),
    };

    private Task<Clip?> Stream(string path)
    {
        if (streamed.TryGetValue(path, out var reading)) return reading;
        return streamed[path] = Task.Run(() =>
            Resources.Bytes(Path.ChangeExtension(path, null)) is { } file ? Resources.ReadClip(path, file) : null);
    }
}
