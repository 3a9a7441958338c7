using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>
/// Tells that every boss is beaten and the whole map is played again, harder, and begins that if it has not begun by
/// itself. After the last repetition it is a farewell.
/// </summary>
public sealed class NewGamePlusWindow : ModalWindow, IBackRequestHandler
{
    public Label titleLabel = null!, story = null!;
    public MinionsGallery gallery = null!;
    public Button start = null!;

    /// <summary>A repetition has begun, or the last one has ended, and the player has not been told.</summary>
    public static bool IsDue => Reached > GameSave.announcedRepetition;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    // The end of the last repetition counts as one more.
    private static int Reached => Story.Repetition + (Story.IsOver ? 1 : 0);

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
        if (Story.IsOver) titleLabel.SetText("VoyagesOverTitle");
        else titleLabel.Text = Core.Localization.GetString("WorldPlusLabel") + (coming > 1 ? "++" : "+");
        story.SetText(Story.IsOver ? "VoyagesOverText" : "NewVoyageText");
        start.Item.IsActive = !Story.IsOver;
        gallery.SetMinionsBarrier(areAllBeaten: IsDue);   // the map of the new repetition knows no beaten boss yet
        GameSave.announcedRepetition = Reached;
        base.OnWillShow();
    }
}
