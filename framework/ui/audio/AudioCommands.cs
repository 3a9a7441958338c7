namespace Trelvane.Audio;

/// <summary>What buttons and other controls can call to play sounds.</summary>
public static class AudioCommands
{
    public static void Play(string key) => Core.Audio.Play(key);

    public static void PlayPredefinedButtonSound() => Core.Audio.PredefinedSounds.ButtonClick.Play();
}
