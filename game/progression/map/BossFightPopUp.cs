using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>The banner that springs up over the map before the fight with a world's last boss.</summary>
public sealed class BossFightPopUp : FrameBehaviour
{
    private const float StayingSeconds = 1;

    public Placement popUp = null!, caption = null!;

    private Tween? show, wobble;

    public event Action? WillShow;

    public bool IsShown => popUp.Item.IsActive;

    public void Show()
    {
        Core.Audio.Play("bossPopUp");
        Hide();
        (popUp.Item.IsActive, popUp.LocalScale) = (true, Vector3.Zero);
        caption.LocalScale = Vector3.One;
        wobble = new Sequence()
            .Append(caption.ScaleTo(1.15f, 0.4f)).Append(caption.ScaleTo(0.85f, 0.2f))
            .Append(caption.ScaleTo(1, 0.05f));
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
}
