namespace Wordtug.Play;

/// <summary>Takes the three stars of a level away as its time runs out.</summary>
/// <param name="thirdStar">Seconds until the first of them goes.</param>
/// <param name="secondStar">Seconds from then on until the next one goes.</param>
/// <param name="firstStar">Seconds from then on until the level is lost.</param>
public sealed class StarCountdown(float thirdStar, float secondStar, float firstStar)
{
    public const float WarningSeconds = 5;

    private int endangered;

    /// <summary>A star will be lost in a few seconds; carries its number, 3, 2 or 1.</summary>
    public event Action<int>? Endangered;

    /// <summary>A star is gone: 3, 2 or, with the level, 1.</summary>
    public event Action<int>? Lost;

    public int Stars { get; private set; } = GameConstants.MAX_STARS;

    public float FullTime => thirdStar + secondStar + firstStar;

    /// <summary>The time that is left on the level's clock when a star is lost.</summary>
    public float EndOf(int star) => star switch { 3 => secondStar + firstStar, 2 => firstStar, _ => 0 };

    /// <summary>The seconds in which a star runs out.</summary>
    public float TimeOf(int star) => star switch { 3 => thirdStar, 2 => secondStar, _ => firstStar };

    /// <summary>Gives all stars back.</summary>
    public void Restart() => (Stars, endangered) = (GameConstants.MAX_STARS, 0);

    public void TimeUpdated(float secondsLeft)
    {
        while (Stars > 0 && IsOver(secondsLeft))
        {
            Stars--;
            Lost?.Invoke(Stars + 1);
        }
        if (Stars == 0 || Stars == endangered || secondsLeft > EndOf(Stars) + WarningSeconds) return;
        endangered = Stars;
        Endangered?.Invoke(endangered);
    }

    // The second star's last moment already belongs to the first one.
    private bool IsOver(float secondsLeft) => Stars == 2 ? secondsLeft <= EndOf(Stars) : secondsLeft < EndOf(Stars);
}
