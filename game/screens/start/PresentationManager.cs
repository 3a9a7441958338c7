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
}
