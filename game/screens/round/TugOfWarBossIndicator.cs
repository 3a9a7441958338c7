using System.Numerics;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// The bar of a boss fight: the player's tug rams the barrels in front of the boss, one with each word.
/// </summary>
public sealed class TugOfWarBossIndicator : FrameBehaviour, ISampled
{
    // From barrel to barrel, and from the first free place to the middle of the tug.
    private const float BarrelStep = 57, BarrelDrop = 5, TugDistance = 80;

    private const float RunUpSeconds = 0.1f, RamSeconds = 0.06f, FlightSeconds = 0.65f, SailSeconds = 0.5f;

    public CaptainsTug tug = null!;

    /// <summary>The barrel that is copied; it lies at the place nearest to the boss.</summary>
    public SceneItem barrel = null!;

    /// <summary>Where the boss sits, and the front of the pot around it.</summary>
    public Placement lair = null!, bars = null!;

    /// <summary>Lies around the boss and the barrels before him.</summary>
    public Placement hideout = null!;

    /// <summary>What a beaten boss gives up.</summary>
    public Image prize = null!;

    /// <summary>Darkens the sky when a barrel comes back.</summary>
    public Plate gloom = null!;

    public Particles collisionParticle = null!, splash = null!, wake = null!;

    private readonly Stack<Placement> cageBlocks = [];
    private BossFigure? boss;
    private Tween? sailing;
    private Vector2 playerIndicatorStartPosition;

    public int currentCageBlocksNumber => cageBlocks.Count;

    private Vector2 TugPlace => playerIndicatorStartPosition with { X = PlaceOf(cageBlocks.Count).X - TugDistance };

    /// <summary>Remembers where the tug lies; it sails in from beyond that place.</summary>
    public void SetInitializedPosition() => playerIndicatorStartPosition = tug.Placement.AnchoredPosition;

    /// <summary>Brings the boss of a level, its prize and the player's captain. Each fight gets a new bar.</summary>
    public void SetLevel(Level level)
    {
        // The pause button changes sides with the script, and must not lie on the boss.
        Placement.LocalScale = new Vector3(Stage.Current.Layout.IsMirrored ? -1 : 1, 1, 1);
        boss = BossFigure.Build(SagaTweaker.config.GetBoss(level.bossID), lair);
        if (boss is not null) SetBarriersImage(boss);
        SetOpponent(AtlassedResourcesManager.Current.GetItemSprite(level.ItemReward));
        SetPlayer(AvatarsManager.UserAvatar);
    }

    /// <summary>Lines up so many barrels, and lets the tug sail in when the letters come.</summary>
    public void Show(int blocks)
    {
        const float WaitSeconds = 1;
        SetCageBlocks(blocks, animated: false);
        InitializePosition();
        Sail(new Sequence().Delay(WaitSeconds).Then(Reset));
    }

    public void SetPlayer(Picture? picture) => tug.Show(picture);

    /// <summary>Sets the picture of what the boss guards.</summary>
    public void SetOpponent(Picture? picture) => prize.Picture = picture;

    /// <summary>Paints the barrels as that boss has them, also those that surface later.</summary>
    public void SetBarriersImage(BossFigure owner)
    {
        foreach (var block in cageBlocks.Append(barrel.Placement))
            block.Item.Get<Image>()?.Color = owner.barrelColor;
    }

    /// <summary>Adds or takes away barrels until so many stand.</summary>
    public void SetCageBlocks(int number, bool animated)
    {
        while (cageBlocks.Count < number)
            if (animated) AddCageBlock();
            else AddBarrel();
        while (cageBlocks.Count > number)
            if (animated) RemoveCageBlock();
            else cageBlocks.Pop().Item.Destroy();
    }

    /// <summary>Takes the tug back to where it sails in from.</summary>
    public void InitializePosition()
    {
        const float Entrance = 500;
        sailing?.Stop();
        tug.Placement.AnchoredPosition = playerIndicatorStartPosition - new Vector2(Entrance, 0);
    }

    /// <summary>Lets the tug sail up to the outermost barrel.</summary>
    public void Reset() => Sail(tug.Placement.MoveAnchoredTo(TugPlace, SailSeconds).Ease(Easing.OutCubic));

    /// <summary>The tug takes a run-up and knocks the outermost barrel away.</summary>
    public void RemoveCageBlock()
    {
        const float RunUp = 46;
        var (from, hit) = (TugPlace, cageBlocks.Pop());
        hit.StopTweens(complete: true);   // it may still be under water
        Sail(new Sequence()
            .Append(tug.Placement.MoveAnchoredTo(from - new Vector2(RunUp, 0), RunUpSeconds).Ease(Easing.OutQuad))
            .Call(wake.Play)
            .Append(tug.Placement.MoveAnchoredTo(from + new Vector2(BarrelStep / 3, 0), RamSeconds).Ease(Easing.InQuad))
            .Append(tug.Placement.MoveAnchoredTo(TugPlace, SailSeconds).Ease(Easing.OutBack)));
        // Apart from the tug's way, which the next barrel may cut short.
        new Sequence().Delay(RunUpSeconds + RamSeconds).OwnedBy(this).Then(() => Ram(hit));
    }

