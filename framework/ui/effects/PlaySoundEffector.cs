using Trelvane.Audio;

namespace Trelvane.Effects;

public sealed class PlaySoundEffectorData : EffectorData
{
    public string soundKey = "";

    internal override Effector AddTo(SceneItem item) => Add<PlaySoundEffector, PlaySoundEffectorData>(item, this);
}

/// <summary>Plays a sound once when its span begins. It must start after 0 to be heard in a second run.</summary>
public sealed class PlaySoundEffector : Effector<PlaySoundEffectorData>
{
    private ICoreAudioSource? sound;
    private bool hasPlayed;

    public override void Reset()
    {
        if (sound is { IsPlaying: true }) sound.Stop();
        (sound, hasPlayed) = (null, false);
    }

    protected override void Show(float share, bool isTransition)
    {
        if (share > 0 && !hasPlayed) sound = Core.GetService<IAudioService>()?.Play(Data.soundKey);
        hasPlayed = share > 0;
    }
}
