using System.Collections;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Counts down to the free chest, and opens it once it is there.</summary>
public sealed class FreeChestPanel : ShopItemPanel
{
    public ShopDailyChest dailyChest = null!;

    /// <summary>Shows the time that is left while it cannot be pressed.</summary>
    public Button openButton = null!;

    public Label timerLabel = null!, stateLabel = null!;

    /// <summary>Colours the panel while the chest is ready.</summary>
    public SceneItem squareChestGradient = null!;

    /// <summary>Gives up its yellow while the chest is ready.</summary>
    public VideoGiftPanel video = null!;

    private Routine? countDownTimeEnumerator;

    public override void Refresh()
    {
        openButton.Item.Name = Offer.ID;
        if (IsWorking) SetTimer();
        else SetTime();
    }

    /// <summary>Does nothing: the chest is free.</summary>
    public override void SetItemPrice() { }

    public void TurnOffGradients() => squareChestGradient.IsActive = false;

    /// <summary>Begins the countdown anew.</summary>
    public void SetTimer()
    {
        StopTimer();
        if (IsWorking) countDownTimeEnumerator = StartRoutine(CountDownTime());
    }

    public void StopTimer() => StopRoutine(countDownTimeEnumerator);

    /// <summary>Shows the time every second. It goes on while the chest is ready: the network may go.</summary>
    public IEnumerator CountDownTime()
    {
        while (true)
        {
            SetTime();
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Shows the time that is left, or that the chest is ready.</summary>
    public void SetTime()
    {
        var chest = ConnectionModule.Instance.IsConnectedToServer ? ChestsManager.FreeChest : null;
        var isReady = chest is { state: Chest.ChestState.Open };
        openButton.Interactable = isReady;
        video.SetQuiet(isReady);
        stateLabel.SetText(chest is null ? "NetworkError" : isReady ? "FreeNow" : "FreeIn");
        if (isReady)
        {
            timerLabel.SetText("LabelOpen");
            squareChestGradient.IsActive = true;
            dailyChest.UnlockChest();
            return;
        }
        if (chest is null) timerLabel.SetText("Unavailable");
        else timerLabel.Text = chest.formattedTimeToHatch;
        TurnOffGradients();
        dailyChest.SetTimer((float)(chest?.TimeToHatchedChest ?? 0) / DefinedInts.DAY_IN_SECONDS);
        dailyChest.LockChest();
    }

    protected override void OnActivated() => SetTimer();

    protected override void Take()
    {
        if (ConnectionModule.Instance.IsConnectedToServer) ChestsManager.ConsumeFreeChest();
        else WordsearchUtil.ShowMessageBox("NetworkError");
        Refresh();
    }
}
