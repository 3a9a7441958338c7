using System.Numerics;

namespace Wordtug.Screens;

/// <summary>Throws turning coins out of a chest. Most fall into the sea; a few stay on the pier.</summary>
public sealed class CoinFountain : FrameBehaviour
{
    /// <summary>The coin that is copied.</summary>
    public CurrencyObject coin = null!;

    public int count;

    /// <summary>The coins that stay; each appears as the first ones come down.</summary>
    public List<SceneItem> fallen = null!;

    /// <summary>In seconds: how long coins spring up, and how long each is in the air.</summary>
    public float duration, airTime;

    /// <summary>In canvas units: how far coins get to the sides and down, and how high the highest jumps.</summary>
    public float reach, depth, height;

    private readonly List<CurrencyObject> coins = [];

    public void Play()
    {
        while (coins.Count < count)
            coins.Add(Blueprints.Clone(coin.Item, Item).Get<CurrencyObject>()!);
        for (var i = 0; i < count; i++)
            Throw(coins[i], delay: i * duration / count, side: i % 2 == 0 ? 1 : -1);
        for (var i = 0; i < fallen.Count; i++)
            fallen[i].SpringUp(0.7f * airTime + i * duration / fallen.Count);
    }

    public void Clear()
    {
        foreach (var item in coins.Select(thrown => thrown.Item).Concat(fallen))
        {
            item.StopTweens();
            item.IsActive = false;
        }
    }

    private void Throw(CurrencyObject thrown, float delay, int side)
    {
        var place = thrown.Placement;
        (place.AnchoredPosition, place.LocalScale) = (Vector2.Zero, new Vector3(Dice.Looks.Range(0.6f, 1f)));
        place.LocalAngles = new Vector3(0, 0, -side * Dice.Looks.Range(0, 45f));
        var goal = new Vector2(side * Dice.Looks.Range(0.15f, 1f) * reach, -depth);
        new Sequence()
            .Delay(delay)
            .Call(() => thrown.Item.IsActive = true)
            .Append(place.JumpTo(goal, Dice.Looks.Range(0.55f, 1f) * height, jumps: 1, airTime))
            .Join(thrown.Turn(airTime))
            .InRealTime().OwnedBy(thrown.Item).Then(() => thrown.Item.IsActive = false);
    }
}
