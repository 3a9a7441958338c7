namespace Trelvane.Audio;

public sealed class PredefinedSounds : IPredefinedSounds
{
    public PredefinedSound buttonClick = new();

    public IPredefinedSound ButtonClick => buttonClick;
}

public sealed class PredefinedSound : IPredefinedSound
{
    public string key = "";

    public void Play(Action? playbackEnded = null)
    {
        if (key.Length > 0) Core.Audio.Play(key, playbackEnded);
        else Log.Error("PredefinedSound you're trying to play is undefined in the Audio Config Node.");
    }
}
