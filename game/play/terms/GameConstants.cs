using Trelvane;

namespace Wordtug.Play;

/// <summary>Numbers that several screens and rounds share.</summary>
public static class GameConstants
{
    public const int MAX_STARS = 3;

    /// <summary>How many chests the player can hold.</summary>
    public const int chestSlotsLength = 4;

    /// <summary>The seconds of an endless round whose scheme names none, and those of its words.</summary>
    public const int EndlessStartTime = 15;

    public const float EndlessWordTime = 9;

    /// <summary>How long a score or a reward counts up, in seconds.</summary>
    public const float WordFoundAnimationTime = 0.6f;

    /// <summary>How long a balance counts to its new value, in seconds.</summary>
    public const float RefreshCurrencyAnimationTime = 0.7f;

    /// <summary>From this many gems on a reward shows a heap of them.</summary>
    public const int gemsAmountToChangeImage = 3;

    /// <summary>Copies of a card beyond its highest level are taken out of a reward.</summary>
    public const bool isRedundantUnitsOfNewCardFromBoosterDestroyingEnabled = true;

    private const int UsualChances = 3;

    /// <summary>The chances with which an endless round begins.</summary>
    public static int EndlessStartChances
    {
        get => Chances.Value == 0 ? UsualChances : Chances.Value;
        set => Chances.Value = value;
    }

    private static SmartProperty<int> Chances => Core.Data.GetProperty<int>(nameof(EndlessStartChances));
}
