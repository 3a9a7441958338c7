namespace Trelvane.Audio;

/// <summary>What the player can make louder or softer by itself; the numbers stand in the configuration.</summary>
public enum SoundType
{
    Sfx = 0,
    Music = 1,
    Voice = 2,
}
