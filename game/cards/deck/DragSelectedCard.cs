using System.Numerics;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>The copy of an owned card that is dragged. It lies unseen on its panel, or in a slot of the deck.</summary>
public sealed class DragSelectedCard : DragRectTransform
{
    private const string prefDragSelectedCard = "Blueprints/DragSelectedCard";
    private const float FadeSeconds = 0.15f, LandingSeconds = 0.3f;

    public CardFace face = null!;
    public CanvasGroup look = null!;

    /// <summary>How it is held while it is dragged.</summary>
    public float liftedScale = 1, liftedAngle;

    /// <summary>It was released outside every slot.</summary>
    public event Action? DiscardSelectedCard;

    public PlayerCard playerCard { get; private set; } = new();

    /// <summary>Builds an unseen copy of a card that fills its parent.</summary>
    public static DragSelectedCard Create(PlayerCard card, SceneItem parent)
    {
        var copy = Blueprints.Build(prefDragSelectedCard, parent)?.Get<DragSelectedCard>()
            ?? throw new InvalidOperationException($"The blueprint '{prefDragSelectedCard}' is missing.");
        copy.playerCard = card;
        copy.Refresh();
        copy.PrepareToDrag(card.Card?.mediumSprite);
        return copy;
    }

    /// <summary>Shows the card's present level and price.</summary>
    public void Refresh()
    {
        if (playerCard.Card is { } card) face.Show(card, playerCard.Level);
    }

    public void PrepareToDrag(Picture? picture)
    {
        (Item.IsActive, face.picture.Picture) = (true, picture);
        Activate();
    }

    public void Activate() => canBeDragged = canBeDropped = graphic.catchesTouches = true;

    public void Deactivate() => canBeDragged = canBeDropped = graphic.catchesTouches = false;

    public void AlphaTo(float alpha, float duration)
    {
        Item.IsActive = true;
        look.StopTweens();
        look.FadeTo(alpha, duration).Ease(Easing.Linear).InRealTime();
    }

    /// <summary>Lays the copy into a slot; animated, it lands with a bounce from where it is.</summary>
    public void AnchorToDropArea(DropRectTransform slot, bool animate)
    {
        Activate();
        AnchorTo(slot.hold, animate);
        slot.anchoredCard = this;
    }

    /// <summary>Lays the copy into the middle of an item.</summary>
    public void AnchorTo(SceneItem parent, bool animate)
    {
        Placement.StopTweens();
        DragLayer.Move(Item, parent);
        if (animate) Placement.MoveAnchoredTo(Vector2.Zero, FadeSeconds).InRealTime();
        else (Placement.AnchoredPosition, look.Alpha) = (Vector2.Zero, 1);
        (lastParent, basePosition) = (parent, Vector2.Zero);
        Hold(1, 0, LandingSeconds, Easing.OutBack);
    }

    /// <summary>Fades and is gone; meanwhile it flies to its place in the list, if it has one.</summary>
    public void BackToSlider(Vector3? target, float duration)
    {
        Deactivate();
        Placement.StopTweens();
        DragLayer.Move(Item, DragLayer.Item);
        look.StopTweens();
        look.FadeTo(0, duration).Ease(Easing.InQuad).InRealTime().Then(Item.Destroy);
        if (target is { } place) Placement.MoveTo(place, duration).InRealTime();
    }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        if (!canBeDragged || pointer.Button != 0 || (parentDrop is null && way.X > way.Y))
        {
            pointer.PassDragOn();   // a swipe along the line moves the list
            return;
        }
        parentDrop?.anchoredCard = null;
        base.OnBeginDrag(pointer);
        AlphaTo(1, FadeSeconds);
        Hold(liftedScale, liftedAngle, FadeSeconds, Easing.OutQuad);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (!canBeDragged) return;
        // A drag that the player did not end must not cost the deck a card.
        if (pointer.IsCutOff && lastParent?.GetAbove<DropRectTransform>() is { } origin) origin.Take(this);
        if (parentDrop is null) DiscardSelectedCard?.Invoke();
        base.OnEndDrag(pointer);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.IsDragging || pointer.Button != 0) return;
        base.OnPointerClick(pointer);
        if (Item.GetAbove<CardPanel>() is { } panel) panel.PressCaption();
        else CardButton();
    }

    /// <summary>Brings the card to the middle of the list.</summary>
    public void CardButton()
    {
        if (CardsTutorial.IsFinished && playerCard.Card is { } card)
            Item.GetAbove<WildCardChooseBoard>()?.SetSelectedCard(card, animate: true);
    }

    private void Hold(float scale, float angle, float seconds, Easing easing)
    {
        face.Placement.StopTweens();
        face.Placement.ScaleTo(scale, seconds).Ease(easing).InRealTime();
        face.Placement.TurnTo(new Vector3(0, 0, angle), seconds).Ease(easing).InRealTime();
    }
}
