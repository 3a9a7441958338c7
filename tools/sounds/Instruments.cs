namespace Wordtug.Sounds;

/// <summary>What the recipes are played on. "ring" is how many seconds a sound takes to die away.</summary>
static class Instruments
{
    /// <summary>The number of a note's piano key: A4 is 69, a half step counts one.</summary>
    public static int Key(string note) =>
        "C D EF G A B".IndexOf(note[0]) + (note[1] is '#' ? 1 : note[1] is 'b' ? -1 : 0) + 12 * (note[^1] - '0' + 1);

    public static string Note(int key) =>
        "C C#D D#E F F#G G#A A#B ".Substring(key % 12 * 2, 2).TrimEnd() + (key / 12 - 1);

    public static double Hz(string note) => 440 * Math.Pow(2, (Key(note) - 69) / 12.0);

    // Struck things ring in a few tones of their own, given as ratio to the lowest, level, share of the ring.

    /// <summary>A wooden bar over a tube, hit with a soft mallet.</summary>
    public static Sound Marimba(string note, double ring = 0.5) =>
        Struck(Hz(note), ring, (1, 1, 1), (3.98, 0.3, 0.3), (9.6, 0.1, 0.12)) + Tap(1800).Db(-17);

    /// <summary>A cut piece of bamboo.</summary>
    public static Sound Bamboo(string note, double ring = 0.3) =>
        Struck(Hz(note), ring, (1, 1, 1), (2.92, 0.45, 0.5), (5.1, 0.25, 0.3)) + Tap(3200).Db(-12);

    /// <summary>Solid wood: 150 Hz is a bollard, 400 Hz a plank, 1000 Hz a letter tile.</summary>
    public static Sound Knock(double hz, double ring = 0.09) =>
        Struck(hz, ring, (1, 1, 1), (1.71, 0.7, 0.8), (2.63, 0.45, 0.6), (4.2, 0.3, 0.4), (6.1, 0.15, 0.3))
            + Tap(hz * 5).Db(-11);

    /// <summary>A brass ring falling on a cleat.</summary>
    public static Sound Ring(double hz, double ring = 0.6) =>
        Struck(hz, ring, (1, 0.6, 1), (1.006, 0.35, 0.9), (2.83, 0.8, 0.7), (2.84, 0.4, 0.7), (5.42, 0.5, 0.45),
            (8.8, 0.25, 0.25))
        + Tap(7000).Db(-16);

    /// <summary>A small ship's bell, sweetly tuned.</summary>
    public static Sound Bell(string note, double ring = 1.5) =>
        Struck(Hz(note), ring, (0.5, 0.3, 1.2), (1, 1, 1), (1.003, 0.5, 0.9), (2, 0.55, 0.6), (3, 0.3, 0.4),
            (4, 0.2, 0.25), (6.1, 0.1, 0.12));

    /// <summary>A glass or a thin plate of ice, touched rather than hit.</summary>
    public static Sound Glass(string note, double ring = 1.2) =>
        Struck(Hz(note), ring, (1, 1, 1), (1.002, 0.6, 1), (2.32, 0.22, 0.5), (4.25, 0.1, 0.3)).Fade(0.012, 0.02);

    /// <summary>
    /// A skin drum under the hand; its tone falls as the skin settles. More slap is nearer to the rim.
    /// </summary>
    public static Sound Drum(double hz, double ring = 0.35, double slap = 0.3) =>
        Sound.From(ring, t => Math.Sin(2 * Math.PI * hz * (t + 0.007 * (1 - Math.Exp(-t / 0.03))))
            * Math.Exp(-6.9 * t / ring)).Fade(0.001, ring / 4)
        + Struck(hz * 1.59, ring / 2, (1, 1, 1), (1.34, 0.7, 0.8), (1.67, 0.5, 0.7)).Db(-9)
        + Tap(1400 + 5000 * slap).Db(-20 + 16 * slap);

