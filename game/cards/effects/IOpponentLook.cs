using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>A card that changes how the opponent's tug looks, whoever is at its helm.</summary>
public interface IOpponentLook
{
    /// <summary>Shows the card until the returned ending.</summary>
    /// <param name="seconds">How long the card lasts at most.</param>
    IDisposable ShowOn(TugOfWarIndicator bar, float seconds);
}
