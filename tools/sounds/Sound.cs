namespace Wordtug.Sounds;

/// <summary>A piece of sound on one channel. Each step gives a new one, so a recipe reads from left to right.</summary>
sealed class Sound(double[] samples)
{
    public const int Rate = 44100;

    public double[] Samples => samples;
    public double Seconds => samples.Length / (double)Rate;

    public static Sound From(double seconds, Func<double, double> wave)
    {
        var made = new double[(int)(seconds * Rate)];
        for (var i = 0; i < made.Length; i++) made[i] = wave(i / (double)Rate);
        return new Sound(made);
    }

    public static Sound Mix(params IReadOnlyList<(double At, Sound Sound)> parts)
    {
        var made = new double[parts.Max(part => (int)(part.At * Rate) + part.Sound.Samples.Length)];
        foreach (var (at, sound) in parts)
            for (int i = 0, start = (int)(at * Rate); i < sound.Samples.Length; i++)
                made[start + i] += sound.Samples[i];
        return new Sound(made);
    }

    public static Sound operator +(Sound one, Sound two) => Mix((0, one), (0, two));

    /// <summary>The sound louder or softer by so many decibels; -6 is half.</summary>
    public Sound Db(double change)
    {
        var level = Math.Pow(10, change / 20);
        return Each((value, _) => value * level);
    }

    /// <summary>The sound as loud as it can be without clipping.</summary>
    public Sound Full() => samples.Max(Math.Abs) is > 0 and var peak ? Each((value, _) => value / peak) : this;

    /// <summary>The sound, delayed by so many seconds.</summary>
    public Sound At(double seconds) => new([.. new double[(int)(seconds * Rate)], .. samples]);

    public Sound Shape(Func<double, double> level) => Each((value, i) => value * level(i / (double)Rate));

    /// <summary>The sound, fading in and out like a breath.</summary>
    public Sound Swell() => Each((value, i) => value * Math.Pow(Math.Sin(Math.PI * i / samples.Length), 0.8));

    public Sound Fade(double from, double to) => Each((value, i) =>
        value * Edge(i / (from * Rate)) * Edge((samples.Length - 1 - i) / (to * Rate)));

    // A quarter of a sine: two noises that cross in such fades stay equally loud throughout.
    static double Edge(double place) => place >= 1 ? 1 : Math.Sin(Math.PI / 2 * place);

    public Sound LowPass(double hz) => Sweep(_ => hz, 0.707, 0);
    public Sound Band(double hz, double narrow) => Sweep(_ => hz, narrow);
    public Sound HighPass(double hz) => Sweep(_ => hz, 0.707, 2);

    /// <summary>A filter that may move: 0 lets the lows pass, 1 a band, 2 the highs.</summary>
    public Sound Sweep(Func<double, double> hz, double narrow, int kind = 1)
    {
        double low = 0, band = 0;
        return Each((value, i) =>
        {
            var turn = Math.Tan(Math.PI * Math.Min(hz(i / (double)Rate), 20000) / Rate);
            var high = (value - (1 / narrow + turn) * band - low) / (1 + turn / narrow + turn * turn);
            var middle = turn * high + band;
            var bottom = turn * middle + low;
            band = turn * high + middle;
            low = turn * middle + bottom;
            return kind switch { 0 => bottom, 1 => middle / narrow, _ => high };
        });
    }

    /// <summary>The sound with the echo of a small wooden room, until that has died away.</summary>
    public Sound InRoom(double db = -17, double ring = 0.3)
    {
        double[] dry = [.. samples, .. new double[(int)(ring * Rate)]];
        var wet = new Sound(dry) + Room.Echo(dry, ring).Left.Db(db);
        var end = Array.FindLastIndex(wet.Samples, value => Math.Abs(value) > 0.001);
        return new Sound(wet.Samples[..end]).Fade(0.0005, 0.03);
    }

    public Sound Backwards() => new([.. samples.Reverse()]);

    /// <summary>The sound as a seamless loop: what rings on after the time is laid over the start.</summary>
    public Sound Loop(double seconds)
    {
        var made = new double[(int)(seconds * Rate)];
        for (var i = 0; i < samples.Length; i++) made[i % made.Length] += samples[i];
        return new Sound(made);
    }

    Sound Each(Func<double, int, double> change)
    {
        var made = new double[samples.Length];
        for (var i = 0; i < made.Length; i++) made[i] = change(samples[i], i);
        return new Sound(made);
    }
}
