using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Small waves strewn over a sea, the same ones every time.</summary>
public class Wavelets : Graphic
{
    public int Count { get; set => Change(ref field, value); } = 60;

    /// <summary>The waves' alpha; each one is fainter by a chance of its own.</summary>
    public float Strength { get; set => Change(ref field, value); } = 0.32f;

    /// <summary>Chooses the pattern in which the waves are strewn.</summary>
    public int Seed { get; set => Change(ref field, value); } = 4711;

    protected internal override void Draw(Painter painter)
    {
        var chance = new Chance(Seed);
        var pen = painter.Pen(1, SKColors.White);
        for (var i = 0; i < Count; i++)
        {
            var (x, y) = (chance.Next() * painter.Size.Width, chance.Next() * painter.Size.Height);
            var scale = 0.7f + chance.Next() * 0.7f;
            var path = painter.NewPath();
            path.MoveTo(x, y);
            path.QuadTo(x + 11 * scale, y - 11 * scale, x + 22 * scale, y);
            path.QuadTo(x + 33 * scale, y + 11 * scale, x + 44 * scale, y);
            using var wave = path.Detach();
            pen.StrokeWidth = 5 * scale;
            pen.Color = painter.Tinted(Color.White.WithAlpha(Strength * (0.5f + chance.Next() * 0.5f)));
            painter.Canvas.DrawPath(wave, pen);
        }
    }

    /// <summary>Numbers from 0 to 1 that a seed repeats on every machine, apart from the game's own dice.</summary>
    private struct Chance(int seed)
    {
        private long state = seed;

        public float Next() => (state = state * 16807 % int.MaxValue) / (float)int.MaxValue;
    }
}
