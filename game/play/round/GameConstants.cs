namespace Wordtug.Play;

/// <summary>Numbers that several screens and rounds share.</summary>
public static class GameConstants
{
    public const int MAX_STARS = 3;

    /// <summary>How long a score or a reward counts up, in seconds.</summary>
    public const float WordFoundAnimationTime = 0.6f;

    /// <summary>How long a balance counts to its new value, in seconds.</summary>
    public const float RefreshCurrencyAnimationTime = 0.7f;

    /// <summary>From this many gems on a reward shows a heap of them.</summary>
    public const int gemsAmountToChangeImage = 3;
}
