namespace Trelvane.Audio;

/// <summary>A volume and a mute that the player sets, with the fade between them.</summary>
internal sealed class Loudness(SmartProperty<float> volume, SmartProperty<bool> isMuted)
{
    private readonly Fade fade = new();
    private bool isFadingOut;

    public event Action<bool> MuteChanged
    {
        add => isMuted.ValueChanged += value;
        remove => isMuted.ValueChanged -= value;
    }

    public bool IsMuted => isMuted.Value;

    public float Volume { get => volume.Value; set => volume.Value = Math.Clamp(value, 0, 1); }

    public float Level => IsMuted ? 0 : fade.Value * volume.Value;

    /// <summary>
    /// Mutes or unmutes with a fade. It counts as muted from silence until the sound begins to come back.
    /// </summary>
    public void SetMute(bool mutes, float seconds)
    {
        if (mutes && IsMuted) return;
        var from = IsMuted ? 0 : fade.Value;
        isFadingOut = mutes;
        if (!mutes) isMuted.Value = false;
        fade.Begin(from, mutes ? 0 : 1, seconds);
        Advance(0);
    }

    public void Advance(float delta)
    {
        fade.Advance(delta);
        if (!isFadingOut || fade.Value > 0) return;
        isFadingOut = false;
        isMuted.Value = true;
        fade.Begin(1, 1, 0);   // whoever else ends the mute wants to hear something
    }
}