    static Sound Struck(double hz, double ring, params (double Ratio, double Level, double Ring)[] tones)
    {
        var made = new double[(int)(Sound.Rate * ring * 1.25)];
        foreach (var (tone, n) in tones.Select((tone, n) => (tone, n)).Where(each => hz * each.tone.Ratio < 18000))
        {
            var turn = 2 * Math.PI * hz * tone.Ratio / Sound.Rate;
            var keep = Math.Pow(0.001, 1 / (ring * tone.Ring * Sound.Rate));
            var level = n % 2 == 0 ? tone.Level : -tone.Level;          // set off against each other, they start softly
            for (var i = 0; i < made.Length; i++, level *= keep) made[i] += level * Math.Sin(turn * i);
        }
        return new Sound(made).Fade(0.0008, ring * 0.2).Full();
    }

    /// <summary>The touch itself, without a tone: felt at 1500 Hz, metal at 7000.</summary>
    public static Sound Tap(double hz, double ring = 0.012) => Burst(ring).LowPass(hz).Full();

    /// <summary>Something soft and heavy set down.</summary>
    public static Sound Thump(double ring = 0.12, double hz = 95) =>
        Drum(hz, ring * 1.6, 0) + Burst(ring).LowPass(700).Full().Db(-5);

    static Sound Noise(double seconds) => Sound.From(seconds, _ => Dice.Next(-1, 1));
    static Sound Burst(double ring) => Noise(ring).Shape(t => Math.Exp(-6.9 * t / ring)).Fade(0.0005, ring / 3);

    // Strings and air.

    /// <summary>
    /// A nylon string: the push of the finger runs round a loop as long as the tone's wave and softens with every
    /// round.
    /// </summary>
    public static Sound Pluck(string note, double ring = 1.1, double bright = 0.5)
    {
        var hz = Hz(note);
        var wave = Sound.Rate / hz;
        var soft = 0.45 - 0.35 * bright;
        var whole = (int)(wave - soft - 0.5);
        var part = (1 - (wave - soft - whole)) / (1 + (wave - soft - whole));       // tunes between two samples
        var keep = Math.Pow(0.001, 1 / (hz * ring));
        var push = Sound.From(1 / hz, t => (t * hz < 0.22 ? 1 : -0.28) + Dice.Next(-0.25, 0.25))
            .LowPass(2500 + 8000 * bright).Samples;
        var made = new double[(int)(Sound.Rate * ring)];
        double last = 0, passed = 0, tuned = 0;
        for (var i = 0; i < made.Length; i++)
        {
            var round = i >= whole ? made[i - whole] : 0;
            var smooth = keep * ((1 - soft) * round + soft * last);
            last = round;
            tuned = part * (smooth - tuned) + passed;
            passed = smooth;
            made[i] = tuned + (i < push.Length ? push[i] : 0);
        }
        var strung = new Sound(made).Fade(0.0015, ring * 0.3).HighPass(hz * 0.7);
        return (strung + strung.Band(410, 2.5).Db(-2) + strung.Band(1050, 3).Db(-7)).Full();     // the body answers
    }

    /// <summary>Two accordion reeds, tuned a little apart so that they beat.</summary>
    public static Sound Reed(string note, double seconds, double beat = 2.5) =>
        Blown(Hz(note), seconds, (_, hz) => (1 + 1.3 * Near(hz, 1500, 900)) / (1 + Math.Pow(hz / 5000, 3)),
            0.045, 0.07, beat);

    /// <summary>The tug's horn.</summary>
    public static Sound Horn(string note, double seconds) =>
        Blown(Hz(note), seconds,
            (n, hz) => Math.Pow(n, 0.6) * (0.5 + Near(hz, 620, 350)) / (1 + Math.Pow(hz / 1900, 4)), 0.03, 0.09,
            beat: 1.1, scoop: 0.06);

    /// <summary>Somebody whistling: a pure tone, breath and a slow vibrato.</summary>
    public static Sound Whistle(string note, double seconds) =>
        Blown(Hz(note), seconds, (n, _) => n switch { 1 => 1, 2 => 0.16, 3 => 0.14, _ => 0 }, 0.04, 0.06,
            scoop: 0.03, vibrato: 0.007)
        + Noise(seconds).Band(Hz(note) * 1.02, 6).Fade(0.02, 0.05).Full().Db(-27);

    /// <summary>A voice that slides over these frequencies, with so much of each overtone.</summary>
    public static Sound Slide(double seconds, double[] hz, params double[] tones)
    {
        var turn = 0.0;
        return Sound.From(seconds, t =>
        {
            var place = t / seconds * (hz.Length - 1);
            var i = Math.Min((int)place, hz.Length - 2);
            turn += 2 * Math.PI * hz[i] * Math.Pow(hz[i + 1] / hz[i], place - i) / Sound.Rate;
            return tones.Select((level, n) => level * Math.Sin((n + 1) * turn)).Sum();
        }).Fade(0.02, seconds * 0.4).Full();
    }

