namespace Wordtug.Engine;

/// <summary>Adds up all sounds. A sound device asks for blocks from its own thread; without one, frames keep the time.</summary>
public sealed class Mixer
{
    /// <summary>Samples a second, on each of the two sides.</summary>
    public const int Rate = 48000;

    // Replaced whole by the game, so the audio thread always sees one state of it.
    private volatile Voice[] voices = [];
    private readonly float[] unheard = new float[2048];
    private double owedSamples;
    private float loudness = 1;
    private volatile bool hasDevice;

    /// <summary>Writes the next block; from the first one on the device keeps the time, not the frames.</summary>
    internal void MixForDevice(Span<float> block)
    {
        if (hasDevice) Mix(block);
        else block.Clear();   // a frame may be mixing at this very moment
        hasDevice = true;
    }

    /// <summary>Writes the next block of stereo samples.</summary>
    public void Mix(Span<float> block)
    {
        block.Clear();
        var isSuspended = GameTime.IsSuspended || AppEvents.IsPaused;
        foreach (var voice in voices)
            voice.Mix(block, isSuspended);
        Soften(block);
    }

    internal void Add(Voice voice) => voices = [.. voices.Where(other => !other.HasEnded), voice];

    internal void KeepTime()
    {
        if (hasDevice || voices.Length == 0) return;
        owedSamples += GameTime.RealDelta * Rate;
        while (owedSamples >= 1)
        {
            var count = (int)Math.Min(owedSamples, unheard.Length / 2);
            Mix(unheard.AsSpan(0, count * 2));
            owedSamples -= count;
        }
    }

    // Many sounds at once would be cut off at full scale, which crackles; all get softer instead, and recover slowly.
    private void Soften(Span<float> block)
    {
        var peak = 1f;
        foreach (var sample in block) peak = Math.Max(peak, Math.Abs(sample));
        if (peak == 1 && loudness == 1) return;
        var wanted = Math.Min(1 / peak, loudness + 0.01f);
        var step = (wanted - loudness) / block.Length;
        for (var i = 0; i < block.Length; i++)
            block[i] = Math.Clamp(block[i] * (loudness += step), -1, 1);
        loudness = wanted;
    }
}
