/*
 * Holds the tunes as text, chords and melody for each verse and a strum or beat pattern for each
 * groove, and renders them to two looping channels. A recipe in All lays its verses end to end on
 * one Stage; for each verse a Band lets the named players add their notes one after another.
 * Melody players go through Lead, pattern players through Each, and all of them reach the stage
 * through Hit, which adds swing and a little chance in time and loudness. Positions are counted in
 * steps of the groove and become seconds only in Hit. The room is added last, over the whole mix.
 */
using static Wordtug.Sounds.Instruments;

namespace Wordtug.Sounds;

/// <summary>Three tunes in two settings each. A round plays one of them, the next round the next one.</summary>
static class Tunes
{
    // The strings of a ukulele, fourth to first, as the hand holds them.
    static readonly Dictionary<string, string[]> Strings = new()
    {
        ["C"] = ["G4", "C4", "E4", "C5"], ["Dm"] = ["A4", "D4", "F4", "A4"], ["Em"] = ["G4", "E4", "G4", "B4"],
        ["F"] = ["A4", "C4", "F4", "A4"],
        ["G"] = ["G4", "D4", "G4", "B4"], ["Gm"] = ["G4", "D4", "G4", "Bb4"], ["Am"] = ["A4", "C4", "E4", "A4"],
        ["Bb"] = ["Bb4", "D4", "F4", "Bb4"],
    };

    // Morning Haul: bright and steady.
    static readonly Groove Steady = new(104, 2, 8)
    {
        Swing = 0.12, Strum = "D.du.uDu", Pick = "13234323", Bass = "1..51.5.", Shaker = "xoXoxoXo", Drum = "B..bs...",
        Clap = "..X...X.",
    };

    /// <summary>
    /// First the chords, one entry per bar, with a comma where a bar is shared: in "Dm,G" each
    /// chord gets four of the eight steps. Then the melody, one sign per step: a note starts, "-"
    /// holds it, "." is silence. Eight bars of eight steps need exactly 64 signs; Band refuses any
    /// other count.
    /// </summary>
    static readonly Verse HaulCall = new("C Am F G C Am Dm,G C", """
        G4 C5 E5 -  D5 C5 E5 -  | E5 D5 C5 -  A4 -  -  -  | A4 C5 F5 -  E5 D5 C5 -  | D5 -  -  E5 D5 -  B4 -
        G4 C5 E5 -  D5 C5 G5 -  | A5 -  G5 E5 C5 -  -  -  | D5 E5 F5 -  E5 D5 B4 -  | C5 -  -  -  -  -  .  .
        """);

    static readonly Verse HaulAnswer = new("C Am F G C F G C", """
        G4 C5 E5 -  D5 C5 E5 -  | G5 -  E5 D5 C5 -  A4 -  | A4 C5 F5 -  A5 -  G5 F5 | G5 -  -  E5 D5 -  -  -
        E5 -  E5 F5 G5 -  E5 -  | F5 -  G5 A5 F5 -  C5 -  | D5 -  G5 -  F5 D5 B4 -  | C5 -  -  -  -  -  .  .
        """);

    static readonly Verse HaulLift = new("F C G Am F C Dm G", """
        A5 -  -  G5 F5 -  C5 -  | G5 -  -  F5 E5 -  C5 -  | D5 -  -  E5 F5 -  D5 -  | E5 -  -  -  -  -  .  .
        A5 -  -  G5 F5 -  C5 -  | G5 -  -  E5 C5 -  E5 -  | D5 -  F5 -  A5 -  G5 F5 | G5 -  -  -  D5 -  B4 -
        """);

    static readonly Verse HaulRest = new("Am Em F C Am Em F G", """
        A4 -  C5 -  E5 -  -  -  | D5 -  B4 -  G4 -  -  -  | A4 -  C5 -  F5 -  E5 D5 | E5 -  -  -  -  -  .  .
        A4 -  C5 -  E5 -  -  -  | G5 -  E5 -  B4 -  -  -  | C5 -  F5 -  A5 -  G5 F5 | G5 -  -  -  D5 -  B4 -
        """);

