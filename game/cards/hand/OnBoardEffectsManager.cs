using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Cards;

/// <summary>Plays a level's obstacles: cards against the player, stronger with each repetition of its world.</summary>
public static class OnBoardEffectsManager
{
    /// <summary>Lets the level's obstacles start as soon as its board is filled.</summary>
    public static void SetEffects(Level level)
    {
        if (GameManager.Instance.mainMode != MainMode.Saga) return;
        var supplier = BoardGrid.Instance.gridSupplier;
        supplier.gridSupplied += PlayAll;
        GameManager.UntilRoundEnds.Add(() => supplier.gridSupplied -= PlayAll);

        void PlayAll()
        {
            supplier.gridSupplied -= PlayAll;
            foreach (var obstacle in level.Obstacles)
                PlayEffects(obstacle.cardID, obstacle.level);
        }
    }

    /// <summary>Does nothing: obstacles rest with the round's pause, and end with the round.</summary>
    public static void EnableEffect(bool enabled) { }

    public static void PlayEffects(string cardID, int level)
    {
        if (CardsManager.GetCard(cardID) is null) Log.Error($"The level's obstacle '{cardID}' is no card.");
        else CardsManager.ApplyObstacle(cardID, level);
    }
}