    /// <summary>The sky darkens, then a barrel surfaces and pushes the tug back.</summary>
    public void AddCageBlock()
    {
        const float Depth = 110, GloomAlpha = 0.45f, GloomSeconds = 0.3f, WaitSeconds = 0.5f, SurfaceSeconds = 0.25f;
        var rising = AddBarrel();
        var (place, size) = (rising.AnchoredPosition, rising.LocalScale.X);
        (rising.AnchoredPosition, rising.LocalScale) = (place - new Vector2(0, Depth), Vector3.Zero);
        rising.ScaleTo(size, SurfaceSeconds).After(WaitSeconds);
        rising.MoveAnchoredTo(place, SurfaceSeconds).Ease(Easing.OutBack, 2.4f).After(WaitSeconds);
        Sail(tug.Placement.MoveAnchoredTo(TugPlace, SailSeconds).Ease(Easing.OutBack).After(WaitSeconds));
        gloom.FadeTo(GloomAlpha, GloomSeconds).Ease(Easing.Linear);
        new Sequence().Delay(WaitSeconds).OwnedBy(this).Then(() =>
        {
            SplashAt(place.X);
            Rock(9);
            lair.PunchScale(new Vector3(0.14f), 0.7f, vibrato: 5);
            gloom.FadeTo(0, GloomSeconds).Ease(Easing.Linear);
        });
    }

    /// <summary>The boss is beaten or bribed: the pot opens, the boss nods off, and the prize hops out.</summary>
    public void Unlock()
    {
        const float LiftSeconds = 0.35f, HopSeconds = 0.45f, HopHeight = 50;
        var goal = prize.Placement.AnchoredPosition;
        new Sequence()
            .Delay(RunUpSeconds + RamSeconds)
            .Call(() => Core.Audio.Play("bossUnlocked"))
            .Append(bars.MoveBy(new Vector3(0, Placement.Size.Y, 0), LiftSeconds).Ease(Easing.InBack))
            .Call(() =>
            {
                boss?.FallAsleep();
                prize.Item.SpringUp();
                prize.Placement.AnchoredPosition = goal with { X = goal.X + lair.Size.X / 2 };
                prize.Placement.JumpTo(goal, HopHeight, 1, HopSeconds);
            })
            .OwnedBy(this);
    }

    void ISampled.ShowSample()
    {
        SetInitializedPosition();
        SetLevel(new Level { bossID = "Clawdia" });
        Show(6);
        Reset();
        sailing?.Complete();
    }

    private Vector2 PlaceOf(int index) =>
        barrel.Placement.AnchoredPosition - new Vector2(index * BarrelStep, index % 2 * BarrelDrop);

    private Placement AddBarrel()
    {
        var copy = Blueprints.Clone(barrel, barrel.Parent);
        copy.Placement.AnchoredPosition = PlaceOf(cageBlocks.Count);
        copy.IsActive = true;
        cageBlocks.Push(copy.Placement);
        return copy.Placement;
    }

    private void Sail(Tween way)
    {
        sailing?.Stop();
        sailing = way.OwnedBy(this);
    }

    private void Ram(Placement hit)
    {
        const float Throw = 400, Height = 125, Sink = 70;
        Core.Audio.Play("multiplayerCollision");
        Vibrations.Vibrate(HapticTypes.HeavyImpact);
        collisionParticle.Placement.AnchoredPosition = hit.AnchoredPosition;
        collisionParticle.Play();
        Rock(-7);
        lair.Punch(new Vector3(10, 0, 0), 0.45f, vibrato: 14);
        // Over the tug and into the water behind it.
        var landing = hit.AnchoredPosition - new Vector2(Math.Min(Throw, hit.AnchoredPosition.X - hit.Size.X), Sink);
        hit.TurnBy(new Vector3(0, 0, 450), FlightSeconds).Ease(Easing.Linear);
        hit.JumpTo(landing, Height + Sink / 2, 1, FlightSeconds).Ease(Easing.Linear).Then(() =>
        {
            SplashAt(landing.X);
            hit.Item.Destroy();
        });
    }

    private void Rock(float degrees) => tug.Placement.PunchTurn(new Vector3(0, 0, degrees), 0.6f, vibrato: 5);

    private void SplashAt(float x)
    {
        splash.Placement.AnchoredPosition = splash.Placement.AnchoredPosition with { X = x };
        splash.Play();
        Core.Audio.Play("thud");
    }
}
