/*
 * Checks and formats JSON text without parsing it, and passes on the list of fields that take part
 * in JSON. The number check cuts each part it has accepted from the front of the text, with
 * CountDigits measuring each run of digits. The formatter goes through the text once and keeps
 * only its depth and whether it stands inside a string.
 */
using System.Reflection;
using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>Questions about JSON text, and its form for people.</summary>
public static class JsonUtility
{
    /// <summary>The fields that take part in JSON, the class's own first.</summary>
    public static IReadOnlyList<FieldInfo> GetSerializableFields(Type type) => JsonFields.Of(type).InOrder;

    /// <summary>Whether the text is a number as RFC 8259 writes it.</summary>
    public static bool IsValidJsonNumber(ReadOnlySpan<char> text)
    {
        if (text is ['-', ..]) text = text[1..];
        var whole = CountDigits(text);
        // A leading zero must stand alone: `0` and `0.5` pass, `01` does not.
        if (whole == 0 || (whole > 1 && text[0] == '0')) return false;
        text = text[whole..];
        if (text is ['.', ..])
        {
            var decimals = CountDigits(text[1..]);
            if (decimals == 0) return false;
            text = text[(1 + decimals)..];
        }
        // Without an exponent nothing may be left over, so `1.5x` fails here.
        if (text is not ['e' or 'E', ..]) return text.IsEmpty;
        text = text[1..];
        if (text is ['+' or '-', ..]) text = text[1..];
        return !text.IsEmpty && CountDigits(text) == text.Length;
    }

    /// <summary>The same JSON with one value a line, indented with tabs.</summary>
    public static string PrettyPrintJson(string text)
    {
        var pretty = new StringBuilder(text.Length * 2);
        var depth = 0;
        var isInsideText = false;
        var backslashes = 0;
        foreach (var character in text)
        {
            // A quote ends a string only after an even count of backslashes: `\"` has one and
            // stays inside, `\\"` has two and closes.
            if (character == '"' && backslashes % 2 == 0) isInsideText = !isInsideText;
            backslashes = character == '\\' ? backslashes + 1 : 0;
            if (!isInsideText && character is '}' or ']') BreakLine(--depth);
            pretty.Append(character);
            if (isInsideText) continue;
            if (character is '{' or '[') BreakLine(++depth);
            else if (character == ',') BreakLine(depth);
            else if (character == ':') pretty.Append(' ');
        }
        return pretty.ToString();

        void BreakLine(int tabs) => pretty.AppendLine().Append('\t', Math.Max(0, tabs));
    }

    private static int CountDigits(ReadOnlySpan<char> text)
    {
        // The search gives -1 when it finds no other character, which means that the whole text is
        // digits, or empty.
        var end = text.IndexOfAnyExceptInRange('0', '9');
        return end < 0 ? text.Length : end;
    }
}
