using Trelvane;

namespace Wordtug.Screens;

/// <summary>Remembers that a new player has chosen a captain, which happens before everything else.</summary>
public static class PresentationManager
{
    private const string key = "TUTORIAL_FINISHED";

    public static bool IsPresentationFinished
    {
        get => Core.Data.GetProperty<bool>(key).Value;
        set => Core.Data.GetProperty<bool>(key).Value = value;
    }

    /// <summary>False when there is nothing to show.</summary>
    public static bool TryShowPresentation()
    {
        if (IsPresentationFinished || Core.UI.GetWindow<ChooseAvatarWindow>() is not { } window) return false;
        window.ShowWithoutTransition();
        return true;
    }
}
