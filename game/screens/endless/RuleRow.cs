/*
 * Fills a row with a rule's text and its topic's symbol; a row without a line is hidden and keeps
 * its old content.
 */
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>One line of rules, with the symbol of its topic.</summary>
public sealed class RuleRow : FrameBehaviour
{
    public Image symbol = null!;
    public Label text = null!;

    /// <param name="line">None hides the row.</param>
    public void Show(RuleLine? line)
    {
        Item.IsActive = line is not null;
        if (line is null) return;
        text.Text = line.Text;
        symbol.Picture = Resources.Picture($"symbols/{SymbolOf(line.Topic)}");
    }

    /// <summary>
    /// Time, for example, loads symbols/hourglass; a topic without its own arm gets the check mark
    /// instead of throwing.
    /// </summary>
    private static string SymbolOf(RuleTopic topic) => topic switch
    {
        RuleTopic.Category => "eye-slash",
        RuleTopic.Directions => "compass",
        RuleTopic.Clues => "text-aa",
        RuleTopic.Time => "hourglass",
        RuleTopic.Difficulty => "graduation-cap",
        _ => "check",
    };
}
