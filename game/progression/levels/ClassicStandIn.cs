namespace Wordtug.Progression;

/// <summary>Lets levels be played without their obstacles while no card can be played against the player.</summary>
internal static class ClassicStandIn
{
    public static void Prepare(Level level) => level.onBoardEffects = [];
}
