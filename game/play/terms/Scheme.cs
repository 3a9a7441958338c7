namespace Wordtug.Play;

/// <summary>The rules of an endless round or a duel, as they are configured.</summary>
public abstract class Scheme
{
    public string ID = "";
    public WordsearchSetup wordsearchSetup = new();
    public CluesVisibility cluesVisibility;
    public bool isCategoryVisible = true;

    /// <summary>Seconds until one more letter of a hidden word is shown; 0 never does.</summary>
    public float timeToNextLetter;
}

/// <summary>The rules of an endless round.</summary>
public sealed class EndlessScheme : Scheme
{
    private const int PointsUnit = 10;

    public bool isHintsAvailable;

    /// <summary>Seconds for the first word, and for the whole round.</summary>
    public float wordTime = GameConstants.EndlessWordTime, gameTime = GameConstants.EndlessStartTime;

    public float pointsMultiplier = 1;

    /// <summary>How quickly words get less time, and what they always keep.</summary>
    public float rootFactor = 0.4f, addedValue = 2;

    public float PointForWord => pointsMultiplier * PointsUnit;
}
