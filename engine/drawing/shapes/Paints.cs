/*
 * Holds the fixed default colours of the shapes, each unpacked once from a 24-bit red, green and
 * blue number.
 */
namespace Wordtug.Engine;

/// <summary>The colours that shapes have until a blueprint gives them others.</summary>
internal static class Paints
{
    public static readonly Color Ink = Hex(0x12344D);
    public static readonly Color InkDeep = Hex(0x0C2538);
    public static readonly Color Sail = Hex(0xFFF5E1);
    public static readonly Color SailShade = Hex(0xFDEFD2);
    public static readonly Color Stitching = Hex(0xE3C690);
    public static readonly Color Brass = Hex(0xE9A81E);
    public static readonly Color RopeCore = Hex(0x9A6A34);
    public static readonly Color RopeStrand = Hex(0xF3D296);
    public static readonly Color RopeTracer = Hex(0xFFE9BE);

    public static readonly Color Disabled = Hex(0xC9D3D8);
    public static readonly Color DisabledLip = Hex(0x9FB0B9);

    /// <summary>
    /// Red has no mask, so bits above the lowest 24 would push it past 1. For 0xE9A81E it is 233 /
    /// 255, about 0.91.
    /// </summary>
    private static Color Hex(int bits) => new((bits >> 16) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
}
