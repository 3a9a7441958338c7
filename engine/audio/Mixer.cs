namespace Wordtug.Engine;

/// <summary>
/// Adds up all sounds. A sound device asks for blocks from its own thread; without one, frames keep the time.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, on each of the two sides; the packaged sounds have as many.</summary>
    public const int Rate = 44100;

    private readonly List<Voice> added = [];

    // Replaced whole by the game, so the audio thread always sees one state of it.
    private volatile Voice[] voices = [];
    private float loudness = 1;
    private volatile bool hasDevice;
    private volatile Recording? recording;

    /// <summary>No voice would be heard now.</summary>
    internal bool IsSilent => voices.All(voice => voice.HasEnded || voice.IsSilent(IsSuspended));

    private static bool IsSuspended => GameTime.IsSuspended || AppEvents.IsPaused;

    /// <summary>Writes the next block; from the first one on the device keeps the time, not the frames.</summary>
    internal void MixForDevice(Span<float> block)
    {
        if (hasDevice) Mix(block);
        else block.Clear();   // a frame may be mixing at this very moment
        hasDevice = true;
    }

    /// <summary>Lets the frames keep the time again.</summary>
    internal void LoseDevice() => hasDevice = false;

    /// <summary>Writes the next block of stereo samples.</summary>
    public void Mix(Span<float> block)
    {
        block.Clear();
        foreach (var voice in voices)
            voice.Mix(block, IsSuspended);
        Soften(block);
        recording?.Write(block);
    }

    /// <summary>
    /// Keeps all that is heard from here on as a WAV file, until the game ends or another recording begins.
    /// </summary>
    public void Record(string path)
    {
        End();
        recording = new Recording(path);
    }

    internal void Add(Voice voice)
    {
        added.RemoveAll(other => other.HasEnded);
        added.Add(voice);
        voices = [.. added];
    }

    internal void KeepTime()
    {
        if (hasDevice) return;
        if (recording is not null) Mix(new float[(int)Math.Round(GameTime.UnhurriedDelta * Rate) * 2]);
        else
            foreach (var voice in voices)
                voice.Pass(GameTime.UnhurriedDelta, IsSuspended);
    }

    internal void End()
    {
        recording?.Dispose();
        recording = null;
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
