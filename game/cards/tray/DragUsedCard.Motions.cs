using System.Numerics;

namespace Wordtug.Cards;

// What a drag does, and the motions that a blueprint can bind to the pointer.
public sealed partial class DragUsedCard
{
    private const float BiggerScale = 1.5f, MotionSeconds = 0.3f;

    public override void OnBeginDrag(PointerEvent pointer) { }

    public override void OnDrag(PointerEvent pointer) { }

    /// <summary>A hasty press slips and becomes a drag. Released on the card, it still plays it.</summary>
    public override void OnEndDrag(PointerEvent pointer)
    {
        if (pointer is { IsCutOff: false, Button: 0, Hits: [var top, ..] } && top.IsWithin(Item)) button.Press();
    }

    public void MakeCardBigger() => ScalePicture(BiggerScale);

    public void MakeCardSmaller() => ScalePicture(1);

    /// <summary>Lets the card glide back into its slot, from wherever it has been put.</summary>
    public override void RevertDrag()
    {
        content.Placement.StopTweens(complete: true);
        DragLayer.Move(content.Item, Item);
        content.Placement.MoveAnchoredTo(Vector2.Zero, MotionSeconds);
    }

    /// <summary>Shows the button with its picture still unseen.</summary>
    public void PrepareToDrag(Picture? picture)
    {
        Item.IsActive = canBeDragged = canBeDropped = true;
        content.picture.StopTweens();
        (content.picture.Picture, content.picture.Alpha) = (picture, 0);
    }

    /// <summary>Shows the button, and fades its picture.</summary>
    public void AlphaTo(float alpha, float duration)
    {
        Item.IsActive = true;
        var picture = content.picture;
        picture.StopTweens();
        Motion.Number(picture.Alpha, alpha, duration, now => picture.Alpha = now).Ease(Easing.Linear).OwnedBy(picture);
    }

    private void ScalePicture(float scale)
    {
        content.picture.Placement.StopTweens();
        content.picture.Placement.ScaleTo(scale, MotionSeconds);
    }
}
