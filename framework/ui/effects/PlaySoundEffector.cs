/*
 * Starts a sound by its key when the effect's span begins and keeps its source, so that a reset
 * can stop it.
 */
using Trelvane.Audio;

namespace Trelvane.Effects;

public sealed class PlaySoundEffectorData : EffectorData
{
    public string soundKey = "";

    internal override Effector AddTo(SceneItem item) => Add<PlaySoundEffector, PlaySoundEffectorData>(item, this);
}

public sealed class PlaySoundEffector : OnceEffector<PlaySoundEffectorData>
{
    /// <summary>
    /// Holds the latest sound only; null before the first, after a reset or without an audio
    /// service.
    /// </summary>
    private ICoreAudioSource? sound;

    public override void Reset()
    {
        base.Reset();
        if (sound is { IsPlaying: true }) sound.Stop();
        sound = null;
    }

    protected override void Begin()
    {
        if (Data.soundKey.Length > 0) sound = Core.GetService<IAudioService>()?.Play(Data.soundKey);
        else Log.ErrorFormat("Audio key is not filled ({0})", Item);
    }
}