    public static Sound Gull() =>
        Slide(Vary(0.36), [Vary(830), Vary(1320), 1180, Vary(740)], 0.4, 1, 0.7, 0.4, 0.25)
            .Shape(t => 0.75 + 0.25 * Math.Sin(2 * Math.PI * 78 * t)).LowPass(4200);

    static double Near(double hz, double centre, double width) => Math.Exp(-Math.Pow((hz - centre) / width, 2));

    /// <param name="tone">How strong an overtone is, from its number and its frequency.</param>
    static Sound Blown(
        double hz, double seconds, Func<int, double, double> tone, double attack, double release, double beat = 0,
        double scoop = 0, double vibrato = 0)
    {
        // One wave of the tone, soft and full: the harder it is blown, the brighter it gets.
        const int size = 2048;
        double[] soft = new double[size + 1], full = new double[size + 1];
        for (var n = 1; n * hz < 11000; n++)
            for (var i = 0; i <= size; i++)
            {
                var part = tone(n, n * hz) / n * Math.Sin(2 * Math.PI * (n * i / (double)size + n * n * 0.07));
                full[i] += part;
                soft[i] += part / n;
            }

        double one = 0, two = 0.3;
        return Sound.From(seconds + release, t =>
        {
            var air = Math.Min(1 - Math.Exp(-3 * t / attack), t < seconds ? 1 : 1 - (t - seconds) / release);
            var bend = 1 - scoop * Math.Exp(-t / 0.03) + vibrato * Math.Min(1, t * 3) * Math.Sin(2 * Math.PI * 5.3 * t);
            one += (hz * bend + beat / 2) / Sound.Rate;
            two += (hz * bend - beat / 2) / Sound.Rate;
            return air * (At(one) + (beat > 0 ? 0.55 * At(two) : 0));   // the second reed speaks softer

            double At(double turns)
            {
                var place = (turns - Math.Floor(turns)) * size;
                var i = (int)place;
                var value = soft[i] + (full[i] - soft[i]) * air;
                return value + (soft[i + 1] + (full[i + 1] - soft[i + 1]) * air - value) * (place - i);
            }
        }).Fade(0.002, 0.004).Full();
    }

    // Rope, wind and water.

    /// <summary>
    /// Rope under strain: it sticks and slips, so many times a second, and whatever it is tied to resounds.
    /// </summary>
    public static Sound Creak(double seconds, double fromRate, double toRate, double body)
    {
        var slips = new double[(int)(seconds * Sound.Rate) + 1];
        for (var t = 0.0; t < seconds; t += Dice.Next(0.75, 1.3) / (fromRate + (toRate - fromRate) * t / seconds))
            slips[(int)(t * Sound.Rate)] = Dice.Next(0.4, 1);
        var rope = new Sound(slips);
        return (rope.Band(body, 7) + rope.Band(body * 1.83, 9).Db(-2) + rope.Band(body * 3.1, 9).Db(-5)
            + rope.Band(body * 5.2, 6).Db(-9))
            .Swell().Full();
    }

    /// <summary>Rope running over a rail, so many strands a second.</summary>
    public static Sound Haul(double seconds, double fromRate, double toRate)
    {
        var strands = 0.0;
        return Noise(seconds).Band(1900, 0.9).Shape(t =>
        {
            strands += (fromRate + (toRate - fromRate) * t / seconds) / Sound.Rate;
            return 0.25 + Math.Pow(Math.Sin(Math.PI * strands), 2);
        }).Swell().Full();
    }

    /// <summary>A slack rope dropped on the deck.</summary>
    public static Sound Slack(double hz) =>
        Sound.From(0.16, t => Math.Sin(2 * Math.PI * hz * (t + 0.02 * (1 - Math.Exp(-t / 0.02))))
            * Math.Exp(-t / 0.026)).Fade(0.003, 0.05)
        + Burst(0.11).LowPass(900).Fade(0.004, 0.04).Full().Db(-3);

