using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The banner that springs up over the map before the fight with a world's last boss.</summary>
public sealed class BossFightPopUp : FrameBehaviour
{
    private const float StayingSeconds = 1;

    public Placement popUp = null!;
    public Plate bkg = null!, topGradient = null!, bottomGradient = null!;

    /// <summary>The call on the band, and the name of the boss on a light plate below it.</summary>
    public Label lightLabel = null!, darkLabel = null!;

    public Plate namePlate = null!;

    private Tween? show, wobble;

    public event Action? WillShow;

    public bool IsShown => popUp.Item.IsActive;

    public void Show()
    {
        Core.Audio.Play("bossPopUp");
        Hide();
        (popUp.Item.IsActive, popUp.LocalScale) = (true, Vector3.Zero);
        Paint(light: ColorsManager.nodeOverlay, dark: ColorsManager.nodeBkg);
        darkLabel.SetText(AtlassedResourcesManager.Current.GetWorldBosses(SagaWindow.CurrentWorldID).finalBossName);
        var name = darkLabel.Placement;
        wobble = new Sequence()
            .Append(name.ScaleTo(0.8f, 0.4f)).Append(name.ScaleTo(0.6f, 0.2f)).Append(name.ScaleTo(0.7f, 0.05f));
        show = new Sequence()
            .Append(popUp.ScaleTo(1.2f, 0.4f)).Append(popUp.ScaleTo(0.8f, 0.2f)).Append(popUp.ScaleTo(1, 0.05f))
            .Delay(StayingSeconds).Then(Hide);
        WillShow?.Invoke();
    }

    public void Hide()
    {
        show?.Stop();
        wobble?.Stop();
        popUp.Item.IsActive = false;
    }

    /// <summary>Moves the banner to the height of a place in the world.</summary>
    public void SetPosition(Vector3 position) => Placement.Position = Placement.Position with { Y = position.Y };

    private void Paint(Color light, Color dark)
    {
        bkg.Top = bkg.Bottom = darkLabel.Color = dark;
        namePlate.Top = namePlate.Bottom = lightLabel.Color = light;
        topGradient.Color = bottomGradient.Color = light;
    }
}