    // Slack Water: a waltz for the hour when nobody pulls.
    static readonly Groove Waltz = new(108, 2, 6)
    {
        Strum = "..d.d...d.du", Pick = "143234", Bass = "1.....5.....", Shaker = "..x.x.", Drum = "B...s.",
        Clap = "..x...",
    };

    /// <summary>
    /// Sixteen bars of six steps, so 96 signs. The last F5 is held over the bar line for eight
    /// steps, and the C5 after the rest leads into what follows.
    /// </summary>
    static readonly Verse SlackTune = new("F F Dm Dm Gm Gm C C F F Dm Bb Gm C F F", """
        A5 -  -  -  G5 -  | F5 -  -  -  C5 -  | D5 -  F5 -  A5 -  | F5 -  -  -  -  -
        G5 -  -  -  F5 -  | D5 -  -  -  Bb4 - | C5 -  E5 -  G5 -  | E5 -  -  -  -  -
        A5 -  -  -  G5 -  | F5 -  -  -  C5 -  | D5 -  F5 -  A5 -  | Bb5 - -  -  A5 -
        G5 -  -  -  D5 -  | E5 -  F5 -  G5 -  | F5 -  -  -  -  -  | -  -  .  .  C5 -
        """);

    static readonly Verse SlackTurn = new("Bb C Am Dm Gm C F F Bb C Am Dm Gm C F C", """
        D5 -  F5 -  Bb5 - | G5 -  E5 -  C5 -  | C5 -  E5 -  A5 -  | F5 -  -  -  D5 -
        Bb4 - D5 -  G5 -  | E5 -  G5 -  E5 -  | F5 -  -  -  -  -  | C5 -  -  -  .  .
        D5 F5 Bb5 - A5 -  | G5 -  E5 -  C5 -  | C5 E5 A5 -  G5 -  | F5 -  D5 -  A4 -
        Bb4 D5 G5 - F5 -  | E5 -  F5 -  G5 -  | A5 -  -  -  F5 -  | G5 -  -  -  E5 -
        """);

    // Tow the Line: a shanty with a wink.
    static readonly Groove Shanty = new(104, 3, 6)
    {
        Strum = "D.uD.u", Pick = "143243", Bass = "1..5..", Shaker = "XooXoo", Drum = "B.bs.b", Clap = "...X..",
        Snare = "x..X.ox..Xoo",
    };

    static readonly Verse TowStory = new("Am Am G G Am F G Am Am Am G G F C G Am", """
        A4 B4 C5 E5 -  E5 | E5 -  D5 C5 -  A4 | G4 A4 B4 D5 -  D5 | D5 -  C5 B4 -  G4
        A4 B4 C5 E5 -  E5 | F5 -  E5 D5 -  C5 | B4 -  C5 D5 -  B4 | A4 -  -  -  -  .
        A4 B4 C5 E5 -  A5 | A5 -  G5 E5 -  C5 | D5 -  B4 G4 -  B4 | D5 -  E5 D5 -  B4
        C5 -  A4 F5 -  E5 | E5 -  G5 E5 -  C5 | B4 -  C5 D5 -  B4 | A4 -  -  -  -  .
        """);

    static readonly Verse TowChorus = new("C C G Am F C G G C C G Am F G Am Am", """
        G5 -  -  E5 -  G5 | A5 -  G5 E5 -  C5 | D5 -  -  B4 -  D5 | E5 -  -  -  -  .
        F5 -  E5 F5 -  A5 | G5 -  -  E5 -  C5 | D5 -  E5 D5 -  B4 | G4 -  -  -  -  .
        G5 -  -  E5 -  G5 | A5 -  G5 E5 -  C5 | D5 -  -  B4 -  D5 | E5 -  -  C5 -  A4
        F5 -  E5 D5 -  C5 | B4 -  C5 D5 -  B4 | A4 -  -  -  -  -  | .  .  .  .  .  .
        """);

