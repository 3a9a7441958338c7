namespace Wordtug.Sounds;

/// <summary>
/// Two channels that go round and round: what rings on past the end is heard at the start, so a tune has no seam.
/// </summary>
sealed class Stage(double seconds)
{
    readonly double[] left = new double[(int)(seconds * Sound.Rate)];
    readonly double[] right = new double[(int)(seconds * Sound.Rate)];

    /// <param name="side">-1 is left, 1 is right.</param>
    public void Add(Sound sound, double at, double side = 0, double db = 0)
    {
        var angle = (side + 1) * Math.PI / 4;
        var level = Math.Pow(10, db / 20);
        double toLeft = Math.Cos(angle) * level, toRight = Math.Sin(angle) * level;
        var place = (int)((at % seconds + seconds) % seconds * Sound.Rate);
        foreach (var value in sound.Samples)
        {
            left[place] += value * toLeft;
            right[place] += value * toRight;
            if (++place == left.Length) place = 0;
        }
    }

    /// <summary>Both channels, with the room around them.</summary>
    public Sound[] InRoom(double ring, double db)
    {
        var (leftEcho, rightEcho) = Room.Echo([.. left.Zip(right, (one, two) => (one + two) / 2)], ring, round: true);
        return [new Sound(left) + leftEcho.Db(db), new Sound(right) + rightEcho.Db(db)];
    }
}
