/*
 * Builds the background loops, one recipe to a key, out of the voices in Instruments. Each entry
 * of All only hands Place an action that fills a stage; no sound is made until Program has seeded
 * Dice with the recipe's name and calls Play. The action then lays sounds on a new Stage by start
 * in seconds, side and level, and the room comes last. Chance is drawn from Dice in the order of
 * the code, so one draw more or less changes those after it in the same recipe.
 */
using static Wordtug.Sounds.Instruments;

namespace Wordtug.Sounds;

/// <summary>What a world sounds like while its map is open: forty seconds that go round without a seam.</summary>
static class Places
{
    /// <summary>
    /// The regular patterns must divide this evenly to keep their pace over the seam: waves every
    /// 4, 5, 8 or 10 seconds, and 128 drum steps of 0.3125 s, which make exactly 40.
    /// </summary>
    const double Length = 40;

    public static readonly Dictionary<string, Recipe> All = new()
    {
        ["TutorialAmbient"] = Place(0.7, stage =>                                   // gulls, halyards tapping masts
        {
            Sea(stage, 5, 900);
            foreach (var (at, side, cries) in ((double, double, int)[])[(6, -0.6, 4), (8.3, -0.4, 2),
                (22.5, 0.7, 5), (33, 0.2, 1)])
                stage.Add(Beat(cries, 0.42 * cries, _ => Gull().Db(Dice.Next(-4, 0))), at, side, -20);
            for (var at = 1.5; at < Length; at += 8)
                stage.Add(Scatter(8, 3.6, _ => Ring(Vary(1180, 0.02), 0.25).LowPass(3500).Db(Dice.Next(-9, 0))), at,
                    Dice.Next(-0.7, 0.7), -22);
        }),
        // cicadas, small waves, a far accordion
        ["World1Ambient"] = Place(1.2, stage =>
        {
            Sea(stage, 4, 1300);
            // A whole number, so that the remainder picks the side: left at 0, 16 and 32, right at
            // 8 and 24. Each lasts 11 s and overlaps the next by 3; the last runs on to 43, past
            // the end.
            for (var at = 0; at < Length; at += 8)
                stage.Add(Gust(11, 5000, 5400, 5).Shape(t => 0.55 + 0.45 * Math.Sin(2 * Math.PI * 41 * t)), at,
                    at % 16 == 0 ? -0.7 : 0.6, -29);
            stage.Add(Tunes.FarAway(), 5, 0.5, -21);
        }),
        // frogs in rhythm, drips, wooden chimes
        ["World2Ambient"] = Place(0.9, stage =>
        {
            Sea(stage, 10, 350, -4);
            // one asks, one answers, three times; then both listen
            for (var at = 0.2; at < Length; at += 10)
            {
                stage.Add(Beat(3, 7.5, _ => Creak(0.28, 62, 50, 640)), at, -0.5, -16);
                // Calls start 2.5 s apart, so 1.25 puts each answer halfway between two of them.
                stage.Add(Beat(3, 7.5, _ => Creak(0.2, 84, 76, 980)), at + 1.25, 0.6, -20);
            }
            for (var at = 0.0; at < Length; at += Dice.Next(0.7, 2.6))
                stage.Add(Drop(Dice.Next(3, 7), 0.2), at, Dice.Next(-1, 1), -17);
            for (var at = 4.0; at < Length; at += 10)
                stage.Add(Scatter(6, 2.2, _ => Bamboo(Any("C5", "D5", "E5", "G5", "A5"), 0.5).Db(Dice.Next(-8, 0))), at,
                    -0.2, -19);
        }),
        ["World3Ambient"] = Place(0.8, stage =>                                     // bubbles, hand drums
        {
            Sea(stage, 8, 700, -2);
            for (var at = 0.0; at < Length; at += Dice.Next(1.5, 4))
                stage.Add(Bubbles(0.9, Dice.Next(5, 14), 5, 16), at, Dice.Next(-0.8, 0.8), -16);
            // 96 beats a minute, somewhere behind the houses
            for (var step = 0; step < 128; step++)
                if ("D.T.D.DTD..TD.t."[step % 16] is not '.' and var sign)
                    stage.Add((sign is 'D' ? Drum(92, 0.4, 0.1) : Drum(230, 0.15, 0.5)).LowPass(900), step * 0.3125,
                        0.35, sign is 't' ? -23 : -17);
        }),
        ["World4Ambient"] = Place(1.8, stage =>                                     // wind, creaking ice, glass notes
        {
            // The odd step makes the remainder alternate, -0.5 at 0, 0.5 at 5; an even step would
            // leave every gust on the left.
            for (var at = 0; at < Length; at += 5)
                stage.Add(Gust(8, Vary(300, 0.2), Vary(430, 0.3), 2.5), at, at % 2 - 0.5, Dice.Next(-24, -17));
            foreach (var (at, side) in ((double, double)[])[(6, -0.7), (17, 0.6), (29, -0.2)])
                stage.Add(Creak(1.1, 14, 30, 210) + Slide(0.3, [2600, 900, 480], 1).At(1.1).Db(-12), at, side, -12);
            foreach (var (note, at) in Notes("E5 B4 G5 D5 A5 E5 G4 D5", 5))
                stage.Add(Glass(note, 4.5).Fade(0.9, 1), at + 1, Dice.Next(-0.6, 0.6), -22);
        }),
        ["World5Ambient"] = Place(1.8, stage =>                                     // low rumble, crackling, slow bells
        {
            for (var at = 0; at < Length; at += 5) stage.Add(Gust(10, 75, 95, 0.6), at, at % 2 - 0.5, -10);
            for (var at = 0.1; at < Length; at += Dice.Next(0.03, 0.5))
                stage.Add(Tap(Dice.Next(1200, 5000), Dice.Next(0.003, 0.012)), at, Dice.Next(-0.8, 0.8),
                    Dice.Next(-32, -16));
            foreach (var (note, at) in Notes("A3 E4 G3 D4", 10))
                stage.Add(Bell(note, 6).LowPass(1500).Fade(0.02, 1), at + 2, 0.3, -17);
        }),
    };

    static Recipe Place(double room, Action<Stage> fill) => new(Kind.Place, _ =>
    {
        var stage = new Stage(Length);
        fill(stage);
        return stage.InRoom(room, -12);
    });

    /// <summary>
    /// Waves that come in one after the other, each with a little foam. The first begins from silence, as the map
    /// opens.
    /// </summary>
    static void Sea(Stage stage, double every, double hiss, double db = 0)
    {
        for (var at = 0.0; at < Length - 1; at += every)
        {
            var side = Dice.Next(-0.6, 0.6);
            // Wave and foam share this delay, so they stay together.
            var late = at > 0 ? Dice.Next(0, every * 0.25) : 0;
            stage.Add(Wave(every * Dice.Next(1.2, 1.6), Vary(hiss, 0.3)), at + late, side, db - Dice.Next(12, 18));
            // A wave is highest at about 0.37 of its length, which is 0.45 to 0.6 of the interval,
            // so the foam starts near the crest, on the other side.
            stage.Add(Bubbles(every * 0.6, 10 * every, 1.5, 7, place => Math.Sin(Math.PI * place)),
                at + late + every * 0.5, -side, db - 24);
        }
    }

    /// <summary>
    /// Notes must be parted by single spaces: a double one gives an empty note, on which Key fails.
    /// </summary>
    static IEnumerable<(string Note, double At)> Notes(string notes, double step) =>
        notes.Split(' ').Select((note, i) => (note, i * step));
}
