using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// The intro of a boss fight: the boss, its barrels and cards, and what there is to win. Afterwards the boss sleeps,
/// and what was won takes the place of the cards.
/// </summary>
public sealed class LevelBoss : FrameBehaviour, ISampled
{
    // Barrels stand in two rows, and close up when there are many.
    private const int RoomyBarrels = 5;
    private const float BarrelStep = 132, BarrelDrop = 14;

    private const float PrizeSeconds = 0.35f;

    public Label bossNameLabel = null!, levelNumber = null!, bossObjectiveLabel = null!, story = null!;
    public Color storyColor, warningColor;

    /// <summary>The boss with its barrels; without cards beside it, it lies so much further to the right.</summary>
    public Placement reef = null!;

    public float roomOfCards;

    /// <summary>Where the boss's figure is placed: before the fight, and once it sleeps.</summary>
    public Placement lair = null!, bed = null!;

    /// <summary>What belongs to the fight, and what only the beaten boss shows.</summary>
    public List<SceneItem> fightParts = null!, wonParts = null!;

    /// <summary>The barrel that is copied; it lies in the middle of the row.</summary>
    public SceneItem barrel = null!;

    public List<CardFace> bossPowers = null!, myPowers = null!;

    /// <summary>From each of the boss's cards up to the one above it.</summary>
    public List<SceneItem> bossRopes = null!;

    public Label emptyDeckInformation = null!;
    public Image bossPrizeImage = null!, wonPrize = null!;
    public StarsCounter starsCounter = null!;

    /// <summary>Wakes a last boss for the world's fee, where worlds have gates and the stars do not suffice.</summary>
    public SceneItem bossUnlockButton = null!;

    public Label bossUnlockLabel = null!;
    public Image bossUnlockCurrencyImage = null!;

    /// <summary>
    /// The close button; it is hidden once the boss is beaten, so that the reward is not left behind.
    /// </summary>
    public SceneItem closeButton = null!;

    private readonly List<SceneItem> shown = [];
    private (StoryPathNode Node, LockedWorld Toll)? gate;

    public void Show(Level level, int number, bool isWon)
    {
        shown.ForEach(item => item.Destroy());
        shown.Clear();
        var boss = SagaTweaker.config.GetBoss(level.bossID);
        bossNameLabel.SetText(boss.NameKey);
        levelNumber.SetText("LevelLabel", number);
        var isLastOfAll = level.isFinalBoss && level.WorldID == StoryPathConfig.Instance.worldIDs[^1];
        if (isWon) bossObjectiveLabel.SetText(isLastOfAll ? "LastBossWonTitle" : "GoodJob");
        else bossObjectiveLabel.SetText("BreakBarrels", level.bossBarriersNumber);
        var warning = isWon ? null : LevelWarning.TextKeyOf(level);
        story.SetText(warning ?? (isWon ? isLastOfAll ? "LastBossWonText" : "BossWonText" : "ChestChallengeObjective"));
        story.Color = warning is null ? storyColor : warningColor;
        bossPrizeImage.Picture = wonPrize.Picture = AtlassedResourcesManager.Current.GetItemSprite(level.ItemReward);
        fightParts.ForEach(part => part.IsActive = !isWon);
        wonParts.ForEach(part => part.IsActive = isWon);
        closeButton.IsActive = !isWon;
        starsCounter.ShowIfGated(boss.worldID);
        OfferUnlocking(starsCounter.Item.IsActive ? StoryPathConfig.Instance.GetStoryPathNode(level.levelId) : null);
        ShowFigure(boss, isWon);
        if (!isWon) LineUpBarrels(level.bossBarriersNumber);
        ShowCards(bossPowers, isWon ? [] : level.Obstacles);
        reef.AnchoredPosition = new Vector2(isWon || level.Obstacles is not [] ? 0 : roomOfCards, 0);
        for (var i = 0; i < bossRopes.Count; i++) bossRopes[i].IsActive = bossPowers[i].Item.IsActive;
        ShowCards(myPowers, [.. PlayerCards.currentCards.Select(PlayerCards.GetCard)]);
        emptyDeckInformation.Item.IsActive = !myPowers.Exists(card => card.Item.IsActive);
        emptyDeckInformation.SetText(PlayerCards.AvailableCardsCount > 0 ? "NoCardsOnDeck" : "NoCardsYet");
    }

    /// <summary>Shows the fee of a boss whose gate is shut; for any other, or none, the button goes.</summary>
    public void OfferUnlocking(StoryPathNode? node)
    {
        gate = node is { NodeData.finalBossUnlocked: false }
            && !StoryPathConfig.Instance.CheckIfWorldUnlockedForStars(node.worldID)
            && SagaTweaker.config.GetLockedWorld(node.worldID) is { } locked ? (node, locked) : null;
        bossUnlockButton.IsActive = gate is not null;
        if (gate is not var (_, toll)) return;
        bossUnlockLabel.SetNumber(toll.currencyAmount);
        bossUnlockCurrencyImage.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(toll.currencyID);
    }

    public void UnlockButton()
    {
        if (gate is not var (node, toll)) return;
        if (!Core.Store.TryReduceCurrency(toll.currencyID, toll.currencyAmount))
        {
            CoinsShopWindow.OpenFor(toll.currencyID);
            return;
        }
        node.Change(data => data.finalBossUnlocked = true);
        GameSave.SaveNow();
        starsCounter.UpdateCounter(node.worldID);
        OfferUnlocking(node);
    }

    void ISampled.ShowSample() => Show(
        new Level
        {
            levelId = "World1-Level12",
            bossID = "Clawdia",
            itemReward = "booster_00",
            onBoardEffects = [new OnBoardEffect { card = "Blink" }],
        }, 19, isWon: false);

    protected override void OnActivated()
    {
        if (!wonPrize.IsWorking) return;
        wonPrize.Placement.LocalScale = Vector3.Zero;
        new Sequence()
            .Delay(PrizeSeconds)
            .Call(() => Core.Audio.Play("star2"))
            .Append(wonPrize.Placement.ScaleTo(1, PrizeSeconds).Ease(Easing.OutBack))
            .OwnedBy(this);
    }

    private static void ShowCards(List<CardFace> faces, IReadOnlyList<PlayerCard?> cards)
    {
        for (var i = 0; i < faces.Count; i++)
        {
            var held = cards.ElementAtOrDefault(i);
            faces[i].Item.IsActive = held is { Card: not null };
            if (held is { Card: { } card }) faces[i].Show(card, held.level);
        }
    }

    private void ShowFigure(Boss boss, bool isAsleep)
    {
        if (BossFigure.Build(boss, isAsleep ? bed : lair) is not { } figure) return;
        shown.Add(figure.Item);
        barrel.Get<Image>()?.Color = figure.barrelColor;
        if (isAsleep) figure.FallAsleep();
    }

    private void LineUpBarrels(int count)
    {
        var step = Math.Min(BarrelStep, RoomyBarrels * BarrelStep / count);
        for (var i = 0; i < count; i++)
        {
            var copy = Blueprints.Clone(barrel, barrel.Parent);
            shown.Add(copy);
            copy.Placement.AnchoredPosition += new Vector2((i - (count - 1) / 2f) * step, -i % 2 * BarrelDrop);
            copy.IsActive = true;
        }
    }
}
