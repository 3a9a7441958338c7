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
        private VorbisReader? decoder;

        // Beginning takes longer than a frame can spare.
        private Task<VorbisReader> next;

        public Reader(byte[] file, int channels) : base(new short[StretchSamples * channels], channels)
        {
            this.file = file;
            decoded = new float[Stretch.Length];
            next = Task.Run(Begin);
            Start = -Stretch.Length;   // nothing of the clip is at hand yet
        }

        protected override void Fetch(int index)
        {
            if (index == End && decoder is not null)
            {
                // The last sample stays, because a place between two of them needs both.
                Stretch.AsSpan(^Channels..).CopyTo(Stretch);
                Start = index - 1;
                OggSound.Decode(decoder, decoded.AsSpan(Channels), Stretch.AsSpan(Channels));
                return;
            }
            // What runs backwards goes on with those before.
            Start = index < Start ? Math.Max(0, index + 2 - StretchSamples) : index;
            decoder = GoTo(Start);
            OggSound.Decode(decoder, decoded, Stretch);
        }

        // The decoder's own search misses many places and never returns from some. A loop needs none: the decoder of
        // the next round is ready before this one ends.
        private VorbisReader GoTo(int index)
        {
            var found = decoder;
            if (found is null || index < found.SamplePosition)
            {
                found = next.Result;
                next = Task.Run(Begin);
            }
            while (index - found.SamplePosition is > 0 and var missing
                && found.ReadSamples(decoded, 0, (int)Math.Min(missing * Channels, decoded.Length)) > 0) { }
            return found;
        }

        private VorbisReader Begin() => new(new MemoryStream(file));
    }
}
