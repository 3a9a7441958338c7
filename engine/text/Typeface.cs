using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Wordtug.Engine;

/// <summary>One font file. Its measures hold for a font size of 1.</summary>
internal sealed class Typeface
{
    private const int Unit = 1000;

    private readonly SKTypeface skia;
    private readonly SKFont measuring;
    private readonly Lazy<HarfBuzzSharp.Font> shaping;
    private readonly Dictionary<float, SKFont> sizes = [];

    public Typeface(SKTypeface skia)
    {
        this.skia = skia;
        measuring = OfSize(Unit);
        shaping = new Lazy<HarfBuzzSharp.Font>(OpenForShaping);
        (Ascent, Descent) = (-measuring.Metrics.Ascent / Unit, measuring.Metrics.Descent / Unit);
    }

    /// <summary>From the baseline up to the top of the line.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public SKFont OfSize(float size)
    {
        if (sizes.TryGetValue(size, out var font)) return font;
        // Without hinting, letters keep their shape and distance at every size of the window.
        return sizes[size] = new SKFont(skia, size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            Subpixel = true,
        };
    }

    public Glyph? Find(int character)
    {
        if (measuring.GetGlyph(character) is var id and not 0)
            return new Glyph(this, id, measuring.GetGlyphWidths([id])[0] / Unit);
        // Many fonts have no code points for joined letters, but know how to join them.
        return CharacterTable.Unjoined.ContainsKey(character) && Shape(character, "") is [var joined] ? joined : null;
    }

    /// <summary>A character with the marks on it, each at its place; nothing when the font lacks one of them.</summary>
    public Glyph[] Shape(int character, string marks)
    {
        // Strokes beside the letters say that they join, and are not drawn.
        var letters = CharacterTable.Unjoined.GetValueOrDefault(character, char.ConvertFromUtf32(character));
        var start = letters.Length > 1 && letters[0] == CharacterTable.Stroke ? 1 : 0;
        var end = letters.Length > 1 && letters[^1] == CharacterTable.Stroke ? letters.Length - 1 : letters.Length;

        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(letters.Insert(end, marks), start, end - start + marks.Length);
        buffer.GuessSegmentProperties();
        shaping.Value.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var glyphs = new Glyph[infos.Length];
        var pen = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            if (infos[i].Codepoint == 0) return [];
            var place = new SKPoint((pen + positions[i].XOffset) / Unit, -(float)positions[i].YOffset / Unit);
            glyphs[i] = new Glyph(this, (ushort)infos[i].Codepoint, (float)positions[i].XAdvance / Unit, place);
            pen += positions[i].XAdvance;
        }
        return glyphs;
    }

    /// <summary>The box around a glyph's ink, seen from its place on the baseline.</summary>
    public SKRect InkOf(ushort glyph)
    {
        measuring.GetGlyphWidths([glyph], out var bounds);
        return SKMatrix.CreateScale(1f / Unit, 1f / Unit).MapRect(bounds[0]);
    }

    private HarfBuzzSharp.Font OpenForShaping()
    {
        using var stream = skia.OpenStream(out var index);
        using var blob = stream.ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        var font = new HarfBuzzSharp.Font(face);
        font.SetScale(Unit, Unit);
        font.SetFunctionsOpenType();
        return font;
    }
}
