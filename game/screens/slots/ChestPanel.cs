using System.Collections;
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>One slot of the bar: empty, or with a chest that waits, hatches or is ready.</summary>
public sealed class ChestPanel : FrameBehaviour
{
    private const float AjarShare = 0.3f, OpeningSeconds = 0.5f;

    public Button button = null!;
    public ChestAnimator animator = null!;
    public Label timerLabel = null!;
    public ProgressRing padlockTimer = null!;

    /// <summary>All that an empty slot lacks, and what only some states show.</summary>
    public SceneItem filled = null!, padlock = null!, glow = null!, chosen = null!;

    private Chest.ChestState? shownState;
    private Routine? countDown;

    /// <summary>None in an empty slot.</summary>
    public Chest? chest { get; private set; }

    private static HatchChestWindow? HatchWindow => Core.UI.GetWindow<HatchChestWindow>();

    public void Set(Chest? slotted)
    {
        (chest, shownState) = (slotted, null);
        filled.IsActive = chest is not null;
        Refresh();
        SetTimer();
    }

    /// <summary>Follows the chest every second from now on, also while it waits to be started.</summary>
    public void SetTimer()
    {
        StopTimer();
        if (IsWorking && chest is not null) countDown = StartRoutine(CountDown());
    }

    public void StopTimer() => StopRoutine(countDown);

    public void EnableButton(bool isEnabled) => button.Interactable = isEnabled;

    public void ChestButton()
    {
        if (chest is null) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        animator.StopAnimate();
        HatchWindow?.HideIfThere();
        if (!ConnectionModule.Instance.IsConnectedToServer) CheckConnectionWindow.Show(isCheckingConnection: false);
        else if (chest.GetCurrentChestState() == Chest.ChestState.Open) ChestsManager.ConsumeChest(chest);
        else
        {
            HatchChestWindow.Show(chest);
            chosen.IsActive = true;
        }
    }

    protected override void OnCreated() => button.InvitesWhile = () => chest is not null;

    protected override void OnActivated()
    {
        shownState = null;   // its animation ended when it was hidden
        SetTimer();
    }

    private IEnumerator CountDown()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            Refresh();
        }
    }

    private void Refresh()
    {
        if (chest is null) return;
        var state = chest.GetCurrentChestState();
        if (HatchWindow is not { IsVisible: true }) chosen.IsActive = false;
        if (shownState == Chest.ChestState.Hatching && state == Chest.ChestState.Open) HatchWindow?.HideIfThere();
        if (state != shownState) ShowState(chest.ID, state);
        if (state == Chest.ChestState.Closed && !ChestsManager.HatchingAvailable) animator.StopAnimate();
        if (state != Chest.ChestState.Hatching) return;
        timerLabel.Text = chest.formattedTimeToHatch;
        padlockTimer.Value = (float)chest.TimeToHatchedChest / chest.hatchingTime;
    }

    private void ShowState(string chestID, Chest.ChestState state)
    {
        shownState = state;
        animator.StopAnimate();
        animator.picture.Show(chestID);
        (glow.IsActive, padlock.IsActive) = (state == Chest.ChestState.Open, state != Chest.ChestState.Open);
        padlockTimer.Value = 1;
        switch (state)
        {
            case Chest.ChestState.Closed:
                timerLabel.SetText("unlockLabel");
                animator.JumpChest();
                break;
            case Chest.ChestState.Hatching:
                animator.HatchChest();
                break;
            default:
                timerLabel.SetText("LabelOpen");
                animator.picture.Open(AjarShare, OpeningSeconds);
                animator.OpenChest();
                break;
        }
    }
}
