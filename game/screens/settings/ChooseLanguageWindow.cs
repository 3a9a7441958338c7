/*
 * Draws the row of languages when shown and again after each choice. Back requests are swallowed,
 * so the way on is ConfirmButton.
 */
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>Asks for the language, and leads on to the gallery that explains the game.</summary>
public sealed class ChooseLanguageWindow : ModalWindow, IBackRequestHandler
{
    public SettingsLanguageSegment languageSegment = null!;

    public override int RenderLayer => 5;

    public void ProcessBackRequest() { }   // the player must choose

    public void Refresh() => languageSegment.SetLanguagePanels();

    public void ConfirmButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        // Without a gallery this window stays open, rather than leaving the player with neither.
        if (Core.UI.GetOrLoadWindow<UniversalTutorialWindow>() is not { } gallery) return;
        gallery.Show();
        Hide();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        // Comes before Refresh, whose panels read the parser's current language to place the mark.
        WordsDatabaseParser.AdoptActiveLanguage();
        Refresh();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        // A clicked panel does not redraw the row; this moves the mark.
        UntilDeactivated.Add(WordsDatabaseParser.LanguageChosen.Listen(Refresh));
    }
}
