namespace Wordtug.Play;

/// <summary>How a tug of war begins, and after how many words its rope gets shorter.</summary>
public sealed class TOWSetup
{
    public int startLimit = 4;
    public int handicap;
    public int roundsToClosingStep = 10;
}
