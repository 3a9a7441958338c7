using static Wordtug.Sounds.Instruments;

namespace Wordtug.Sounds;

static class Effects
{
    public static readonly Dictionary<string, Recipe> All = new()
    {
        // Everywhere: wood under the finger.
        ["click"] = Detail(_ => Knock(760, 0.05) + Knock(520, 0.05).At(0.014).Db(-5)),
        ["ChangeTab"] = Detail(_ => Knock(1150, 0.035).LowPass(3500)),
        ["stamp"] = Signal(_ => Knock(150, 0.16) + Thump(0.09) + Gust(0.16, 2600, 1400).At(0.02).Db(-16)
            + Knock(410, 0.07).At(0.075).Db(-14)),
        ["hint"] = Signal(_ => Row("G5 C6 E6", 0.07, note => Marimba(note, 0.4)) + Ring(4186, 0.7).At(0.14).Db(-16)),
        ["HintFail"] = Touch(_ => Knock(205, 0.1).LowPass(1500) + Knock(172, 0.12).LowPass(1200).At(0.12)),
        ["skipNotification"] = Touch(_ => Row("D5 G5", 0.1, note => Pluck(note, 0.7)) + Gust(0.25, 600, 1800).Db(-16)),
        // the word goes overboard
        ["skipSuccess"] = Touch(_ => Gust(0.28, 500, 2400).Db(-5) + Splash(0.6, 0.3).At(0.2)),

        // The board: heard hundreds of times a round, so short, dry and soft.
        // pop1 and pop2 are played at half speed, then a little faster with every letter: they are made an octave up.
        ["pop1"] = Dry(_ => Marimba("C6", 0.14) + Knock(1500, 0.03).Db(-12)),
        ["pop2"] = Dry(_ => Bamboo("C6", 0.12)),
        ["wrong"] = Touch(_ => Slack(Vary(125)) + Knock(Vary(190), 0.07).LowPass(900).At(0.045).Db(-7), 3),
        ["playerFoundWord"] = Signal(take =>
            Knock(330, 0.09).Db(-3) + Marimba("C5") + Marimba("C4").Db(-4)
            + Marimba(take switch { 1 => "G5", 2 => "E5", _ => "G4" }, 0.4).At(0.055).Db(-7)
            + Creak(0.24, 90, 150, 620).At(0.02).Db(-15), 3),
        ["opponentFoundWord"] = Signal(_ =>
            Knock(165, 0.12).Db(-2) + Marimba("A3", 0.4) + Marimba("E3", 0.45).At(0.09).Db(-2)
                + Drop(6).At(0.15).Db(-10), 2),
        ["pen"] = Detail(_ => Haul(0.42, 38, 85).At(0.04).Db(-3) + Creak(0.3, Vary(60), 125, Vary(520)).At(0.4), 3),
        ["thud"] = Touch(_ => Thump(0.11) + Scatter(7, 0.15, _ => Knock(Vary(430, 0.3), 0.06)).Db(-8), 3),
        // Comes while the letters are dealt. 0.4 s later they all lie there and the round begins.
        ["applyHelpEffect"] = Touch(_ =>
            Scatter(22, 0.38, place => Knock(Vary(620 + 500 * place, 0.15), 0.05).Db(-10 + 5 * place))
            + Marimba("G4", 0.35).At(0.4).Db(-2) + Marimba("C5", 0.45).At(0.48)),
        ["lastFireball"] =
            Signal(_ => Splash(1, 0.8) + Row("C5 E5 G5 C6 E6", 0.055, note => Bell(note, 0.9)).At(0.03).Db(-4)),

        // Clocks.
        ["StarBlink"] = Loop(1, _ => Knock(880, 0.05) + Knock(660, 0.05).At(0.5).Db(-4), Kind.Detail),
        ["waterDrop"] = Loop(2, _ =>
            (Drop(6, 0.2).At(0.05) + Drop(4.6, 0.2).At(1.05).Db(-3) + Drop(3).At(1.17).Db(-10))
                .InRoom(-12, 0.7), Kind.Detail),
        ["endWordTime"] = Loop(1, _ =>
            Beat(4, 1, place => Knock(place is 0 ? 740 : 620, 0.05).Db(place is 0 ? 0 : -4))
                + Bubbles(1, 26, 4, 12).Db(-12), Kind.Detail),
        ["StarOut"] = Signal(_ =>
            Bell("E5", 0.5).Db(-3) + Bell("A4", 0.6).At(0.11).Db(-3) + Drop(9, 0.25).At(0.3)
                + Splash(0.5, 0.15).At(0.29).Db(-8)),
        // two strokes: the watch is over
        ["gameover"] = Signal(_ =>
            Row("C5 C5", 0.34, note => Bell(note, 1.8))
                + Row("G4 E4 C4", 0.34, note => Reed(note, 0.36)).At(0.85).Db(-7)
            + Reed("G3", 1).At(0.85).Db(-11) + Reed("C4", 0.5).At(1.87).Db(-8)),

        // Points. The counters tick as long as the figures run.
        ["ScoreCounter"] = Detail(_ => Beat(10, 0.6, place => Knock(820 + 480 * place, 0.03).Db(-6 + 5 * place))),
        ["scoreCounterDown"] = Detail(_ => Beat(14, 1, place => Knock(980 - 480 * place, 0.035).Db(-5 * place))),
        ["modifierReset"] =
            Touch(_ => Beat(9, 0.42, place => Knock(700 - 430 * place, 0.05).Db(-3 - 4 * place)) + Slack(110).At(0.44)),
        ["HighScore"] = Signal(_ =>
            Horn("G3", 0.1) + Horn("G3", 0.1).At(0.16) + Horn("C4", 0.55).At(0.32) + Horn("E4", 0.55).At(0.32).Db(-3)
            + Row("C5 E5 G5 C6 G5 C6", 0.08, note => Marimba(note, 0.4)).At(0.32).Db(-4)
            + Bell("C6", 1.2).At(0.8).Db(-8)),

        // The duel. The player's horn is bright, the opponent's a fourth lower; the last shove belongs to both.
        ["towHit"] = Signal(_ => Horn("C4", 0.24) + Horn("G3", 0.24).Db(-3) + Splash(0.9, 0.7).At(0.1).Db(-1)),
        ["towHitNegative"] =
            Signal(_ => Horn("G3", 0.3) + Horn("D3", 0.3).Db(-2) + Splash(0.9, 1.1).At(0.1).LowPass(2600).Db(-1)),
        ["towHitLast"] = Signal(_ =>
            Horn("C3", 0.9) + Horn("G3", 0.9).Db(-2) + Horn("C4", 0.9).Db(-4) + Knock(110, 0.3).At(0.1)
                + Splash(1.6, 1.3).At(0.12)
            + Bell("C5", 1.4).At(0.5).Db(-8) + Bell("G5", 1.4).At(0.62).Db(-9)),
        ["Angel"] = Signal(_ =>
            Row("C4 G4 C5 E5 G5 C6", 0.045, note => Pluck(note, 1.2)) + Reed("E5", 0.6).Db(-15)
                + Reed("G5", 0.6).Db(-17)),
        // the beaten captain goes for a swim
        ["overboard"] = Touch(_ => Splash(0.7, 0.5) + Bubbles(0.6, 14, 4, 10).At(0.3).Db(-10)),
        ["towReduce"] = Touch(_ => Beat(7, 0.46, place => Knock(480 + 60 * place, 0.045))
            + Creak(0.5, 45, 100, 380).Db(-3) + Knock(140, 0.15).At(0.5)),
        // a barrel is knocked overboard
        ["multiplayerCollision"] = Signal(_ =>
            Knock(118, 0.25) + Knock(236, 0.16).Db(-3)
                + Scatter(5, 0.16, _ => Knock(Vary(520, 0.3), 0.06)).At(0.04).Db(-10)
            + Splash(0.8, 0.6).At(0.22).Db(-5)),
        ["multiscoreTrigger"] =
            Signal(_ => Row("C5 G5 C5 G5 C6", 0.085, note => Bell(note, 0.7)) + Creak(0.35, 70, 170, 700).Db(-14)),
        ["multiscoreLoop"] =
            Loop(4, _ => Scatter(14, 4, _ => Bell(Any("C6", "D6", "E6", "G6", "A6"), 0.9).Db(Dice.Next(-9, 0)))),
        ["avatar_attack"] = Touch(_ => Gust(0.2, 400, 2200).Db(-4) + Knock(210, 0.12).At(0.16) + Thump(0.08).At(0.16)),
        // grows for 0.4 s, then lands twice
        ["bossPopUp"] = Signal(_ =>
            Beat(6, 0.4, place => Drum(120, 0.2, 0.2).Db(-14 + 10 * place)) + Drum(75, 0.6, 0.5).At(0.4)
                + Drum(95, 0.4, 0.3).At(0.62).Db(-4)
            + Horn("A2", 0.5).At(0.4).Db(-3) + Horn("E3", 0.5).At(0.4).Db(-5)),

        // The map.
        ["star0"] = Star("C5", "E5"),
        ["star1"] = Star("E5", "G5"),
        ["star2"] = Star("G5", "C6"),
        // key "Highscore": some disks cannot tell that name from "HighScore"
        ["starLanded"] = Star("C5", "G5"),
        ["winSaga"] = Signal(_ =>
            Row("G4 C5 E5", 0.09, note => Marimba(note, 0.45))
                + Row("C4 G4 C5 E5", 0.016, note => Pluck(note, 1.6)).At(0.27)
            + Horn("C4", 0.4).At(0.27).Db(-7) + Row("C4 E4 G4", 0, note => Reed(note, 1.1)).At(0.27).Db(-11)
            + Bell("C6", 1.4).At(0.36).Db(-9)),
        ["levelCheck"] = Signal(_ => Knock(240, 0.12) + Row("G4 C5", 0.08, note => Marimba(note, 0.45)).Db(-2)
            + Bell("G5", 0.9).At(0.16).Db(-9)),
        ["levelUnlocked"] =
            Signal(_ => Creak(0.2, 80, 140, 560).Db(-9) + Bell("G5", 0.9).At(0.12) + Bell("C6", 1.1).At(0.26).Db(-2)),
        ["bossUnlocked"] = Signal(_ =>
            Beat(8, 0.5, place => Ring(Vary(900, 0.2), 0.2).Db(-14 + 4 * place)) + Drum(70, 0.7, 0.4).At(0.5)
            + Horn("A2", 0.7).At(0.5).Db(-2) + Horn("E3", 0.7).At(0.5).Db(-5) + Bell("A3", 1.6).At(0.5).Db(-9)),

        // Rewards: brass rings on a cleat. What flies takes about half a second to arrive.
        ["CoinsCounter"] = Touch(_ =>
            Scatter(7, 0.3, _ => Ring(Vary(2300, 0.12), 0.25)).Db(-9)
                + Scatter(11, 0.6, place => Ring(Vary(2500 + 500 * place, 0.06), 0.45)).At(0.6)),
        ["flyingHard"] =
            Touch(_ => Gust(0.5, 700, 2600).Db(-16) + Row("E6 G6 A6 C7 D7 E7", 0.09, note => Glass(note, 0.7)).At(0.4)),
        ["flyingHints"] = Touch(_ =>
            Gust(0.5, 600, 2200).Db(-14) + Row("G5 C6", 0.08, note => Marimba(note, 0.35)).At(0.45)
                + Ring(3136, 0.6).At(0.53).Db(-12)),
        ["flyingChest"] = Touch(_ => Gust(0.5, 350, 1300).Db(-6) + Thump(0.16).At(0.48) + Knock(190, 0.15).At(0.48)
            + Ring(1250, 0.2).At(0.52).Db(-14)),
        // shakes for a second, opens at 1.2
        ["openingChest"] = Signal(_ =>
            Scatter(13, 0.95, place =>
                Knock(Vary(210, 0.25), 0.1) + Ring(Vary(1900, 0.3), 0.15).At(0.02).Db(-12 + 4 * place)).At(0.15).Db(-8)
            + Creak(0.28, 50, 110, 420).At(1.02).Db(-5) + Thump(0.18).At(1.2).Db(-3) + Treasure().At(1.22)),
        // a sailcloth bag, at the same times
        ["openingBooster"] = Signal(_ =>
            Scatter(9, 0.95, _ => Gust(0.13, Vary(900, 0.3), Vary(1900, 0.3), 0.6).Db(Dice.Next(-6, 0))).At(0.15).Db(-9)
            + Haul(0.2, 60, 160).At(1.04).Db(-4) + Drop(14, 0.3).At(1.2) + Treasure().At(1.22)),
        ["cardUpgrade"] = Signal(_ =>
            Row("G4 G4 C5", 0.13, note => Knock(Hz(note), 0.08) + Marimba(note, 0.35))
                + Row("E5 G5 C6", 0.05, note => Bell(note, 1)).At(0.3).Db(-5)),

        // Cards. Help rises, defence closes, attack falls.
        ["prepareHelpEffect"] =
            Touch(_ => Gust(0.18, 700, 2400).Db(-9) + Row("C5 E5 G5", 0.06, note => Marimba(note, 0.35)).At(0.06)),
        ["prepareDefenceEffect"] = Touch(_ =>
            Gust(0.18, 500, 1400).Db(-9) + Knock(300, 0.1).At(0.06)
                + Row("G4 C5", 0.09, note => Marimba(note, 0.35)).At(0.08)),
        ["prepareAttackEffect"] = Touch(_ =>
            Gust(0.22, 2600, 500).Db(-6) + Row("E4 A3", 0.08, note => Marimba(note, 0.35)).At(0.08)
                + Drum(90, 0.25, 0.4).At(0.16)),
        ["applyAttackEffect"] =
            Touch(_ => Gust(0.2, 1900, 350) + Drum(80, 0.3, 0.5).At(0.12) + Creak(0.25, 130, 60, 300).At(0.14).Db(-9)),
        ["applyDefenceEffect"] =
            Touch(_ => Row("G3 C4 G4", 0.07, note => Knock(Hz(note), 0.1)) + Marimba("C5", 0.4).At(0.16).Db(-5)),
        ["stopEffect"] = Detail(_ => Gust(0.16, 1500, 600).Db(-4) + Knock(Vary(440), 0.05).At(0.07), 3),
        ["cardDelay"] =
            Loop(1, _ => Beat(8, 1, place => Knock(place is 0 ? 560 : 470, 0.04)) + Creak(0.9, 30, 34, 350).Db(-8)),
        ["chargedMana"] = Detail(take => Row(take is 1 ? "G5 C6" : "E5 G5", 0.06, note => Marimba(note, 0.35)), 2),
        ["manaFill"] = Detail(_ => Drop(Vary(5.2), 0.22) + Drop(3.4).At(0.05).Db(-9), 3),

        ["wandLoop"] =
            Loop(2, _ => Beat(16, 2, _ => Glass(Any("C6", "D6", "E6", "G6", "A6"), 0.35).Db(Dice.Next(-8, 0)))),
        ["wandSuccess"] = Touch(_ => Row("C5 E5 G5 A5 C6 E6", 0.05, note => Bell(note, 0.8)) + Knock(330, 0.08).Db(-6)),
        // the marker hops every 0.7 s
        ["letterLoop"] = Loop(1.4, _ => Beat(2, 1.4, _ => Gust(0.45, 500, 1500, 2) + Drop(5).At(0.45).Db(-6))),
        ["letterSuccess"] = Touch(_ =>
            Gust(0.3, 500, 1500, 2).Db(-8) + Knock(400, 0.08).At(0.3)
                + Row("G5 C6", 0.08, note => Marimba(note, 0.45)).At(0.3)),
        ["xrayEffect"] =
            Touch(_ => Gust(0.55, 250, 3000, 3) + Glass("G5", 0.8).At(0.2).Db(-8) + Glass("D6", 0.8).At(0.26).Db(-10)),
        ["mirrorEffect"] = Touch(_ =>
            Scatter(14, 1, _ => Knock(Vary(700, 0.25), 0.05)).Db(-4)
                + Row("E6 D6 C6 A5 G5", 0.09, note => Glass(note, 0.6)).Backwards()),
        ["rotateEffect"] = Touch(_ =>
            Gust(1.1, 300, 900, 1.4) + Bubbles(1.1, 40, 5, 16, place => Math.Sin(Math.PI * place)).Db(-3)
                + Creak(0.6, 40, 90, 330).At(0.2).Db(-8)),
        ["blinkLoop"] = Loop(2, _ => Scatter(9, 2, _ => Tap(4000, 0.008) + Glass(Any("A5", "C6"), 0.25).Db(-10))),
        // a foghorn, far out
        ["blurLoop"] = Loop(4, _ => Gust(4, 350, 500).Db(-6) + Horn("C3", 0.9).LowPass(400).Fade(0.25, 0.3).At(0.9)),
        // night and crickets
        ["spotlightLoop"] = Loop(4, _ =>
            Gust(4, 180, 240).Db(-6)
                + Beat(4, 3.6, _ => Beat(3, 0.12, _ => Slide(0.035, [4300, 4450], 1))).At(0.4).Db(-9)),
        ["iceStart"] = Touch(_ => Ice(30, 0.7) + Row("C6 G6 E7", 0.07, note => Glass(note, 0.9)).At(0.1).Db(-5)),
        ["iceStop"] = Touch(_ => Knock(260, 0.1) + Ice(16, 0.25).Db(-2) + Bubbles(0.7, 18, 3, 9).At(0.15).Db(-6)),
        ["manaDrainLoop"] = Loop(2, _ => Bubbles(2, 46, 6, 20) + Gust(2, 260, 200).Db(-8)),

        // a wall of planks, leaning in the swell
        ["blockLoop"] = Loop(4, _ =>
            Creak(0.8, 16, 24, 240).At(0.3) + Knock(210, 0.1).At(1.4) + Creak(0.8, 22, 15, 260).At(2.2).Db(-2)
                + Knock(180, 0.1).At(3.3).Db(-2)),
        ["blockSuccess"] = Signal(_ =>
            Knock(180, 0.2) + Knock(310, 0.14).Db(-3) + Ring(1500, 0.5).At(0.02).Db(-12)
                + Gust(0.22, 900, 2600).At(0.06).Db(-12)),
        ["blockFail"] = Signal(_ => Knock(150, 0.14) + Scatter(9, 0.14, _ => Knock(Vary(600, 0.4), 0.05)).Db(-4)
            + Slack(100).At(0.16).Db(-4)),
        ["magicShieldLoop"] = Loop(4, _ => Row("C5 G5 E5 G5", 1, note => Glass(note, 2.4).Fade(0.5, 0.5))),
        ["magicShieldSuccess"] = Signal(_ => Glass("C6", 0.25).Backwards().Db(-4)
            + Row("C6 G5 C6 E6", 0.05, note => Bell(note, 0.7)).At(0.2)),
        ["magicShieldFail"] = Signal(_ => Bell("G4", 0.5) + Glass("D5", 0.6).Db(-4) + Gust(0.3, 1600, 500).Db(-10)),
        ["eraserSuccess"] = Touch(_ =>
            Scrub(6, 1.5) + Bubbles(1.8, 50, 1.5, 6).At(0.1).Db(-7)
                + Row("G5 C6", 0.08, note => Marimba(note, 0.4)).At(1.5).Db(-3)),
        ["eraserFail"] = Touch(_ => Scrub(2, 0.5) + Knock(170, 0.12).LowPass(1100).At(0.55)),
    };