    /// <summary>
    /// Long notes leave room for the pad: the first E5 lasts nine steps, six in its own bar and
    /// three in the next.
    /// </summary>
    static readonly Verse TowNight = new("Am Am F F C C G G Am Am F F C G Am Am", """
        E5 -  -  -  -  -  | -  -  -  D5 -  C5 | C5 -  -  -  -  -  | A4 -  -  -  -  .
        G4 -  -  C5 -  -  | E5 -  -  D5 -  C5 | D5 -  -  -  -  -  | B4 -  -  -  -  .
        E5 -  -  -  -  -  | A5 -  -  G5 -  E5 | F5 -  -  -  -  -  | C5 -  -  -  -  .
        E5 -  -  G5 -  E5 | D5 -  -  B4 -  G4 | A4 -  -  -  -  -  | -  -  -  .  .  .
        """);

    /// <summary>
    /// Must stay below the grooves and verses: static fields are set from top to bottom, and Play
    /// receives their values right here. Placed higher, it would hand on nulls.
    /// </summary>
    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["music0"] = Play(Steady,
            (HaulCall, "whistle strum bass"), (HaulAnswer, "whistle strum bass shaker pad"),
            (HaulLift, "accordion strum bass shaker drum"), (HaulAnswer, "whistle second strum bass shaker drum pad")),
        ["music1"] = Play(Waltz,
            (SlackTune, "accordion strum bass"), (SlackTurn, "whistle strum bass shaker pad"),
            (SlackTune, "accordion second strum bass shaker drum")),
        ["music2"] = Play(Shanty,
            (TowStory, "accordion strum bass drum"), (TowChorus, "whistle second strum bass drum shaker"),
            (TowNight, "ukulele pad bass shaker"), (TowStory, "accordion whistle strum bass drum shaker clap")),
        ["music3"] = Play(Steady,
            (HaulRest, "ukulele pick pad bass"), (HaulCall, "accordion second pick bass shaker drum"),
            (HaulLift, "whistle strum pad bass shaker drum clap"),
            (HaulAnswer, "accordion second strum bass shaker drum clap")),
        ["music4"] = Play(Waltz,
            (SlackTurn, "ukulele pick pad bass"), (SlackTune, "whistle pick pad bass drum"),
            (SlackTurn, "accordion second strum bass drum shaker")),
        ["music5"] = Play(Shanty,
            (TowNight, "accordion pad bass snare"), (TowStory, "whistle strum bass drum snare"),
            (TowChorus, "accordion second strum bass drum snare clap"),
            (TowStory, "accordion whistle strum bass drum snare shaker")),
    };

    /// <summary>
    /// Nothing sounds until the recipe is called, so a miscounted verse or an unknown player shows
    /// up only then. The stage is exactly as long as all verses together, which lets the last notes
    /// ring into the first bar when the tune repeats.
    /// </summary>
    static Recipe Play(Groove groove, params (Verse Verse, string Players)[] parts) => new(Kind.Music, _ =>
    {
        var stage = new Stage(parts.Sum(part => part.Verse.Bars.Length) * groove.StepsPerBar * groove.Step);
        var start = 0;
        foreach (var (verse, players) in parts)
        {
            var band = new Band(stage, groove, verse, start);
            foreach (var player in players.Split(' ')) band.Play(player);
            // Each band starts at the step where the one before ended.
            start += band.Length;
        }
        return stage.InRoom(0.9, -15);
    });

    /// <summary>The waltz as if somebody practised it on the next island.</summary>
    public static Sound FarAway()
    {
        // The extra second gives the last notes room to die away before the stage wraps round to
        // the start.
        var stage = new Stage(SlackTurn.Steps.Length * Waltz.Step + 1);
        var band = new Band(stage, Waltz, SlackTurn, 0);
        band.Play("accordion");
        band.Play("pad");
        // Loud echo and missing highs make the distance. Only the left channel is kept, so the
        // result is a single sound.
        return stage.InRoom(1.5, -3)[0].LowPass(1300).Full();
    }

    /// <summary>Plays one verse, from one step of the tune on.</summary>
    sealed class Band(Stage stage, Groove groove, Verse verse, int start)
    {
        /// <summary>
        /// Checked as the band is made, before a note is played: one sign too few would shift the
        /// melody against the chords from there on.
        /// </summary>
        public int Length { get; } = verse.Steps.Length == verse.Bars.Length * groove.StepsPerBar
            ? verse.Steps.Length
            : throw new FormatException($"{verse.Bars.Length} bars, but {verse.Steps.Length} steps: {verse.Melody}");

        public void Play(string player)
        {
            switch (player)
            {
                case "whistle": Lead((note, seconds) => Whistle(note, seconds), 0.1, -19); break;
                case "accordion":
                    // Two reeds an octave apart, the lower one softer. Stopping at 93% of the
                    // length leaves a gap, so repeated notes are heard apart.
                    Lead((note, seconds) =>
                        Reed(note, seconds * 0.93) + Reed(Octave(note), seconds * 0.93).Db(-5), 0.25, -14);
                    break;
                case "ukulele":
                    // A plucked string rings 0.7 s past its written length, but no longer than 1.6
                    // s in all.
                    Lead((note, seconds) => Pluck(note, Math.Min(1.6, seconds + 0.7), 0.6), -0.1, -8);
                    break;
                case "second": Lead((note, seconds) => Reed(note, seconds * 0.9, 1.5), -0.35, -18, below: true); break;
                case "pad": Pad(); break;
                case "strum": Each(groove.Strum, Strum); break;
                case "pick":
                    // The digits are string numbers, while the table runs from fourth to first:
                    // "1" gives index 3, "4" gives index 0.
                    Each(groove.Pick,
                        (step, sign, _) => Hit(step, Pluck(Strings[Chord(step)]['4' - sign], 1.2, 0.45), -0.3, -12));
                    break;
                case "bass":
                    Each(groove.Bass, (step, sign, _) => Hit(step, Pluck(Low(Chord(step), sign), 0.9, 0.15), 0, -6));
                    break;
                case "shaker":
                    // The sign itself is ignored, so x and o sound alike; only a capital is longer
                    // and louder.
                    Each(groove.Shaker, (step, _, strong) =>
                        Hit(step, Gust(strong ? 0.08 : 0.05, 5500, 7500), 0.5, strong ? -16 : -20));
                    break;
                case "drum":
                    Each(groove.Drum, (step, sign, strong) =>
                        Hit(step, sign is 'b' ? Drum(88, 0.35, 0.1) : Drum(170, 0.16, 0.6), -0.15, strong ? -9 : -13));
                    break;
                case "clap":
                    Each(groove.Clap,
                        (step, _, _) => Hit(step, Scatter(4, 0.022, _ => Tap(2600, 0.03)).HighPass(700), 0.35, -11));
                    break;
                case "snare":
                    Each(groove.Snare, (step, sign, strong) =>
                        Hit(step, Drum(190, 0.1, 0.4).Db(-4) + Tap(8000, 0.14).HighPass(1500).Db(-6), 0.15,
                            sign is 'o' ? -20 : strong ? -9 : -13));
                    break;
                default: throw new ArgumentException($"Nobody in the band is called {player}.");
            }
        }

        /// <summary>
        /// The chord at a step of this verse. In a bar of eight steps with two chords, step 3 gives
        /// 3 * 2 / 8 = 0 and step 4 gives 1, so the change falls on the middle.
        /// </summary>
        string Chord(int step)
        {
            var bar = verse.Bars[step / groove.StepsPerBar].Split(',');
            return bar[step % groove.StepsPerBar * bar.Length / groove.StepsPerBar];
        }

        /// <summary>
        /// Repeats the pattern through the verse, whatever its length: twelve signs over bars of
        /// six make two bars that alternate. A capital means strong, and the player gets the sign
        /// in lower case. An empty pattern plays nothing, and testing for it also keeps the
        /// remainder from dividing by zero.
        /// </summary>
        void Each(string pattern, Action<int, char, bool> play)
        {
            for (var step = 0; step < Length && pattern != ""; step++)
                if (pattern[step % pattern.Length] is not '.' and var sign)
                    play(step, char.ToLowerInvariant(sign), char.IsUpper(sign));
        }

        // Nobody plays to the millisecond.
        void Hit(double step, Sound sound, double side, double db) =>
            stage.Add(sound, (start + step + (int)step % 2 * groove.Swing) * groove.Step + Dice.Next(0, 0.01), side,
                db + Dice.Next(-1.5, 0.5));

        void Strum(int step, char sign, bool strong)
        {
            // An upstroke misses the fourth string, the one nearest the strummer's thumb.
            var strings = Strings[Chord(step)].Select((note, n) => (note, n)).Skip(sign is 'u' ? 1 : 0);
            foreach (var (note, n) in strings)
            {
                // The strings sound one after another, from the fourth on a downstroke and from
                // the first on an upstroke. A strong downstroke takes 3 * 0.009 = 0.027 s, a soft
                // one 0.039 s. Hit counts in steps, hence the division; the delay must stay below
                // one step, or the swing would be taken from the wrong one.
                var late = (sign is 'u' ? 3 - n : n) * (strong ? 0.009 : 0.013) / groove.Step;
                Hit(step + late, Pluck(note, 0.9, strong ? 0.55 : 0.35), -0.3, (strong ? -13 : -17) - (n is 0 ? 2 : 0));
            }
        }

        void Pad()
        {
            for (int step = 0, next; step < Length; step = next)
            {
                // One long chord lasts until the harmony changes or the bar ends, so a chord that
                // fills two bars is struck again.
                for (next = step + 1; next < Length && next % groove.StepsPerBar != 0 && Chord(next) == Chord(step);)
                    next++;
                // Tones are reduced to their place in the octave, so a doubled string counts once,
                // then set between keys 55 and 66. C gives 55, 60 and 64. Staying within one
                // octave keeps the steps between chords small.
                foreach (var tone in Strings[Chord(step)].Select(note => Key(note) % 12).Distinct())
                    Hit(step, Reed(Note(tone + (tone < 7 ? 60 : 48)), (next - step) * groove.Step * 0.95, 1.2)
                        .Fade(0.12, 0.1), 0.35, -26);
            }
        }

        /// <summary>
        /// Keeps the bass low but not below E2. The root of C would be C2, so it moves up to C3;
        /// its fifth is then taken downward, to G2. F2 stays, and its fifth goes up to C3. The m of
        /// a minor chord is cut off, as it changes neither root nor fifth.
        /// </summary>
        string Low(string chord, char sign)
        {
            var root = Key(chord.TrimEnd('m') + "2");
            if (root < Key("E2")) root += 12;
            return Note(root + (sign is '8' ? 12 : sign is '1' ? 0 : root > Key("G2") ? -5 : 7));
        }

        void Lead(Func<string, double, Sound> play, double side, double db, bool below = false)
        {
            var steps = verse.Steps;
            for (var step = 0; step < Length; step++)
            {
                if (steps[step] is "-" or ".") continue;
                // Holding signs count across bar lines but not past the verse. A "-" with no note
                // before it is silent.
                var length = 1 + steps.Skip(step + 1).TakeWhile(sign => sign is "-").Count();
                // In decibels: the first step of a bar stands out, the other beats are plain, and
                // what lies between them steps back.
                var accent = step % groove.StepsPerBar == 0 ? 1 : step % groove.StepsPerBeat == 0 ? 0 : -2;
                // The second voice follows the chord of the step where the note starts: E5 over C
                // becomes C5, four half tones down. It keeps that tone even if the chord changes
                // while it is held.
                Hit(step, play(below ? Below(steps[step], Chord(step)) : steps[step], length * groove.Step),
                    side, db + accent);
            }
        }

        static string Octave(string note) => Note(Key(note) - 12);

        // The second voice sings the next tone of the chord, a third or more lower.
        static string Below(string note, string chord) =>
            Note(Enumerable.Range(3, 9).Select(gap => Key(note) - gap)
                .First(key => Strings[chord].Any(tone => (Key(tone) - key) % 12 == 0)));
    }
}
