using Trelvane;
using Trelvane.Audio;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The screen between two levels: the sea with the player's tug on it.</summary>
public sealed class HomeWindow : StandardWindow, IBackRequestHandler
{
    private const float AmbienceFadeSeconds = 1, InvitingSeconds = 0.2f;

    public Label worldName = null!;
    public CaptainsTug tug = null!;

    /// <summary>The prompt to play on, which is hidden while a window above shows its own.</summary>
    public CanvasGroup invitation = null!;

    private ICoreAudioSource? ambience;

    public void Play() => UIManager.SetActiveTab(UIManager.ActiveTab.Saga, isRestoringOrInitial: false);

    /// <summary>Shows the window at once in place of the round's, which is about to go with its scene.</summary>
    public void Cover()
    {
        Core.UI.GetWindow<GameWindow>()?.HideWithoutTransition();
        ShowWithoutTransition();
    }

    public void ProcessBackRequest() { }   // there is nothing behind it

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Between two windows it stays away.
        invitation.FadeTo(1, InvitingSeconds).After(InvitingSeconds);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        invitation.StopTweens();
        invitation.Alpha = 0;
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        var world = StoryPathConfig.Instance.GetNextStoryPathNode().worldID;
        ColorsManager.SetGameColor(world);
        ColorsManager.SetMapColor(world);
        worldName.SetText($"{world}Locale");
        tug.Show(AvatarsManager.UserAvatar);
        PlayAmbience($"{world}Ambient");
    }

    // It goes on under the rounds of its world.
    private void PlayAmbience(string key)
    {
        if (ambience?.Key == key) return;
        ambience?.FadeOut(AmbienceFadeSeconds);
        ambience = Core.Audio.FadeIn(key, AmbienceFadeSeconds);
    }
}
