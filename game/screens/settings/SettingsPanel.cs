using CountryFlag;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>A language that can be chosen: its flag, and its name in its own script.</summary>
public sealed class SettingsPanel : Button
{
    public Image panelImage = null!;
    public Label label = null!;
    public ChoiceRope choosenSceneItem = null!;

    /// <summary>It chooses the language of the words instead of that of the texts.</summary>
    public bool isWordDatabase;

    private string param = "";

    public void Set(string language)
    {
        Item.Name = param = language;
        label.SetText(language);
        panelImage.Picture = CountryFlagManager.GetLanguageFlag(language);
        choosenSceneItem.Show(language ==
            (isWordDatabase ? WordsDatabaseParser.currentLanguage : WordsDatabaseParser.currentLocaleLanguage));
    }

    public void LocaleButton() => Choose(WordsDatabaseParser.SetLocaleLanguage);

    public void WordLanguageButton() => Choose(WordsDatabaseParser.SetLanguageAndRefreshDatabase);

    protected override void OnClick()
    {
        base.OnClick();
        if (isWordDatabase) WordLanguageButton();
        else LocaleButton();
    }

    private void Choose(Action<string> setLanguage)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        setLanguage(param);
        GameSave.SaveNow();
    }
}
