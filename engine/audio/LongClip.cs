using System.Threading.Tasks;
using NVorbis;

namespace Wordtug.Engine;

/// <summary>Music and ambience: they stay compressed, and are decoded a little ahead of what is heard.</summary>
internal sealed class LongClip(string name, byte[] file, int sampleCount, int channels, int rate)
    : Clip(name, sampleCount, channels, rate)
{
    private const int StretchSamples = 4096;

    internal override SampleReader Open() => new Reader(file, Channels);

    private sealed class Reader : SampleReader
    {
        private readonly byte[] file;
        private readonly float[] decoded;
        private VorbisReader decoder;
        private Task<VorbisReader> atStart;

        public Reader(byte[] file, int channels) : base(new short[StretchSamples * channels], channels)
        {
            this.file = file;
            decoded = new float[Stretch.Length];
            decoder = Begin();
            atStart = Task.Run(Begin);
            Start = -StretchSamples;   // nothing of the clip is at hand yet
        }

        protected override void Fetch(int index)
        {
            if (index == End)
            {
                // The last sample stays, because a place between two of them needs both.
                Stretch.AsSpan(^Channels..).CopyTo(Stretch);
                Start = index - 1;
                OggSound.Decode(decoder, decoded.AsSpan(Channels), Stretch.AsSpan(Channels));
                return;
            }
            // What runs backwards goes on with those before.
            Start = index < Start ? Math.Max(0, index + 2 - StretchSamples) : index;
            GoTo(Start);
            OggSound.Decode(decoder, decoded, Stretch);
        }

        // The decoder's own search misses many places and never returns from some. A loop needs none: the next round's
        // decoder is ready before this one ends.
        private void GoTo(int index)
        {
            if (index < decoder.SamplePosition)
            {
                decoder = atStart.Result;
                atStart = Task.Run(Begin);
            }
            while (index - decoder.SamplePosition is > 0 and var missing
                && decoder.ReadSamples(decoded, 0, (int)Math.Min(missing * Channels, decoded.Length)) > 0) { }
        }

        private VorbisReader Begin() => new(new MemoryStream(file));
    }
}
