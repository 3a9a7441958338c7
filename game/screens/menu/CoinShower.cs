using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Lets coins fly in a bow to the coins of the top bar.</summary>
public sealed class CoinShower : FrameBehaviour
{
    private const float FlyingSeconds = 0.6f, Apart = 0.04f;
    private const int FewestCoins = 4, MostCoins = 12, Worth = 20;

    /// <summary>The coin that is copied.</summary>
    public SceneItem coin = null!;

    /// <summary>Where the coins land; it bumps when the first one does.</summary>
    public Placement goal = null!;

    /// <param name="from">In the world.</param>
    /// <param name="amount">More coins, more to see.</param>
    public void Play(Vector3 from, int amount)
    {
        if (amount <= 0) return;
        var count = Math.Clamp(amount / Worth, FewestCoins, MostCoins);
        for (var i = 0; i < count; i++)
            Throw(from, i * Apart);
        goal.PunchScale(new Vector3(0.2f), 0.3f, vibrato: 4).After(FlyingSeconds);
        Core.FrameBehaviourHost.InvokeAfter(() => Core.Audio.Play("CoinsCounter"), FlyingSeconds);
    }

    private void Throw(Vector3 from, float delay)
    {
        var flying = Blueprints.Clone(coin, Item);
        flying.IsActive = true;
        flying.Placement.Position = from;
        var (to, side) = (goal.Position, Dice.Range(-1f, 1f));
        var bend = Vector3.Lerp(from, to, 0.4f) + new Vector3(side, 0, 0);
        flying.Placement.MoveAlong([bend, to], FlyingSeconds).Ease(Easing.InOutQuad).After(delay).Then(flying.Destroy);
    }
}
