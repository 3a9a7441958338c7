/*
 * Writes a card's two values as text, while Name writes their captions into labels that the caller
 * passes. Show takes the level as an index into the card's arrays and blanks whatever has no entry
 * there. Both values go through Write, which picks the number of decimals and, by KeyOf, a
 * localized text for the unit; a parameter that is a mana cost is written as a plain number
 * instead.
 */
using Trelvane.Localization;
using Trelvane.UI;

namespace Wordtug.Cards;

/// <summary>Writes a card's duration and parameter at one level; nothing for a level that it does not have.</summary>
public sealed class CardValues : FrameBehaviour
{
    public Label duration = null!, parameter = null!;

    /// <summary>Stands beside a parameter that is the card's price.</summary>
    public SceneItem costImage = null!;

    /// <summary>Writes what the two values of a card are called.</summary>
    public static void Name(Card card, Label durationName, Label parameterName)
    {
        // The card's own name for the value comes first; the delay or duration caption is only the
        // fallback.
        durationName.SetText(card.durationName.Length > 0 ? KeyOfName(card.durationName)
            : card.isDurationDelay ? "delayLabel" : "durationLabel");
        if (card.parameterName.Length == 0) parameterName.SetTextDirectly("");
        else parameterName.SetText(KeyOfName(card.parameterName));
    }

    public void Show(Card card, int level)
    {
        // With three parameter entries, levels 0 to 2 have a value and level 3 has none. A
        // parameter without a name counts only if it is the mana cost.
        var hasParameter = level < card.parameter.Length && (card.isParameterManaCost || card.parameterName != "");
        costImage.IsActive = hasParameter && card.isParameterManaCost;
        if (level < card.effectDuration.Length) Write(duration, card.effectDuration[level], "s");
        else duration.SetTextDirectly("");
        if (!hasParameter) parameter.SetTextDirectly("");
        else if (card.isParameterManaCost) parameter.SetNumber(card.GetManaCost(level));
        else Write(parameter, card.parameter[level], card.parameterUnit);
    }

    private static string KeyOfName(string name) => $"{name.Replace(" ", "")}Parameter";

    private static void Write(Label label, float value, string unit)
    {
        // Rounded hundredths decide the decimals: 2 gives 200 and none, 1.5 gives 150 and one,
        // 0.25 gives 25 and two.
        var hundredths = (int)MathF.Round(value * 100);
        var number = Numbers.Write(value, hundredths % 100 == 0 ? 0 : hundredths % 10 == 0 ? 1 : 2);
        if (KeyOf(unit) is { } key) label.SetText(key, number);
        else label.SetTextDirectly(number + unit);
    }

    private static string? KeyOf(string unit) => unit switch
    {
        "s" => "SecondsShort",
        "/s" => "PerSecondShort",
        "%" => "Percent",
        _ => null,
    };
}
