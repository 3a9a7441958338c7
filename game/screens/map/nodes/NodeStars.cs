using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The three sockets below a won level. Each holds its star, or the reward that still waits for it.</summary>
public sealed class NodeStars : FrameBehaviour
{
    private const float LandingSeconds = 0.35f, FallingScale = 3.2f, FallingDegrees = 70;

    private const int FlyingGems = 10;
    private const float FlightsSeconds = 0.3f, FlyersGrowth = 2;

    private const float HopHeight = 30, HopSeconds = 0.8f, HopsApart = 0.2f, HopPause = 0.5f;
    private const float CheerHeight = 14, CheerSeconds = 0.4f, CheersApart = 0.1f;

    public List<Placement> classicStars = null!;
    public List<Image> classicRewards = null!;

    /// <summary>Fly up where a star lands.</summary>
    public Particles sparks = null!;

    private Level level = new();

    public void SetLevel(Level shownLevel)
    {
        level = shownLevel;
        for (var star = 0; star < classicStars.Count; star++)
            classicRewards[star].Picture = AtlassedResourcesManager.Current.GetMapSprite(RewardSpriteOf(star));
    }

    public void SetStars(int stars)
    {
        for (var star = 0; star < classicStars.Count; star++)
        {
            classicRewards[star].Item.IsActive = star >= stars;
            classicStars[star].Item.IsActive = star < stars;
        }
    }

    /// <summary>Lets a star fall into its socket, and sends its reward to the top bar. It was paid before.</summary>
    public void Reveal(int star)
    {
        var (falling, reward) = (classicStars[star], classicRewards[star]);
        var gain = AnimCoinsParameters.OfGain(level.GetCurrencyIDForStar(star), FlyersOf(star), reward.Placement);
        Core.UI.GetWindow<TopHud>()?.currencyAnimator.StartAnimCoins(gain with
        {
            animTime = FlightsSeconds,
            startSize = reward.Placement.Size,
            endScale = new(FlyersGrowth),
        });
        (reward.Item.IsActive, falling.Item.IsActive) = (false, true);
        (falling.LocalScale, falling.LocalAngles) = (new Vector3(FallingScale), new Vector3(0, 0, FallingDegrees));
        falling.TurnTo(Vector3.Zero, LandingSeconds);
        falling.ScaleTo(1, LandingSeconds).Ease(Easing.OutBack);
        sparks.Placement.Position = falling.Position;
        sparks.Play();
    }

    /// <summary>Lets the stars hop one after another, now that all three are there.</summary>
    public void Cheer()
    {
        for (var star = 0; star < classicStars.Count; star++)
            classicStars[star].JumpTo(Vector2.Zero, CheerHeight, 1, CheerSeconds).After(star * CheersApart);
    }

    /// <summary>Lets the rewards that still wait hop one after another, and rest.</summary>
    public IEnumerator HopRewards()
    {
        foreach (var reward in classicRewards)
        {
            if (!reward.Item.IsActive) continue;
            Hop(reward.Placement);
            yield return Wait.Seconds(HopsApart);
        }
        yield return Wait.Seconds(HopPause);
    }

    private string RewardSpriteOf(int star) => level.GetCurrencyIDForStar(star) switch
    {
        DefinedStrings.hardCurrency when level.GetCurrencyForLevel(star) < GameConstants.gemsAmountToChangeImage =>
            "HardSmall",
        var currency => $"{currency}{star}",
    };

    // By whole units. A lone reward sets out again before it has landed.
    private static void Hop(Placement place)
    {
        place.StopTweens();
        var from = place.AnchoredPosition.Y;
        Motion.Number(0, 1, HopSeconds, share => place.AnchoredPosition =
                new Vector2(0, MathF.Round((from + 4 * HopHeight * share) * (1 - share))))
            .Ease(Easing.Linear).OwnedBy(place);
    }

    private int FlyersOf(int star) => level.GetCurrencyIDForStar(star) switch
    {
        DefinedStrings.softCurrency => level.GetCurrencyForLevel(star),
        DefinedStrings.hardCurrency => FlyingGems,
        _ => 1,
    };
}
