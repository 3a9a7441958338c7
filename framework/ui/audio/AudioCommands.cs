namespace Trelvane.Audio;

/// <summary>What buttons and other controls can call to play sounds.</summary>
public static class AudioCommands
{
    public static void Play(string key) => Core.Audio.Play(key);

    public static void Play(SoundParameter parameter) => Play(parameter.soundKey);

    public static void PlayPredefinedButtonSound() => Core.Audio.PredefinedSounds.ButtonClick.Play();
}

/// <summary>Names the sound beside a control that plays it.</summary>
public sealed class SoundParameter : EventParameterComponent
{
    public string soundKey = "";
}
