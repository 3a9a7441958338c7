namespace Wordtug.Play;

/// <summary>How long the computer needs for a word: longer for the words that a player finds harder.</summary>
public static class BotPace
{
    /// <summary>The seconds for an ordinary word: fewer when the bot is about to lose, more before it wins.</summary>
    /// <param name="luck">From 0, its quickest, to 1, its slowest.</param>
    public static float SecondsToFind(this BotInfo bot, TugOfWar.EdgeStatus edge, float luck)
    {
        var (low, high) = edge switch
        {
            TugOfWar.EdgeStatus.PlayerOnEdge =>
                (bot.minimumWordFoundTimePlayerOnTheEdgeExtend, bot.maximumWordFoundTimePlayerOnTheEdgeExtend),
            TugOfWar.EdgeStatus.BotOnEdge =>
                (-bot.minimumWordFoundTimeOnTheEdgeCut, -bot.maximumWordFoundTimeOnTheEdgeCut),
            _ => (0, 0),
        };
        return float.Lerp(bot.MinimumBotWordFoundTime + low, bot.MaximumBotWordFoundTime + high, luck);
    }

    /// <summary>By how much a word's line, reading direction and length stretch the search.</summary>
    public static float DifficultyOf(this AIBalanceConfig balance, WordInfo word)
    {
        var line = word.setting switch
        {
            WordSetting.Horizontal => balance.horizontalFactor,
            WordSetting.Vertical => balance.verticalFactor,
            _ => balance.diagonalFactor,
        };
        var length = word.word.Length switch
        {
            < 4 => balance.letterFactor3minus,
            4 => balance.letterFactor4,
            5 => balance.letterFactor5,
            6 => balance.letterFactor6,
            7 => balance.letterFactor7,
            _ => balance.letterFactor8plus,
        };
        return line * length * (word.isForward ? balance.forwardFactor : balance.backwardFactor);
    }
}
