namespace Trelvane.Audio;

/// <summary>Sounds that the game turns up and down together, whatever their type. It is not kept.</summary>
public sealed class AudioMixerGroup
{
    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;
}
