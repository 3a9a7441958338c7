using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>A row with a panel for each language.</summary>
public sealed class SettingsLanguageSegment : FrameBehaviour
{
    public List<SettingsPanel> panels = null!;

    /// <summary>Whether the row chooses the language of the words instead of that of the texts.</summary>
    public bool isWordDatabase;

    public void SetLanguagePanels()
    {
        var languages = WordsDatabaseParser.languages;
        for (var i = 0; i < panels.Count; i++)
        {
            (panels[i].Item.IsActive, panels[i].isWordDatabase) = (i < languages.Count, isWordDatabase);
            if (i < languages.Count) panels[i].Set(languages[i]);
        }
    }
}
