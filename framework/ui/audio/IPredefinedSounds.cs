namespace Trelvane.Audio;

/// <summary>The sounds that the framework itself knows.</summary>
public interface IPredefinedSounds
{
    /// <summary>Every button's click.</summary>
    IPredefinedSound ButtonClick { get; }
}

public interface IPredefinedSound
{
    void Play(Action? playbackEnded = null);
}
