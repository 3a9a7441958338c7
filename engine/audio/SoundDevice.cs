using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>
/// The computer's loudspeakers. They fetch the sound of the current stage from a thread of their own.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    [ThreadStatic]
    private static float[]? block;

    private SDL_AudioStream* stream;

    private SoundDevice() => Wake();

    public bool IsAsleep { get; private set; } = true;

    /// <summary>Opens the sound device; null on a computer without sound.</summary>
    public static SoundDevice? Open() =>
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && new SoundDevice() is { stream: not null } device
            ? device : null;

    /// <summary>Closes the device for a while: one that is merely paused is still fed with silence.</summary>
    public void Sleep()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        IsAsleep = true;
        Stage.Current.Mixer.LoseDevice();
    }

    /// <summary>Opens the device again after a sleep. If it has gone meanwhile, the game goes on silently.</summary>
    public void Wake()
    {
        if (!IsAsleep) return;
        IsAsleep = false;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (stream is not null) SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose() => Sleep();

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint data, SDL_AudioStream* stream, int missing, int total)
    {
        try
        {
            block ??= new float[4096];
            for (var left = missing / sizeof(float); left > 0; left -= block.Length)
            {
                var part = block.AsSpan(0, Math.Min(left, block.Length));
                Stage.Current.Mixer.MixForDevice(part);
                fixed (float* samples = part)
                    SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
            }
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);   // beyond this method it would end the program
        }
    }
}
