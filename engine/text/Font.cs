using System.Globalization;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// A family of typefaces, from 100 to 900 in weight. What it lacks comes, character by character, from the fallback
/// family and then from the system's fonts. Measuring and drawing use the same numbers.
/// </summary>
public sealed class Font(string name)
{
    private const int UsualWeight = 500;

    // Hardly anything but emoji; a single char cannot tell which one, so all of them take the same room.
    private const float PairAdvance = 1.25f;

    private static readonly Dictionary<string, Font> families = [];
    private static readonly Font fallback = families["NotoSans"] = new Font("NotoSans");
    private static readonly Dictionary<(string Family, int Weight), Typeface> systemFaces = [];

    private readonly Dictionary<int, Typeface?> faces = [], packaged = [];
    private readonly Dictionary<(int Character, int Weight), Glyph> glyphs = [];
    private readonly Dictionary<(int Character, string Marks, int Weight), Glyph[]> marked = [];

    public string Name => name;

    /// <summary>The font that is used where none is named.</summary>
    public static Font Default { get; } = families["Rubik"] = new Font("Rubik");

    private Typeface Main => Face(UsualWeight) ?? SystemFace(SKTypeface.Default);

    /// <summary>A family by its name; none when nothing of it is packaged.</summary>
    public static Font? Family(string name)
    {
        if (!families.TryGetValue(name, out var family)) families[name] = family = new Font(name);
        return family.Face(UsualWeight) is null ? null : family;
    }

    /// <summary>How far the next character stands, in canvas units.</summary>
    public float Advance(char character, float size, int weight) => GlyphOf(character, weight).Advance * size;

    /// <summary>How tall the character itself is, in canvas units.</summary>
    public float Height(char character, float size, int weight) =>
        GlyphOf(character, weight) is { Face: { } face, Id: var id } ? face.InkOf(id).Height * size : 0;

    /// <summary>From one line to the next.</summary>
    public float LineHeight(float size) => (Main.Ascent + Main.Descent) * size;

    /// <summary>Whether the character can be drawn, fallbacks included.</summary>
    public bool HasGlyph(char character) => GlyphOf(character, UsualWeight) is not { Face: not null, Id: 0 };

    /// <summary>From the top of a line to the line on which the letters stand.</summary>
    internal float Ascent(float size) => Main.Ascent * size;

    internal float WidestDigit(int weight)
    {
        var widest = 0f;
        for (var digit = '0'; digit <= '9'; digit++)
            widest = Math.Max(widest, GlyphOf(digit, weight).Advance);
        return widest;
    }

    internal Glyph GlyphOf(int character, int weight)
    {
        if (glyphs.TryGetValue((character, weight), out var glyph)) return glyph;
        return glyphs[(character, weight)] = FindGlyph(character, weight);
    }

    /// <summary>A character with the marks on it, seen from where the character begins.</summary>
    internal Glyph[] GlyphsOf(int character, string marks, int weight)
    {
        if (marked.TryGetValue((character, marks, weight), out var found)) return found;
        foreach (var face in FacesFor(character, weight))
            if (face.Shape(character, marks) is { Length: > 0 } shaped)
                return marked[(character, marks, weight)] = shaped;
        return marked[(character, marks, weight)] = [GlyphOf(character, weight)];
    }

    private Glyph FindGlyph(int character, int weight)
    {
        if (character <= char.MaxValue && char.IsHighSurrogate((char)character)) return new Glyph(null, 0, PairAdvance);
        switch (CharUnicodeInfo.GetUnicodeCategory(character))
        {
            case UnicodeCategory.Control when character == '\t':
                return GlyphOf(' ', weight);
            case UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate:
                return default;
        }

        var glyph = FacesFor(character, weight).Select(face => face.Find(character))
            .FirstOrDefault(found => found.HasValue)
            ?? new Glyph(Main, 0, 0.5f);
        if (character > char.MaxValue)
            return glyph with { Advance = PairAdvance, Offset = new SKPoint((PairAdvance - glyph.Advance) / 2, 0) };
        return Marks.IsMark(character) ? glyph with { Advance = 0 } : glyph;
    }

    private IEnumerable<Typeface> FacesFor(int character, int weight)
    {
        if (Face(weight) is { } own) yield return own;
        if (fallback.Face(weight) is { } second) yield return second;
        var letter = CharacterTable.Unjoined.TryGetValue(character, out var letters)
            ? letters.Trim(CharacterTable.Stroke)[0] : character;
        var system = SKFontManager.Default.MatchCharacter(
            null, weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright, null, letter);
        if (system is not null) yield return SystemFace(system);
    }

    // The nearest of the packaged weights; of two equally near ones the bolder.
    private Typeface? Face(int weight)
    {
        if (faces.TryGetValue(weight, out var face)) return face;
        var nearest = (int)MathF.Round(weight / 100f) * 100;
        for (var distance = 0; distance < 900 && face is null; distance += 100)
            face = Packaged(nearest + distance) ?? Packaged(nearest - distance);
        return faces[weight] = face;
    }

    private Typeface? Packaged(int weight)
    {
        if (packaged.TryGetValue(weight, out var face)) return face;
        if (Resources.Bytes($"fonts/{name}-{weight}") is { } bytes)
            face = new Typeface(SKTypeface.FromData(SKData.CreateCopy(bytes)));
        return packaged[weight] = face;
    }

    private static Typeface SystemFace(SKTypeface typeface)
    {
        var key = (typeface.FamilyName, typeface.FontWeight);
        if (systemFaces.TryGetValue(key, out var face)) return face;
        return systemFaces[key] = new Typeface(typeface);
    }
}
