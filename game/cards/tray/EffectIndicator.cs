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

    public void SetCardId(string cardID) => cardId = cardID;

    public void SetEffectImage(Picture? picture) => effectImage.Picture = picture;

    public void SetTimeLeftCircleColor(Color color) => trail.StartColor = timeLeftCircle.Fill = color;

    /// <param name="isDelayed">The ring fills in that time, and then stays full.</param>
    /// <param name="isInfinite">The ring does not run out.</param>
    public void SetTimeLeftProgress(float seconds, bool isDelayed, bool isInfinite) =>
        countdown = GameManager.Steps.Start(Count(seconds, isDelayed, isInfinite));

    public void PopUp(Vector3 place)
    {
        (Placement.LocalPosition, Placement.LocalScale) = (place, Vector3.Zero);
        Placement.ScaleTo(1, 2 * PopSeconds).Ease(Easing.OutBack);
    }

    public void FlyIn(Vector3 from, Vector3 to, float seconds)
    {
        (Placement.LocalPosition, Placement.LocalScale) = (from, new Vector3(FlyingScale));
        Placement.ScaleTo(1, 2 * PopSeconds).Ease(Easing.InQuad);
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

    private IEnumerator Count(float seconds, bool isDelayed, bool isInfinite)
    {
        charging.IsActive = isDelayed;
        if (isDelayed || !isInfinite)
            for (var passed = 0f; passed < seconds; passed += GameTime.Delta)
            {
                timeLeftCircle.Value = isDelayed ? passed / seconds : 1 - passed / seconds;
                yield return null;
            }
        timeLeftCircle.Value = isDelayed || isInfinite ? 1 : 0;
        (charging.IsActive, isCharged) = (false, isDelayed);
        if (isDelayed) effectImage.Placement.PunchScale(new Vector3(0.4f), PopSeconds, vibrato: 6);
    }
}
