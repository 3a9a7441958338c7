using Trelvane;

namespace Wordtug;

/// <summary>Settings that a version of the game is built with.</summary>
public static class WSGameSettings
{
    /// <summary>Worlds are entered through gates that open for stars.</summary>
    public const bool IsGatesVersion = false;

    /// <summary>A word counts as soon as the rope lies around it.</summary>
    public static readonly bool isAutoScoringWordsEnabled = true;

    public static bool WasGatesTutorialShown
    {
        get => Core.Data.GetProperty<bool>(nameof(WasGatesTutorialShown)).Value;
        set => Core.Data.GetProperty<bool>(nameof(WasGatesTutorialShown)).Value = value;
    }
}
