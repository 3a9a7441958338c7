using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Builds a window when it is first needed, so that the game starts without it.</summary>
public static class LateWindows
{
    /// <summary>The blueprint has the name of the window's class. None when it cannot be built.</summary>
    public static T? GetOrLoadWindow<T>(this IUIService windows) where T : Window =>
        windows.GetWindow<T>() ?? windows.LoadAndRegisterWindow($"Windows/{typeof(T).Name}") as T;
}
