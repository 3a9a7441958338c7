using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>A card in the tray. It lights up when it can be played, and a ring of rope shows its cool-down.</summary>
public sealed partial class DragUsedCard : DragRectTransform
{
    private const float PopSeconds = 0.35f;

    public CardFace content = null!;
    public ButtonControl button = null!;

    /// <summary>Runs out while the card acts, and fills while it charges.</summary>
    public RopeRing durationCircle = null!;

    /// <summary>Bursts when the card acts.</summary>
    public Particles circleEffect = null!;

    /// <summary>The mark that leads to the card's details, where a blueprint has room for one.</summary>
    public Image? cardInfoImage;

    private Routine? setCooldown;
    private int cardIndex;

    /// <summary>None when the slot is empty.</summary>
    public PlayerCard? currentCard { get; private set; }

    public bool isCooledDown => setCooldown is null;

    public override bool IsClickable => canBeDragged;

    public void SetCard(PlayerCard? owned, int slot)
    {
        (currentCard, cardIndex) = (owned?.Card is null ? null : owned, slot);
        content.Item.IsActive = currentCard is not null;
        if (owned is { Card: { } card })
        {
            content.ShowPicture(card);
            content.Item.Name = card.ID;   // by which a script plays it
            durationCircle.Dye(card.typeColorLight);
            (circleEffect.StartColor, circleEffect.OtherStartColor) = (card.typeColorLight, Color.White);
        }
        SetCostLabel();
        SetCardInfoImage();
        SetLevelLabel();
        StopLoadingEffect();
    }

    public void SetCostLabel() => content.ShowCost(currentCard?.Card?.GetManaCost(currentCard.level));

    public void SetLevelLabel() => content.ShowLevel(currentCard?.level);

    public void SetCardInfoImage()
    {
        if (currentCard?.Card is { } card) cardInfoImage?.Picture = card.cardInfoSprite;
    }

    /// <summary>Takes away the ring and the sparks of the last round.</summary>
    public void RefreshCardOnStart()
    {
        circleEffect.Clear();
        durationCircle.Value = 0;
    }

    /// <summary>Shows whether the card can be played with so much mana.</summary>
    public void RefreshCard(int manaPoints) =>
        MakeActive(isCooledDown && currentCard?.Card?.GetManaCost(currentCard.level) <= manaPoints);

    /// <summary>Plays the card, if it can be played.</summary>
    public void CardButton()
    {
        if (!GameManager.IsPlaying || !GameVariables.cardsEnabled || !canBeDragged || !isCooledDown) return;
        if (currentCard is not { Card: { } card, level: var level }) return;
        AddCardUseCount();
        setCooldown = GameManager.Steps.Start(CoolDown(card, card.effectDuration[card.NearestLevel(level)]));
        RefreshCard(Mana.currentManaPoints);
        CardsManager.UseCard(card.ID);
    }

    /// <summary>Lights the card up and lets it be played, or puts it to rest.</summary>
    public void MakeActive(bool active)
    {
        var state = active && currentCard is not null ? CardState.Ready
            : setCooldown is { IsDone: false } ? CardState.Busy : CardState.TooDear;
        if (state == CardState.Ready && content.State != state)
        {
            Core.Audio.Play("chargedMana");
            Pop();
        }
        content.State = state;
        // In the tray a card that "can be dragged" can be played; it never follows the pointer.
        button.Interactable = canBeDragged = state == CardState.Ready;
        durationCircle.Item.IsActive = state == CardState.Busy;
    }

    /// <summary>Ends the cool-down.</summary>
    public void StopLoadingEffect()
    {
        setCooldown?.Stop();
        setCooldown = null;
        RefreshCard(Mana.currentManaPoints);
    }

    /// <summary>Counts a use of this slot in the round's results.</summary>
    public void AddCardUseCount()
    {
        var results = GameManager.Instance.currentScenario?.GameResults;
        if (results is not null) (results.playerCardsUseCount ??= new int[PlayerCards.slotsCount])[cardIndex]++;
    }

    private static bool IsRunning(Card card)
    {
        var effects = CardsManager.currentEffectsList;
        for (var i = 0; i < effects.Count; i++)
            if (effects[i].card == card) return true;
        return false;
    }

    // A delayed card is free again as soon as its effect ends. One that acts on both sides is not free before that.
    private IEnumerator CoolDown(Card card, float seconds)
    {
        var isDelayed = card.isDurationDelay;
        if (!isDelayed) circleEffect.Play();
        var share = 0f;
        do
        {
            durationCircle.Value = isDelayed ? share : 1 - share;
            yield return null;
            share += GameTime.Delta / Math.Max(seconds, float.Epsilon);
        }
        while (share < 1 && (!isDelayed || IsRunning(card)));
        durationCircle.Value = 1;
        while (isDelayed && card.isAffectingBothPlayers && IsRunning(card)) yield return null;
        if (isDelayed && share >= 1) circleEffect.Play();
        StopLoadingEffect();
    }

    private void Pop()
    {
        content.Placement.StopTweens(complete: true);
        content.Placement.PunchScale(new Vector3(0.12f), PopSeconds, vibrato: 6);
    }
}
