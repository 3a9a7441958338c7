namespace Wordtug.Progression;

/// <summary>Lets time challenges and boss fights be played as word lists while their own rules are missing.</summary>
internal static class ClassicStandIn
{
    public static void Prepare(Level level)
    {
        level.onBoardEffects = [];   // no card is played against the player yet
        if (level.levelType == LevelType.Classic) return;
        var isBossFight = level.levelType == LevelType.BossFight;
        var seconds = isBossFight ? level.bossFirstBarrierTime : level.timeChallengeTime;
        level.timeForTwoStar = level.timeForThreeStar = seconds * SagaTweaker.config.oldTimeChallengeToStarsFactor;
        if (isBossFight) (level.numberOfWords, level.currencyForLevel) = (level.bossBarriersNumber, [30, 50, 70]);
        level.levelType = LevelType.Classic;
    }
}
