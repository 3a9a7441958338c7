using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Asks the player to rate the game in the store. Whoever does is never asked again.</summary>
public sealed class RateMeWindow : ModalWindow, IBackRequestHandler
{
    private Action? callback;

    public override int RenderLayer => 10;

    // As strong as the dialog, or a level's window would keep the focus and both would stay disabled.
    public override int HierarchyPower => 6;

    /// <param name="closed">Runs once when the window is gone, whatever the answer.</param>
    public void Show(Action closed)
    {
        callback = closed;
        base.Show();
    }

    public void RateMeButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        WSResourcesManager.qvSdkWrapper.DisplayAppReviewPage();
        GameSave.WasRateUs = true;
        GameSave.SaveNow();
        Hide();
    }

    public void LaterButton()
    {
        Hide();
        Core.Audio.PredefinedSounds.ButtonClick.Play();
    }

    public void ProcessBackRequest() => LaterButton();

    protected override void OnHidden()
    {
        var closed = callback;
        callback = null;
        closed?.Invoke();
        base.OnHidden();
    }
}
