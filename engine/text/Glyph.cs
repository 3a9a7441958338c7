using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>The picture of a character; its measures hold for a font size of 1.</summary>
/// <param name="Face">None for what draws nothing.</param>
internal readonly record struct Glyph(Typeface? Face, ushort Id, float Advance, SKPoint Offset = default);
