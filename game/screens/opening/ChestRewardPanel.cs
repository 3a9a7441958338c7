using System.Collections;
using System.Numerics;
using Game.Utils.CurrencyAnimation;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Grants and shows one reward of an opening: a card, an amount of a currency, a captain or a theme.</summary>
public sealed class ChestRewardPanel : FrameBehaviour
{
    private const float FlightSeconds = 0.5f, StartScale = 0.3f;
    private const float HomewardSeconds = 0.8f, HomeScale = 0.2f;

    public Plate face = null!;
    public Image multiImage = null!;
    public Particles sparks = null!;

    /// <summary>What only one kind of reward shows.</summary>
    public SceneItem cardPart = null!, currencyPart = null!, avatarPart = null!, cap = null!, newBadge = null!;

    public Label nameLabel = null!, effectLabel = null!, cardRarityLabel = null!, copiesLabel = null!;
    public Plate cardRarityPlate = null!;
    public PowerInfoButton cardInfo = null!;
    public SceneItem copies = null!;

    public Label amountLabel = null!, currencyLabel = null!, balanceLabel = null!;
    public Image balanceIcon = null!;

    /// <summary>Smaller pictures of the currency, which make a heap of a larger amount.</summary>
    public List<Image> heap = null!;

    public Label avatarRarityLabel = null!, counterLabel = null!;
    public ProgressBar counterBar = null!;

    /// <summary>Tints a new captain until it is revealed.</summary>
    public Color silhouette;

    /// <summary>The balance and the counter, which go when the player has taken the reward.</summary>
    public List<SceneItem> progress = null!;

    /// <summary>By currency, and for "Avatar" and "Theme". Cards have the colours of their type.</summary>
    public List<Face> faces = [];

    /// <summary>The seconds from the opening until a currency is paid and a captain revealed.</summary>
    public float lerpDelay = 1.5f;

    private Vector2 home;
    private long shownBalance;
    private string? wonAvatar;

    /// <summary>Its place among the rewards of the opening, from 0.</summary>
    public int index { get; private set; }

    private ChestReward Reward { get; set; } = new();

    private int OwnedAvatars => AvatarsManager.NumberOwnedAvatarsByRarity(Reward.rarity);

    private Placement? Home => Reward.type switch
    {
        ChestReward.Type.Card => MainHud.Current.inventory.icon.Placement,
        ChestReward.Type.Currency => Core.UI.GetWindow<TopHud>()?.currencyAnimator.GoalOf(Reward.rewardID),
        ChestReward.Type.Avatar => Core.UI.GetWindow<TopHud>()?.profileImage.Placement,
        _ => null,
    };

    private string RarityKey => $"{Reward.rarity.ToString().ToLowerInvariant()}Label";

    public void Init(int index, ChestReward reward, SceneItem targetSlot)
    {
        Item.SetParent(targetSlot);
        (this.index, Reward, home) = (index, reward, Placement.AnchoredPosition);
    }

    /// <summary>Opens the panel, and lets it fly from where it is to its place in the slot.</summary>
    public void ShowAnimation(float delay)
    {
        Open();
        Placement.LocalScale = Vector3.Zero;
        new Sequence()
            .Delay(delay)
            .Call(() => Placement.LocalScale = new Vector3(StartScale))
            .Append(Placement.MoveAnchoredTo(home, FlightSeconds).Ease(Easing.OutBack))
            .Join(Placement.ScaleTo(1, FlightSeconds).Ease(Easing.OutBack))
            .InRealTime().OwnedBy(this).Then(Land);
    }

    /// <summary>Lets the panel fly to where its reward is kept. What is still to be paid arrives with it.</summary>
    public void AcceptReward(float delay)
    {
        progress.ForEach(part => part.IsActive = false);
        sparks.Play();
        StopAllRoutines();
        if (Reward.type == ChestReward.Type.Avatar) RevealAvatar();
        if (Home is not { } home)
        {
            Item.ShrinkAway();
            return;
        }
        new Sequence()
            .Delay(delay)
            .Append(Placement.MoveTo(home.Position, HomewardSeconds).Ease(Easing.InBack))
            .Join(Placement.ScaleTo(HomeScale, HomewardSeconds).Ease(Easing.InBack))
            .InRealTime().OwnedBy(this).Then(() => ArriveAt(home));
    }

