using System.Collections;
using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// The icon of a running card. Its ring fills while the card charges, runs out with its time, or stays full.
/// </summary>
public sealed class EffectIndicator : FrameBehaviour
{
    private const float PopSeconds = 0.3f, DrainSeconds = 0.3f, FadeSeconds = 0.4f, FlyingScale = 2;

    public Image effectImage = null!;
    public ProgressRing timeLeftCircle = null!;

    /// <summary>Lies behind the icon while the card charges.</summary>
    public SceneItem charging = null!;

    public Particles trail = null!;
    public CanvasGroup group = null!;

    private Routine? countdown;
    private Tween? move;
    private bool isCharged;

    public string cardId { get; private set; } = "";

    public void Show(Card card, int level)
    {
        (cardId, effectImage.Picture) = (card.ID, card.smallEffectSprite);
        trail.StartColor = timeLeftCircle.Fill = card.typeColorLight;
        Placement.LocalScale = new Vector3(card.type == CardType.Attack ? FlyingScale : 0);
        Placement.ScaleTo(1, 2 * PopSeconds).Ease(card.type == CardType.Attack ? Easing.InQuad : Easing.OutBack);
        countdown = GameManager.Steps.Start(Count(card, card.effectDuration[level]));
    }

    public void FlyIn(Vector3 from, Vector3 to, float seconds)
    {
        Placement.LocalPosition = from;
        trail.Play();
        move = Placement.MoveLocalTo(to, seconds).Ease(Easing.InOutQuad).Then(trail.Stop);
    }

    public void MoveUp(Vector3 to, float seconds)
    {
        move?.Stop();
        trail.Stop();
        move = Placement.MoveLocalTo(to, seconds);
    }

    /// <summary>Fades the indicator out for good. The ring of a card that has charged runs out first.</summary>
    public void Remove()
    {
        countdown?.Stop();
        if (isCharged) Motion.Number(1, 0, DrainSeconds, left => timeLeftCircle.Value = left).OwnedBy(this);
        group.FadeTo(0, FadeSeconds).After(isCharged ? DrainSeconds : 0).Then(Item.Destroy);
    }

    protected override void OnDestroyed() => countdown?.Stop();

    private IEnumerator Count(Card card, float seconds)
    {
        var isDelayed = charging.IsActive = card.isDurationDelay;
        if (isDelayed || !card.isStoppedByWordFound)
            for (var passed = 0f; passed < seconds; passed += GameTime.Delta)
            {
                timeLeftCircle.Value = isDelayed ? passed / seconds : 1 - passed / seconds;
                yield return null;
            }
        timeLeftCircle.Value = isDelayed || card.isStoppedByWordFound ? 1 : 0;
        (charging.IsActive, isCharged) = (false, isDelayed);
        if (isDelayed) effectImage.Placement.PunchScale(new Vector3(0.4f), PopSeconds, vibrato: 6);
    }
}
