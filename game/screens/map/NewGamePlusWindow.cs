using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>Tells that the whole map is played again, harder, and begins that if it has not begun by itself.</summary>
public sealed class NewGamePlusWindow : ModalWindow, IBackRequestHandler
{
    public Label titleLabel = null!;
    public MinionsGallery gallery = null!;

    /// <summary>A repetition has begun of which the player has not been told.</summary>
    public static bool IsDue => Story.Repetition > GameSave.announcedRepetition;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    public void StartNewGamePlus()
    {
        TutorialBehaviours.PostTutorialAction?.Invoke(UIManager.ActiveTab.Saga, true);
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (Story.CanBeginNewGamePlus) GameSave.ProgressToNewGamePlus();
        GameSave.announcedRepetition = Story.Repetition;
        GameSave.SaveNow();
        Hide();   // the map finds its world stale, and goes to the first one
    }

    public void CloseButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void ProcessBackRequest() => CloseButton();

    protected override void OnWillShow()
    {
        var coming = Story.Repetition + (Story.CanBeginNewGamePlus ? 1 : 0);
        titleLabel.Text = Core.Localization.GetString("WorldPlusLabel") + (coming > 1 ? "++" : "+");
        gallery.SetMinionsBarrier();
        GameSave.announcedRepetition = Story.Repetition;
        base.OnWillShow();
    }
}
