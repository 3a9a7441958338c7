using System.Globalization;
using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>
/// Reads one object or array, and a further reader each one inside it. It is lenient where files by hand are: commas
/// too many in an object, unquoted words, a cut end.
/// </summary>
internal sealed class JsonLevelReader(string text, int depth)
{
    // Deeper than any file of ours, and far from what the stack bears.
    private const int DeepestLevel = 500;

    private readonly PropertyTree tree = new();
    private Reading reading;
    private string key = "";
    private int position, elementIndex, tokenStart = -1, tokenEnd = -1;
    private bool isArray, isInsideQuotes, isEscaped, wasQuoted;
    private StringBuilder? unescaped;   // only tokens with escapes need one; others are cut from the text

    private enum Reading { Nothing, Key, Value }

    public PropertyTree Read(int start, out int end)
    {
        if (depth > DeepestLevel)
            throw new InvalidJsonFormatException($"JSON error at '{start}': the text is nested too deeply.");
        isArray = start > 0 && text[start - 1] == '[';
        if (isArray) BeginElement(0);
        var isFirst = true;
        for (position = start; position < text.Length; position++)
        {
            var character = text[position];
            if (!isInsideQuotes && char.IsWhiteSpace(character))
            {
                if (reading == Reading.Value && tokenStart >= 0 && tokenEnd < 0) tokenEnd = position;
                continue;
            }
            if (isEscaped) ReadEscaped(character);
            else if (character == '\\') BeginEscape();
            else if (isInsideQuotes && character != '"') unescaped?.Append(character);
            else if (ReadStructure(character, isFirst) is { } finished)
            {
                end = position;
                return finished;
            }
            isFirst = false;
        }
        end = text.Length;
        return tree;
    }

    private PropertyTree? ReadStructure(char character, bool isFirst)
    {
        if (!isFirst && reading == Reading.Value && character is ',' or '}' or ']') AddValue();
        switch (character)
        {
            case '"':
                ReadQuote();
                break;
            case ',':
                if (isArray) BeginElement(elementIndex + 1);
                break;
            case ':':
                if (key.Length == 0) throw Error("Read a ':' character, but there is no key before it.");
                reading = Reading.Value;
                break;
            case '{' or '[':
                var nested = new JsonLevelReader(text, depth + 1).Read(position + 1, out position);
                if (key.Length == 0) return nested;   // the outermost container of a document
                Add(nested);
                break;
            case '}' or ']':
                tree.HasSequentialLayout = character == ']';
                return tree;
            default:
                ReadBare(character);
                break;
        }
        return null;
    }

    private void BeginElement(int index)
    {
        elementIndex = index;
        key = index.ToString(CultureInfo.InvariantCulture);
        reading = Reading.Value;
    }

    private void ReadQuote()
    {
        if (reading == Reading.Key)
        {
            key = TakeToken(position);
        }
        else if (reading == Reading.Nothing)
        {
            BeginQuotes();
            reading = Reading.Key;
        }
        else if (isInsideQuotes)
        {
            isInsideQuotes = false;
            wasQuoted = true;
            tokenEnd = position;
        }
        else
        {
            if (tokenStart >= 0)
                throw Error("Read a '\"' character, but currently parsing unenquoted value, this is not allowed!");
            BeginQuotes();
        }
    }

    private void BeginQuotes()
    {
        isInsideQuotes = true;
        tokenStart = position + 1;
    }

    private void ReadBare(char character)
    {
        if (reading == Reading.Nothing)
            throw Error($"Read a '{character}' character, but because currently not parsing neither key, nor value, "
                + "this is not allowed.");
        if (tokenStart < 0) tokenStart = position;
        if (tokenEnd < 0) unescaped?.Append(character);
    }

    private void BeginEscape()
    {
        if (tokenStart < 0) tokenStart = position;
        unescaped ??= new StringBuilder(text, tokenStart, position - tokenStart, position - tokenStart + 16);
        isEscaped = true;
    }

    private void ReadEscaped(char character)
    {
        isEscaped = false;
        unescaped!.Append(character switch
        {
            '"' or '\\' or '/' => character,
            'b' => '\b',
            'f' => '\f',
            'n' => '\n',
            'r' => '\r',
            't' => '\t',
            'u' => ReadCode(),
            _ => throw new InvalidJsonFormatException(
                $"The incoming character '{character}' ({(int)character}) is not a valid escaped character!"),
        });
    }

    private char ReadCode()
    {
        var digits = text.AsSpan(position + 1, Math.Min(4, text.Length - position - 1));
        if (digits.Length < 4
            || !ushort.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
            throw new InvalidJsonFormatException(
                $"The incoming unicode sequence '0x{digits}' can not be parsed to an integer!");
        position += 4;
        return (char)code;
    }

    private void AddValue()
    {
        if (tokenStart < 0) throw Error("There is no value.");
        var isText = wasQuoted;
        var value = TakeToken(tokenEnd < 0 ? position : tokenEnd);
        tree.AddProperty(TakeKey(), new JsonProperty(value, isText ? JsonObjectType.String : KindOf(value)));
    }

    private void Add(PropertyTree nested)
    {
        TakeToken(position);
        tree.AddPropertyTree(TakeKey(), nested);
    }

    private string TakeKey()
    {
        if (tree.Properties.ContainsKey(key) || tree.PropertyTrees.ContainsKey(key))
            throw Error($"The key '{key}' is there twice.");
        var taken = key;
        key = "";
        return taken;
    }

    private string TakeToken(int end)
    {
        var token = unescaped?.ToString() ?? (tokenStart < 0 ? "" : text[tokenStart..end]);
        unescaped = null;
        tokenStart = tokenEnd = -1;
        isInsideQuotes = wasQuoted = false;
        reading = Reading.Nothing;
        return token;
    }

    private static JsonObjectType KindOf(string value)
    {
        if (value is "true" or "false") return JsonObjectType.Boolean;
        if (value is "null") return JsonObjectType.Null;
        if (JsonUtility.IsValidJsonNumber(value)) return JsonObjectType.Number;
        Log.ErrorFormat("The value {0} is not a proper unescaped value in JSON. "
            + "This will throw exceptions in future updates", value);
        return JsonObjectType.String;
    }

    private InvalidJsonFormatException Error(string reason)
    {
        var start = Math.Max(0, position - 10);
        var excerpt = text.AsSpan(start, Math.Min(30, text.Length - start));
        return new InvalidJsonFormatException($"JSON error at '{position}' '{excerpt}': {reason}");
    }
}
