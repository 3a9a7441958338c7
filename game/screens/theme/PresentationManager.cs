using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Remembers that a new player has chosen a captain, which happens before everything else.</summary>
public static partial class PresentationManager
{
    /// <summary>Says nothing about the tutorial, which has a key of its own.</summary>
    public const string key = "TUTORIAL_FINISHED";

    public static bool IsPresentationFinished
    {
        get => Core.Data.GetProperty<bool>(key).Value;
        set => Core.Data.GetProperty<bool>(key).Value = value;
    }

    public static void SetPresentationAsFinished()
    {
        IsPresentationFinished = true;
        GameSave.SaveNow();
    }
}