    /// <summary>Air moving past: a whoosh when short, wind when long.</summary>
    public static Sound Gust(double seconds, double fromHz, double toHz, double narrow = 0.8)
    {
        double Hz(double t) => fromHz * Math.Pow(toHz / fromHz, t / seconds);
        return Noise(seconds).Sweep(Hz, narrow).Sweep(Hz, narrow).Swell().Full();
    }

    /// <summary>A small wave running up a beach: deep at first, hissing as it breaks, slow to draw back.</summary>
    public static Sound Wave(double seconds, double hiss)
    {
        double Height(double t) => Math.Pow(Math.Sin(Math.PI * Math.Pow(t / seconds, 0.7)), 2);
        return Noise(seconds).Sweep(t => 160 + hiss * Math.Pow(Height(t), 2), 0.7, 0).HighPass(110)
            .Shape(Height).Full();
    }

    /// <summary>One bubble, its size in millimetres across. It sings higher as it nears the surface.</summary>
    public static Sound Drop(double size, double rise = 0.12)
    {
        var radius = size / 2000;
        var hz = 3 / radius;
        var loss = 0.13 / radius + 0.0072 * Math.Pow(radius, -1.5);
        return Sound.From(
            8 / loss, t => Math.Sin(2 * Math.PI * hz * t * (1 + rise * loss * t / 2)) * Math.Exp(-loss * t))
            .Fade(0.001, 1 / loss);
    }

    /// <summary>Something falls into the water; weight 1 is a barrel, 0.2 a pebble.</summary>
    public static Sound Splash(double seconds, double weight) =>
        Thump(0.08 + 0.08 * weight, 130 - 50 * weight).Db(-3)
        + Noise(seconds * 0.8).Sweep(t => 700 + 2600 * Math.Exp(-t / (0.2 * seconds)), 0.7).LowPass(5500)
            .Shape(t => (1 - Math.Exp(-t / 0.02)) * Math.Exp(-t / (0.14 * seconds))).Fade(0.002, 0.1).Full().Db(-4)
        + Bubbles(seconds * 0.4, 60 * seconds, 2, 5 + 10 * weight).At(0.03).Db(-3)
        + Bubbles(seconds, 40 * seconds, 1.5, 4 + 8 * weight, place => Math.Exp(-3 * place)).At(0.1).Db(-5);

    /// <summary>
    /// Many bubbles, small ones more often than large ones. The flow tells how busy they are from 0 (start) to 1 (end).
    /// </summary>
    public static Sound Bubbles(double seconds, double count, double small, double large,
        Func<double, double>? flow = null) =>
        Scatter((int)count, seconds, place =>
        {
            var size = small * Math.Pow(large / small, Math.Pow(Dice.Next(), 1.6));
            var level = Math.Pow(size / large, 0.8) * Dice.Next(0.2, 1) * (flow?.Invoke(place) ?? 1);
            return Drop(size, Dice.Next(0.02, 0.25)).Db(20 * Math.Log10(level + 0.0001));
        });

    // Several of them.

    /// <summary>Notes one after the other.</summary>
    public static Sound Row(string notes, double step, Func<string, Sound> play) =>
        Sound.Mix([.. notes.Split(' ').Select((note, i) => (i * step, play(note)))]);

    /// <summary>
    /// Many of a kind, evenly: beads, cogs, raindrops from a gutter. Each is told its place, from 0 (start) to 1 (end).
    /// </summary>
    public static Sound Beat(int count, double seconds, Func<double, Sound> play) =>
        Sound.Mix(
            [.. Enumerable.Range(0, count).Select(i => (seconds * i / count, play(i / Math.Max(1, count - 1.0))))]);

    /// <summary>Many of a kind, strewn over the time. Each is told its place, from 0 (start) to 1 (end).</summary>
    public static Sound Scatter(int count, double seconds, Func<double, Sound> play) =>
        Sound.Mix([.. Enumerable.Range(0, count).Select(i => (i + Dice.Next()) / count)
            .Select(place => (place * seconds, play(place)))]);

    public static string Any(params string[] notes) => notes[(int)Dice.Next(0, notes.Length)];

    /// <summary>The value, a little off, as nothing in nature is twice the same.</summary>
    public static double Vary(double value, double share = 0.08) => value * (1 + Dice.Next(-share, share));
}
