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
        var supplier = BoardGrid.Instance.gridSupplier;
        supplier.gridSupplied += PlayEffects;
        GameManager.UntilRoundEnds.Add(() => supplier.gridSupplied -= PlayEffects);

        void PlayEffects()
        {
            supplier.gridSupplied -= PlayEffects;
            var repetition = GameSave.GetWorldRepetition(level.WorldID);
            foreach (var obstacle in level.onBoardEffects)
                if (CardsManager.GetCard(obstacle.card) is null)
                    Log.Error($"The obstacle '{obstacle.card}' of {level.levelId} is no card.");
                else
                    CardsManager.ApplyObstacle(obstacle.card, repetition switch
                    {
                        0 => obstacle.regularLevel,
                        1 => obstacle.ngPlusLevel,
                        _ => obstacle.ngPlusPlusLevel,
                    });
        }
    }
}
