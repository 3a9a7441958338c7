using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Remembers that a new player has chosen a captain, which happens before everything else.</summary>
public static class PresentationManager
{
    public static bool IsPresentationFinished
    {
        get => GameSave.IsCaptainChosen;
        set => GameSave.IsCaptainChosen = value;
    }

    public static void SetPresentationAsFinished()
    {
        IsPresentationFinished = true;
        GameSave.SaveNow();
    }

    /// <summary>Shows the choice of a captain; false when there is nothing to show.</summary>
    public static bool TryShowPresentation()
    {
        if (IsPresentationFinished || Core.UI.GetWindow<ChooseAvatarWindow>() is not { } window) return false;
        window.ShowWithoutTransition();
        return true;
    }
}
