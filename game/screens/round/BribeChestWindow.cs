using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>A boss offers its reward for a video to a player who is stuck.</summary>
public sealed class BribeChestWindow : ModalWindow, ISampled
{
    public Image chestImage = null!;

    /// <summary>Where the boss sits.</summary>
    public Placement lair = null!;

    private Action<int>? pending;
    private BossFigure? boss;

    /// <param name="callback">Gets the button; it is not called when the round ends first.</param>
    public void Show(Action<int> callback, Level level)
    {
        Fill(level);
        pending = callback;
        GameManager.UntilRoundEnds.Add(Withdraw);
        Core.Audio.Play("bossPopUp");
        Show();
    }

    public void PlayButton() => Answer(BossFightEndless.PlayOnButton);

    public void WatchAdButton() => Answer(BossFightEndless.BribeButton);

    void ISampled.ShowSample() => Fill(new Level { bossID = "Clawdia", itemReward = "booster_00" });

    private void Fill(Level level)
    {
        boss?.Item.Destroy();
        boss = BossFigure.Build(SagaTweaker.config.GetBoss(level.bossID), lair);
        chestImage.Picture = AtlassedResourcesManager.GetItemSprite(level.ItemReward);
    }

    private void Answer(int button)
    {
        if (pending is not { } callback) return;
        pending = null;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
        callback(button);
    }

    private void Withdraw()
    {
        if (pending is null) return;
        pending = null;
        HideWithoutTransition();
    }
}