    /// <summary>Grants the reward and shows it where the panel stands; a currency is paid a moment later.</summary>
    public void Open()
    {
        var granted = Unpacking.Grant(Reward);
        Item.IsActive = true;
        StartRoutine(PayLater());
        sparks.StartColor = BoosterRewardsManager.GetRarityParticlesColor(Reward.rarity);
        var kind = Reward.type == ChestReward.Type.Currency ? Reward.rewardID : $"{Reward.type}";
        Face.Find(faces, kind)?.Paint(face);
        switch (Reward.type)
        {
            case ChestReward.Type.Card when Reward.card is { } card: ShowCard(card, granted.IsNewCard); break;
            case ChestReward.Type.Currency: ShowCurrency(); break;
            case ChestReward.Type.Avatar: ShowAvatar(granted.AvatarID); break;
            case ChestReward.Type.Theme:
                nameLabel.SetText(Reward.rewardID);
                multiImage.Picture = AtlassedResourcesManager.Current.GetStakeLevelSprite(Reward.rewardID);
                break;
        }
    }

    private void ShowCard(Card card, bool isNew)
    {
        (cardPart.IsActive, newBadge.IsActive, copies.IsActive) = (true, isNew, Reward.amount > 1);
        (face.Top, face.Bottom, multiImage.Picture) = (card.typeColorLight, card.typeColorDark, card.mediumSprite);
        nameLabel.SetText($"{card.ID}Name");
        effectLabel.SetText($"{card.ID}Effect");
        copiesLabel.Text = $"×{Reward.amount}";
        cardRarityPlate.Top = cardRarityPlate.Bottom = card.groupColor;
        cardRarityLabel.SetText(RarityKey);
        cardInfo.SetCard(PlayerCards.GetCard(card.ID));
    }

    private void ShowCurrency()
    {
        currencyPart.IsActive = true;
        multiImage.Picture = balanceIcon.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(Reward.rewardID);
        foreach (var piece in heap)
        {
            piece.Picture = multiImage.Picture;
            piece.Item.IsActive = Reward.amount >= GameConstants.gemsAmountToChangeImage;
        }
        amountLabel.Text = $"+{Numbers.Write(Reward.PaidAmount)}";
        currencyLabel.SetText(Reward.rewardID);
        ShowBalance(Core.Store.GetCurrencyCount(Reward.rewardID));
    }

    private void ShowAvatar(string? avatarID)
    {
        avatarPart.IsActive = cap.IsActive = true;
        wonAvatar = avatarID;
        multiImage.Picture = avatarID is null ? null : AtlassedResourcesManager.Current.GetAvatarSprite(avatarID);
        multiImage.Color = silhouette;
        multiImage.Placement.AnchoredPosition -= new Vector2(0, cap.Placement.Size.Y / 3);   // room for the cap
        nameLabel.SetText("NewCaptain");
        avatarRarityLabel.SetText(RarityKey);
        avatarRarityLabel.Color = counterBar.Fill = ColorsManager.ColorOf(Reward.rarity);
        ShowCounter(OwnedAvatars - 1);
    }

    // A currency flies to its chip, and the panel's own number counts up.
    private IEnumerator PayLater()
    {
        yield return Wait.RealSeconds(lerpDelay);
        OwedRewards.PayAll();
        if (Reward.type == ChestReward.Type.Avatar) RevealAvatar();
        if (Reward.type != ChestReward.Type.Currency) yield break;
        var amount = Reward.PaidAmount;
        if (Reward.rewardID == DefinedStrings.softCurrency)
            CurrencyAnimationController.Instance?.Play(multiImage.Placement.Position, amount);
        else
            Core.UI.GetWindow<TopHud>()?.currencyAnimator
                .StartAnimCoins(AnimCoinsParameters.OfGain(Reward.rewardID, amount, multiImage.Placement));
        CountUp(shownBalance, Core.Store.GetCurrencyCount(Reward.rewardID), ShowBalance);
    }

    private void RevealAvatar()
    {
        multiImage.ColorTo(Color.White, GameConstants.WordFoundAnimationTime).InRealTime();
        if (wonAvatar is not null) nameLabel.SetText($"{wonAvatar}Name");
        CountUp(OwnedAvatars - 1, OwnedAvatars, ShowCounter);
    }

    private void Land()
    {
        Vibrations.Vibrate(HapticTypes.MediumImpact);
        sparks.Play();
    }

    private void ArriveAt(Placement home)
    {
        Item.IsActive = false;
        OwedRewards.PayAll();
        home.StopTweens(complete: true);
        home.PunchScale(new Vector3(0.3f), FlightSeconds, vibrato: 6).InRealTime();
    }

    private void CountUp(double from, double to, Action<double> show) => Motion
        .Number(0, 1, GameConstants.WordFoundAnimationTime, share => show(double.Lerp(from, to, share)))
        .Ease(Easing.Linear).InRealTime().OwnedBy(this);

    private void ShowBalance(double balance) => balanceLabel.SetNumber(shownBalance = (long)balance);

    private void ShowCounter(double owned)
    {
        var all = AvatarsManager.NumberAvatarsByRarity(Reward.rarity);
        counterLabel.SetText("CaptainsCount", Numbers.Write((int)owned), Numbers.Write(all));
        counterBar.Value = (float)owned / Math.Max(1, all);
    }
}
