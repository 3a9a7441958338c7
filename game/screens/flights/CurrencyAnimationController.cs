using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Screens;

namespace Game.Utils.CurrencyAnimation;

/// <summary>Lets coins burst out where they were won and fly to the top bar: more coins, more to see.</summary>
public sealed class CurrencyAnimationController : FrameBehaviour
{
    private const int CoinsMadeEachFrame = 5;
    private const float SoundDelay = 0.35f;

    public int objectPoolSize;
    public CurrencyObject blueprint = null!;

    /// <summary>Where the coins land.</summary>
    public Placement goal = null!;

    /// <summary>The cameras that show the coins and the scene; none for the windows' and the main one.</summary>
    public Camera? animationCamera, gameplayCamera;

    /// <summary>In seconds: between the first coin and the last, of one flight, and of the burst before it.</summary>
    public float allSpreadTime, flightTime, spreadTime;

    /// <summary>Bands of amounts, and for each the number of coins at its two bounds.</summary>
    public List<Vector2> amountRanges = [], particlesRanges = [];

    /// <summary>How far the coins of each band burst, in units of the world.</summary>
    public List<float> spreadRanges = [];

    private readonly ObjectPool<CurrencyObject> objectPool;

    public CurrencyAnimationController() => objectPool = new(MakeCoin, coin => coin.Item.Destroy());

    /// <summary>None while the top bar is away: nothing flies then.</summary>
    public static CurrencyAnimationController? Instance =>
        Core.UI.GetWindow<TopHud>()?.Item.GetAll<CurrencyAnimationController>().FirstOrDefault(it => it.IsWorking);

    public Camera uiCamera => Core.UI.Camera;

    /// <summary>Changes no balance. Answers with the seconds that the first coin takes; 0 when none flies.</summary>
    /// <param name="translateFromUI">False for a place in the game's scene.</param>
    public float Play(
        Vector3 startPosition, int count, float timeDelay = 0, float startScale = 0.35f, bool translateFromUI = true)
    {
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => Core.Audio.Play("CoinsCounter"), SoundDelay);
        if (amountRanges is []) return 0;
        var band = Math.Max(0, amountRanges.FindLastIndex(range => range.X <= count && count < range.Y));
        var start = TranslateParticlePosition(startPosition, translateFromUI);
        var (coins, firstSeconds) = (CoinsFor(count, band), 0f);
        var flight = new CoinFlight(start, TranslateParticlePosition(goal.Position), startScale, spreadRanges[band],
            spreadTime, FlightDelay: Math.Max(0, allSpreadTime - spreadTime), flightTime);
        for (var i = 0; i < coins; i++)
        {
            var seconds = objectPool.Get().Play(flight, timeDelay + i * allSpreadTime / coins, objectPool);
            if (i > 0) continue;
            firstSeconds = seconds;
            goal.StopTweens(complete: true);
            goal.PunchScale(new Vector3(0.2f), 0.3f, vibrato: 4).After(seconds).InRealTime();
        }
        return firstSeconds;
    }

    /// <summary>Where a coin must be to cover a place among the windows, or in the game's scene.</summary>
    public Vector3 TranslateParticlePosition(Vector3 position, bool translateFromUI = true)
    {
        var (from, to) = (translateFromUI ? uiCamera : gameplayCamera ?? Camera.Main, animationCamera ?? uiCamera);
        return from is null || from == to ? position : to.ViewToWorld(from.WorldToView(position));
    }

    protected override void OnActivated() => StartRoutine(FillPool());

    // None for a band without width.
    private int CoinsFor(int amount, int band)
    {
        var (amounts, coins) = (amountRanges[band], particlesRanges[band]);
        if (amounts.Y <= amounts.X) return 0;
        return (int)float.Lerp(coins.X, coins.Y, Math.Clamp((amount - amounts.X) / (amounts.Y - amounts.X), 0, 1));
    }

    private IEnumerator FillPool()
    {
        while (objectPool.Count < objectPoolSize)
        {
            yield return null;
            objectPool.Populate(objectPool.Inactive + CoinsMadeEachFrame);
        }
    }

    private CurrencyObject MakeCoin() => Blueprints.Clone(blueprint.Item, Item).Get<CurrencyObject>()!;
}
