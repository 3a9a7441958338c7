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
    /// <param name="picture">Of the reward.</param>
    public void Show(Action<int> callback, Picture? picture)
    {
        Fill(picture, (GameManager.Instance.currentScenario as BossFightEndless)?.Level.bossID);
        pending = callback;
        GameManager.UntilRoundEnds.Add(Withdraw);
        Core.Audio.Play("bossPopUp");
        Show();
    }

    public void PlayButton() => Answer(BossFightEndless.PlayOnButton);

    public void WatchAdButton() => Answer(BossFightEndless.BribeButton);

    void ISampled.ShowSample() =>
        Fill(AtlassedResourcesManager.Current.GetItemSprite(DefinedStrings.booster_00), "Clawdia");

    private void Fill(Picture? picture, string? bossID)
    {
        boss?.Item.Destroy();
        boss = bossID is null ? null : BossFigure.Build(SagaTweaker.config.GetBoss(bossID), lair);
        chestImage.Picture = picture;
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
