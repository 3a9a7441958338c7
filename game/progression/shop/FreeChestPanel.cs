using System.Collections;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Counts down to the free chest, and opens it once it is there.</summary>
public sealed class FreeChestPanel : OfferPanel
{
    public ShopDailyChest dailyChest = null!;

    /// <summary>Shows the time that is left while it cannot be pressed.</summary>
    public Button openButton = null!;

    public Label timerLabel = null!, stateLabel = null!;

    /// <summary>Colours the panel while the chest is ready.</summary>
    public SceneItem readyGround = null!;

    /// <summary>Gives up its yellow while the chest is ready.</summary>
    public VideoOfferPanel? video;

    private Routine? countDownTimeEnumerator;

    public override void Refresh()
    {
        openButton.Item.Name = Offer.ID;
        SetTime();
        if (IsWorking) SetTimer();
    }

    /// <summary>Begins the countdown anew. It goes on while the chest is ready: the network may go.</summary>
    public void SetTimer()
    {
        StopTimer();
        countDownTimeEnumerator = StartRoutine(CountDownTime());
    }

    public void StopTimer() => StopRoutine(countDownTimeEnumerator);

    /// <summary>Shows the time that is left, or that the chest is ready.</summary>
    public void SetTime()
    {
        var chest = ConnectionModule.Instance.IsConnectedToServer ? ChestsManager.FreeChest : null;
        var isReady = chest is { state: Chest.ChestState.Open };
        openButton.Interactable = readyGround.IsActive = isReady;
        video?.IsQuiet = isReady;
        stateLabel.SetText(chest is null ? "NetworkError" : isReady ? "FreeNow" : "FreeAgainIn");
        if (chest is null || isReady) timerLabel.SetText(isReady ? "LabelOpen" : "Unavailable");
        else timerLabel.Text = chest.formattedTimeToHatch;
        dailyChest.SetTimer(chest is null || isReady ? 0 : chest.hatchedChestFactor);
        if (isReady) dailyChest.UnlockChest();
        else dailyChest.LockChest();
    }

    protected override void OnActivated() => SetTimer();

    protected override void Take()
    {
        if (ConnectionModule.Instance.IsConnectedToServer) ChestsManager.ConsumeFreeChest();
        else WordsearchUtil.ShowMessageBox("NetworkError");
        Refresh();
    }

    private IEnumerator CountDownTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            SetTime();
        }
    }
}
