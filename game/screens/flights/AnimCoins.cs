using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Lets pictures of coins, gems, hints or a chest fly one after another to their place in the bar.</summary>
public sealed class AnimCoins : FrameBehaviour
{
    private const float FlightSeconds = 0.5f, ScalingSeconds = 0.3f, VanishingSeconds = 0.2f, Scatter = 0.2f;

    /// <summary>The picture that is copied.</summary>
    public Image flyer = null!;

    /// <summary>Of one flight. Several flights can be under way, as when a booster holds gems and hints.</summary>
    public int mostImages = 10;

    public Placement coinsGO = null!, diamondsGO = null!, hintsSlot = null!;
    public List<Placement>? chestsGO;

    private readonly List<Image> coins = [];
    private Placement? startPos, endPos;
    private Picture? picture;

    /// <summary>With the share of a flight's pictures that has arrived.</summary>
    public event Action<float>? eventAnimCoinsProgress;

    /// <summary>The place of a currency in the bar.</summary>
    public Placement? GoalOf(string currencyID) => currencyID switch
    {
        DefinedStrings.softCurrency => coinsGO,
        DefinedStrings.hardCurrency => diamondsGO,
        DefinedStrings.hintCurrency => hintsSlot,
        _ => null,
    };

    /// <summary>Changes no balance. Nothing flies without a start and an end, or while the bar is away.</summary>
    public void StartAnimCoins(AnimCoinsParameters param)
    {
        var art = AtlassedResourcesManager.Current;
        var (sound, look, end) = param.type switch
        {
            CurrencyType.Coins => ("CoinsCounter", art.GetCurrencySprite("flyingSoft"), coinsGO),
            CurrencyType.Gems => ("flyingHard", art.GetCurrencySprite("flyingHard"), diamondsGO),
            CurrencyType.Hints => ("flyingHints", art.GetCurrencySprite("flyingHint"), hintsSlot),
            CurrencyType.Chests => ("flyingChest", art.GetItemSprite(param.itemID),
                param.dontChangeEndPos
                    ? endPos : chestsGO?.ElementAtOrDefault(ChestsManager.GetEmptyChestSlot() ?? -1)),
            _ => (null, picture, endPos),
        };
        if (sound is not null) Core.Audio.Play(sound);
        (picture, endPos) = (look, end);
        if (!param.dontChangeEndPos)
        {
            if (param.startPos is null || endPos is null) return;
            startPos = param.startPos;
        }
        if (IsWorking && startPos is not null && endPos is not null)
            StartRoutine(Fly(param, look, startPos.Position, endPos.Position));
    }

    public void HideCoins()
    {
        StopAllRoutines();
        foreach (var image in coins)
        {
            image.Item.StopTweens();
            image.Item.IsActive = false;
        }
    }

    protected override void OnDeactivated() => HideCoins();

    private IEnumerator Fly(AnimCoinsParameters param, Picture? look, Vector3 from, Vector3 to)
    {
        var (count, dice, begin) = (Math.Min(param.coinsGained, mostImages), Dice.Looks, GameTime.RealNow);
        for (var i = 1; i <= count; i++)
        {
            var (image, share) = (TakeImage(), (float)i / count);
            var place = image.Placement;
            image.Picture = look;
            place.Size = param.startSize ?? flyer.Placement.Size;
            if (param is { startSize: null, type: CurrencyType.Chests or CurrencyType.Hints }) image.UseNativeSize();
            place.Position = from + new Vector3(dice.Range(-Scatter, Scatter), dice.Range(-Scatter, Scatter), 0);
            place.LocalScale = Vector3.One;
            new Sequence()
                .Append(place.MoveTo(to, FlightSeconds).Ease(Easing.InOutQuart))
                .Join(place.ScaleTo(param.endScale ?? Vector3.One, ScalingSeconds).Ease(Easing.Linear))
                .Call(() => eventAnimCoinsProgress?.Invoke(share))
                .Append(place.ScaleTo(0, VanishingSeconds).Ease(Easing.Linear))
                .InRealTime().OwnedBy(image.Item).Then(() => image.Item.IsActive = false);
            while (GameTime.RealNow < begin + share * param.animTime) yield return null;   // several in a long frame
        }
    }

    private Image TakeImage()
    {
        if (coins.Find(image => !image.Item.IsActive) is not { } idle)
            coins.Add(idle = Blueprints.Clone(flyer.Item, Item).Get<Image>()!);
        idle.Item.IsActive = true;
        return idle;
    }
}
