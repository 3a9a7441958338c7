using CountryFlag;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The duel tab: the player's tug waits for a rival.</summary>
public sealed class DuelWindow : StandardWindow, IBackRequestHandler, ISampled
{
    public CaptainsTug tug = null!;

    /// <summary>The language of the words.</summary>
    public Image flag = null!;

    public Label language = null!;

    public void PlayButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        GameManager.Instance.StartGame(GameMode.Endless, new EndlessArgs(
            EndlessMode.Multiplayer, WSResourcesManager.multiplayerConfig.bettingSchemes[0], MultiplayerMode.AI));
    }

    public void ProcessBackRequest() => WordsearchUtil.ShowExitGamePopup();

    void ISampled.ShowSample() => Refresh();

    // Captain and language are chosen in windows above this one.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        ColorsManager.SetGameColor(ColorsManager.colorsConfig.colorSetups[0].id);
        Refresh();
    }

    private void Refresh()
    {
        tug.Show(AvatarsManager.UserAvatar);
        var words = WordsDatabaseParser.currentLanguage;
        language.SetText(words);
        flag.Picture = CountryFlagManager.GetLanguageFlag(words);
    }
}
