namespace Wordtug.Cards;

public enum AttackFate
{
    Lands,
    Blocked,
    /// <summary>It goes back to the side that it came from.</summary>
    Reflected,
}

/// <summary>An effect that stands between its side and the attacks on it.</summary>
public interface IShield
{
    /// <summary>No attack gets past it, so no other shield is asked while it is up.</summary>
    bool StopsEveryAttack { get; }

    /// <summary>Decides what becomes of one attack.</summary>
    /// <param name="roll">From 0 to 100; a lower one is better for the shield.</param>
    AttackFate Meet(float roll);
}
