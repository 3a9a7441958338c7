/*
 * Compiles a filter text into a tree of delegates that can then be run against the columns of many
 * rooms. The constructor cuts the text into tokens, and the Read methods consume that one queue
 * from left to right, one method for each level of precedence, so the order of their calls is the
 * grammar. A syntax error throws FormatException, which Parse turns into null. Conditions yield
 * true, false or unknown, and only true is a match.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Wordtug.Relay.Wire;
using Columns = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Wordtug.Relay;

/// <summary>A condition on the columns C0 to C9 of a room, written as in SQL: C0 = 5 AND C1 IN ('a', 'b').</summary>
public sealed partial class Filter
{
    private readonly Queue<string> tokens;
    private readonly Condition whole;

    private Filter(string text)
    {
        tokens = new Queue<string>(Token.Matches(text).Select(match => match.Value));
        whole = tokens.Count == 0 ? _ => true : ReadAlternatives(depth: 0);
        // Leftover tokens are an error: C0 = 1 C1 = 2 stops after the 1.
        if (tokens.Count > 0) throw new FormatException();
    }

    // None is "unknown": a missing column or another type matches neither a condition nor its opposite.
    private delegate bool? Condition(Columns columns);

    /// <summary>
    /// Longer operators stand before the single character, or &lt;= would be split in two. That
    /// last choice also keeps stray characters as tokens, so they fail in parsing and are not
    /// skipped like blanks.
    /// </summary>
    [GeneratedRegex(@"'(?:[^']|'')*'|-?[0-9]+|[A-Za-z][A-Za-z0-9]*|<>|<=|>=|\S")]
    private static partial Regex Token { get; }

    /// <summary>None when the text is no filter. The empty text matches all.</summary>
    public static Filter? Parse(string text)
    {
        try
        {
            return new Filter(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public bool Matches(Columns columns) => whole(columns) == true;

    /// <summary>
    /// OR binds weakest: C0 = 1 OR C1 = 2 AND C2 = 3 groups the last two.
    /// </summary>
    private Condition ReadAlternatives(int depth)
    {
        var condition = ReadConjunction(depth);
        while (Skip("OR")) condition = Either(condition, ReadConjunction(depth));
        return condition;
    }

    private Condition ReadConjunction(int depth)
    {
        var condition = ReadTerm(depth);
        while (Skip("AND")) condition = Both(condition, ReadTerm(depth));
        return condition;
    }

    private Condition ReadTerm(int depth)
    {
        // Only NOT and brackets add depth, as only they recurse. The limit protects the stack,
        // whose overflow cannot be caught.
        if (depth > Limits.FilterDepth) throw new FormatException();
        if (Skip("NOT")) return Opposite(ReadTerm(depth + 1));
        if (Skip("(")) return Followed(ReadAlternatives(depth + 1), by: ")");
        if (Next().ToUpperInvariant() is not ['C', >= '0' and <= '9'] column) throw new FormatException();
        // Takes the NOT of C0 NOT IN (1, 2), which stands after the column.
        return Skip("NOT") ? Opposite(ReadComparison(column)) : ReadComparison(column);
    }

    /// <summary>
    /// BETWEEN includes both ends and consumes its own AND here, before ReadConjunction could take
    /// it for a link between terms.
    /// </summary>
    private Condition ReadComparison(string column) => Next().ToUpperInvariant() switch
    {
        "=" => ReadOperand(column, order => order == 0),
        "<>" => ReadOperand(column, order => order != 0),
        "<" => ReadOperand(column, order => order < 0),
        "<=" => ReadOperand(column, order => order <= 0),
        ">" => ReadOperand(column, order => order > 0),
        ">=" => ReadOperand(column, order => order >= 0),
        "BETWEEN" => Both(
            Followed(ReadOperand(column, order => order >= 0), by: "AND"), ReadOperand(column, order => order <= 0)),
        "IN" when Skip("(") => Followed(ReadList(column), by: ")"),
        _ => throw new FormatException(),
    };

    private Condition ReadList(string column)
    {
        var condition = ReadOperand(column, order => order == 0);
        while (Skip(",")) condition = Either(condition, ReadOperand(column, order => order == 0));
        return condition;
    }

    /// <summary>
    /// The predicate gets the sign of the column's value compared with the literal: for C0 &lt; 5
    /// and a column of 3 it is negative, so the condition holds.
    /// </summary>
    private Condition ReadOperand(string column, Func<int, bool> holds)
    {
        var token = Next();
        if (token is ['\'', .. var quoted, '\''])
        {
            // A doubled quote stands for one: 'it''s' becomes it's.
            var text = quoted.Replace("''", "'");
            return columns =>
                columns.GetValueOrDefault(column) is string own ? holds(string.CompareOrdinal(own, text)) : null;
        }
        // A number beyond int, such as 3000000000, spoils the whole filter.
        if (!int.TryParse(token, CultureInfo.InvariantCulture, out var number)) throw new FormatException();
        return columns => columns.GetValueOrDefault(column) is int own ? holds(own.CompareTo(number)) : null;
    }

    private Condition Followed(Condition condition, string by) => Skip(by) ? condition : throw new FormatException();

    /// <summary>
    /// Consumes the token only if it matches. Literals keep their quotes, so the text 'and' is
    /// never taken for the keyword.
    /// </summary>
    private bool Skip(string word) =>
        tokens.TryPeek(out var token) && token.Equals(word, StringComparison.OrdinalIgnoreCase)
        && tokens.TryDequeue(out _);

    private string Next() => tokens.TryDequeue(out var token) ? token : throw new FormatException();

    /// <summary>
    /// With bool?, unknown | true is true and unknown &amp; false is false; other mixtures with
    /// unknown stay unknown, as does its opposite. If C5 is missing, C0 = 5 OR C5 = 1 can match,
    /// but NOT C5 = 1 cannot.
    /// </summary>
    private static Condition Either(Condition one, Condition other) => columns => one(columns) | other(columns);

    private static Condition Both(Condition one, Condition other) => columns => one(columns) & other(columns);

    private static Condition Opposite(Condition condition) => columns => !condition(columns);
}
