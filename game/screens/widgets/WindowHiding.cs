using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Clears the way for another window.</summary>
public static class WindowHiding
{
    /// <summary>Hides a window, unless it is away or on its way out.</summary>
    public static void HideIfThere(this Window window)
    {
        if (window is { IsHidden: false, IsHiding: false }) window.Hide();
    }
}
