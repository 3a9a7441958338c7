namespace Wordtug.Sounds;

/// <summary>
/// Eight echoes that feed each other: a cabin when the ring is short, a quay between houses when it is long.
/// </summary>
static class Room
{
    static readonly int[] Paths = [607, 769, 919, 1087, 1279, 1481, 1693, 1949];

    /// <param name="round">The sound is a loop: the echo of its end is already heard at its start.</param>
    public static (Sound Left, Sound Right) Echo(double[] dry, double ring, bool round = false)
    {
        double[] left = new double[dry.Length], right = new double[dry.Length];
        var lines = Paths.Select(path => new double[path]).ToArray();
        var keep = Paths.Select(path => Math.Pow(0.001, path / (ring * Sound.Rate))).ToArray();
        var dull = new double[Paths.Length];
        for (var turn = round ? -dry.Length : 0; turn < dry.Length; turn++)
        {
            var i = turn < 0 ? turn + dry.Length : turn;
            var sum = 0.0;
            for (var n = 0; n < lines.Length; n++)
            {
                dull[n] += 0.6 * (lines[n][Place(n)] - dull[n]);            // walls swallow the highs first
                sum += dull[n];
            }
            (left[i], right[i]) = (0, 0);
            for (var n = 0; n < lines.Length; n++)
            {
                if (n % 2 == 0) left[i] += dull[n] * (n % 4 == 0 ? 1 : -1);
                else right[i] += dull[n] * (n % 4 == 1 ? 1 : -1);
                lines[n][Place(n)] = dry[i] + keep[n] * (dull[n] - sum / 4);
            }

            int Place(int n) => (turn + 2 * dry.Length) % Paths[n];
        }
        return (new Sound(left), new Sound(right));
    }
}
