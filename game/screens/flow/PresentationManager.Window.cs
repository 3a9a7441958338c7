using Trelvane;

namespace Wordtug.Screens;

// The part that knows the window.
public static partial class PresentationManager
{
    /// <summary>Shows the choice of a captain; false when there is nothing to show.</summary>
    public static bool TryShowPresentation()
    {
        if (IsPresentationFinished || Core.UI.GetWindow<ChooseAvatarWindow>() is not { } window) return false;
        window.ShowWithoutTransition();
        return true;
    }
}