    /// <summary>A star set into its socket, with a little spray.</summary>
    static Recipe Star(string low, string high) => Signal(_ =>
        Marimba(low) + Marimba(high, 0.55).At(0.03) + Bell(high, 1).At(0.03).Db(-8) + Knock(300, 0.08).Db(-7)
            + Splash(0.45, 0.1).At(0.05).Db(-15));

    static Sound Treasure() =>
        Row("C5 E5 G5 C6 E6 G6", 0.06, note => Bell(note, 1.1)).Db(-4)
            + Scatter(9, 0.6, _ => Ring(Vary(2600, 0.15), 0.4)).Db(-13);

    static Sound Ice(int cracks, double seconds) =>
        Scatter(cracks, seconds,
            _ => Glass(Any("E7", "G7", "A6", "C7"), 0.06).Db(Dice.Next(-8, 0)) + Tap(8000, 0.005).Db(-6));

    static Sound Scrub(int strokes, double seconds) => Beat(strokes, seconds, _ =>
        Gust(seconds / strokes * 0.9, Vary(1500), Vary(2500), 1.2)
            + Creak(seconds / strokes * 0.7, 190, 260, 1100).Db(-9));

    static Recipe Signal(Func<int, Sound> play, int takes = 1) => One(Kind.Signal, take => play(take).InRoom(), takes);
    static Recipe Touch(Func<int, Sound> play, int takes = 1) => One(Kind.Touch, take => play(take).InRoom(), takes);
    static Recipe Detail(Func<int, Sound> play, int takes = 1) => One(Kind.Detail, take => play(take).InRoom(), takes);
    static Recipe Dry(Func<int, Sound> play) => One(Kind.Detail, play, 1);

    // A moment of silence first: the encoder needs it to draw a sharp start.
    static Recipe One(Kind kind, Func<int, Sound> play, int takes) => new(kind, take => [play(take).At(0.003)], takes);

    // The first beat comes a little after the seam, where no encoder can blur it.
    static Recipe Loop(double seconds, Func<int, Sound> play, Kind kind = Kind.Loop) =>
        new(kind, take => [play(take).At(0.02).Loop(seconds)]);
}
