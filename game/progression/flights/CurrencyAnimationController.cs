using System.Collections;
using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Lets coins burst out where they were won and fly to the top bar: more coins, more to see.</summary>
public sealed class CurrencyAnimationController : FrameBehaviour
{
    private const int CoinsMadeEachFrame = 5;
    private const float SoundDelay = 0.35f;

    public int objectPoolSize;
    public CurrencyObject blueprint = null!;

    /// <summary>Where the coins land.</summary>
    public Placement goal = null!;

    /// <summary>In seconds: between the first coin and the last, of one flight, and of the burst before it.</summary>
    public float allSpreadTime, flightTime, spreadTime;

    public List<AmountBand> bands = [];

    private readonly ObjectPool<CurrencyObject> objectPool;

    public CurrencyAnimationController() => objectPool = new(MakeCoin, coin => coin.Item.Destroy());

    /// <summary>None while the top bar is away: nothing flies then.</summary>
    public static CurrencyAnimationController? Instance =>
        Core.UI.GetWindow<TopHud>()?.Item.GetAll<CurrencyAnimationController>().FirstOrDefault(it => it.IsWorking);

    /// <summary>Changes no balance. Answers with the seconds that the first coin takes; 0 when none flies.</summary>
    /// <param name="translateFromUI">False for a place in the game's scene.</param>
    public float Play(
        Vector3 startPosition, int count, float timeDelay = 0, float startScale = 0.35f, bool translateFromUI = true)
    {
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => Core.Audio.Play("CoinsCounter"), SoundDelay);
        if ((bands.FindLast(band => band.Holds(count)) ?? bands.FirstOrDefault()) is not { } band) return 0;
        var start = TranslateParticlePosition(startPosition, translateFromUI);
        var (coins, firstSeconds) = (band.CoinsFor(count), 0f);
        var flight = new CoinFlight(start, goal.Position, startScale, band.spread, spreadTime,
            FlightDelay: Math.Max(0, allSpreadTime - spreadTime), flightTime);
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

    /// <summary>The coins fly among the windows, so only a place in the game's scene has to be translated.</summary>
    public static Vector3 TranslateParticlePosition(Vector3 position, bool translateFromUI = true) =>
        translateFromUI || Camera.Main is not { } camera
            ? position
            : Core.UI.Camera.ViewToWorld(camera.WorldToView(position));

    protected override void OnActivated() => StartRoutine(FillPool());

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

/// <summary>How many coins fly for the amounts from one bound up to the other, and how far they burst.</summary>
public sealed class AmountBand
{
    public int from, to;
    public int fewestCoins, mostCoins;

    /// <summary>In units of the world.</summary>
    public float spread;

    public bool Holds(int amount) => from <= amount && amount < to;

    /// <summary>None for a band without width.</summary>
    public int CoinsFor(int amount) => to <= from
        ? 0
        : (int)float.Lerp(fewestCoins, mostCoins, Math.Clamp(((float)amount - from) / (to - from), 0, 1));
}
