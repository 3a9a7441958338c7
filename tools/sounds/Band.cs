namespace Wordtug.Sounds;

/// <summary>
/// Chords, one to a bar (two with a comma), and a melody: a column for each step of the groove, "-" holds, "." rests.
/// </summary>
sealed record Verse(string Chords, string Melody)
{
    public string[] Bars => Chords.Split(' ');
    public string[] Steps => Melody.Split((char[])[' ', '|', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>
/// How the band keeps time. Each pattern has a letter for each step and begins again when it is over; capitals are
/// stronger.
/// </summary>
sealed record Groove(int BeatsPerMinute, int StepsPerBeat, int StepsPerBar)
{
    public double Swing { get; init; }             // how late every second step comes, as a share of it
    public string Strum { get; init; } = "";       // d down, u up
    public string Pick { get; init; } = "";        // the string, 1 to 4
    public string Bass { get; init; } = "";        // 1 root, 5 fifth, 8 octave
    public string Shaker { get; init; } = "";
    public string Drum { get; init; } = "";        // b middle, s rim
    public string Clap { get; init; } = "";
    public string Snare { get; init; } = "";

    public double Step => 60.0 / BeatsPerMinute / StepsPerBeat;
}
