using Trelvane;
using Trelvane.States;

namespace Wordtug.Screens;

/// <summary>The first start: the player chooses a captain.</summary>
public sealed class PresentationState : State
{
    protected override void BecameActive(IState? previousState)
    {
        if (!PresentationManager.TryShowPresentation()) Core.States.SwitchState<MenuState>();
    }
}

/// <summary>Knows whether a new player has been welcomed.</summary>
public static class PresentationManager
{
    private const string key = "TUTORIAL_FINISHED";

    public static bool IsPresentationFinished
    {
        get => Core.Data.GetProperty<bool>(key).Value;
        set => Core.Data.GetProperty<bool>(key).Value = value;
    }

    public static void SetPresentationAsFinished() => IsPresentationFinished = true;

    /// <summary>False when there is nothing to show.</summary>
    public static bool TryShowPresentation()
    {
        if (IsPresentationFinished || Core.UI.GetWindow<ChooseAvatarWindow>() is not { } window) return false;
        window.ShowWithoutTransition();
        return true;
    }
}
