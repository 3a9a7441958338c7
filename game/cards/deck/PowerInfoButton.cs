using System.Collections;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>Shows the <see cref="CardInfoWindow"/> while its item is held, or from a click to the next.</summary>
public sealed class PowerInfoButton : FrameBehaviour, IPointerDown, IPointerUp, IClickable
{
    private const float LongestClickSeconds = 0.4f;

    /// <summary>The slot of the deck, or the place among the boss's cards.</summary>
    public int slotNumber;

    /// <summary>Where the card comes from; without any of these, from the deck.</summary>
    public bool bossCards, stakeListCards, chestRewardCard;

    private CardInfoWindow? shown;
    private double pressedAt;

    public bool IsClickable => Tutorial.IsFinished;

    /// <summary>The card of a boss or of a reward.</summary>
    public PlayerCard? card { get; private set; }

    public void SetCard(PlayerCard? reward) => card = reward;

    /// <summary>Takes the card from what the boss of the current level lays out.</summary>
    public void SetBoss() => card = GameSave.currentLevel?.Obstacles.ElementAtOrDefault(slotNumber);

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsClickable || pointer.Button != 0) return;
        if (bossCards) SetBoss();
        var chosen = bossCards || chestRewardCard ? card : PlayerCards.GetCardOnSlot(slotNumber);
        if (chosen is not { Card: not null }) return;
        pressedAt = GameTime.RealNow;
        shown = Core.UI.GetOrLoadWindow<CardInfoWindow>();
        if (bossCards) shown?.SetBossCard(chosen);
        else shown?.SetCardInfo(chosen);
        shown?.SetYPosition(bossCards, stakeListCards);
        shown?.Show();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        // A click is over before the pop-up can be read.
        var isClick = !pointer.IsDragging && GameTime.RealNow - pressedAt < LongestClickSeconds;
        if (isClick && shown is not null) StartRoutine(HideAtNextPress());
        else HideInfo();
    }

    // No release reaches a button that has gone, and the pop-up locks the screen.
    protected override void OnDeactivated() => HideInfo();

    private IEnumerator HideAtNextPress()
    {
        var input = Stage.Current.Input;
        do yield return null;
        while (input.Touch != TouchPhase.Began && !input.WasPressed(Key.Escape));
        HideInfo();
    }

    private void HideInfo()
    {
        if (shown.IsAlive()) shown.Hide();
        shown = null;
    }
}
