using SkiaSharp;

namespace Wordtug.Engine;

internal static class SkiaColors
{
    public static SKColor ToSkia(this Color color) =>
        new(Part(color.r), Part(color.g), Part(color.b), Part(color.a));

    private static byte Part(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
