using System.Collections;
using System.Numerics;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// The icon of a running card. Its ring fills while the card charges, runs out with its time, or stays full.
/// </summary>
public sealed class EffectIndicator : FrameBehaviour
{
    private const float PopSeconds = 0.3f, DrainSeconds = 0.3f, FadeSeconds = 0.4f, FlyingScale = 2;

    public Image effectImage = null!;
    public ProgressRing timeLeftCircleImage = null!;

    /// <summary>Lies behind the icon while the card charges.</summary>
    public SceneItem delayCircle = null!;

    public Particles trail = null!;
    public CanvasGroup group = null!;

    private Routine? setTimeLeftProgressEnumerator;
    private Tween? move;
    private bool isCharged;

    public string cardId { get; private set; } = "";

    /// <summary>The card acts only after its time.</summary>
    public bool delay { get; private set; }

    /// <summary>Its time is over or its card has ended, and it is fading.</summary>
    public bool IsLeaving { get; private set; }

    public void SetCardId(string cardID) => cardId = cardID;

    public void SetEffectImage(Picture? picture) => effectImage.Picture = picture;

    public void SetTimeLeftCircleColor(Color light, Color dark) =>
        (timeLeftCircleImage.Fill, trail.StartColor, trail.OtherStartColor) = (light, light, dark);

    /// <summary>Starts or stops the trail of sparks. Under a dialog it does not start.</summary>
    public void SetEffect(bool enabled)
    {
        if (enabled && Item.GetAbove<FocusableWindow>() is { IsFocused: true }) trail.Play();
        else trail.Stop();
    }

    /// <param name="isDelayed">The ring fills in that time, instead of running out.</param>
    /// <param name="isInfinite">The ring stays full until the indicator is removed.</param>
    /// <param name="onFinish">The time is over and the indicator has faded.</param>
    public void SetTimeLeftProgress(float seconds, bool isDelayed, bool isInfinite, Action<EffectIndicator> onFinish)
    {
        delay = isDelayed;
        setTimeLeftProgressEnumerator = GameManager.Steps.Start(Count(seconds, isInfinite, onFinish));
    }

    public void PopUp(Vector3 place)
    {
        (Placement.LocalPosition, Placement.LocalScale) = (place, Vector3.Zero);
        Placement.ScaleTo(1, 2 * PopSeconds).Ease(Easing.OutBack);
    }

    public void FlyIn(Vector3 from, Vector3 to, float seconds)
    {
        (Placement.LocalPosition, Placement.LocalScale) = (from, new Vector3(FlyingScale));
        Placement.ScaleTo(1, 2 * PopSeconds).Ease(Easing.InQuad);
        move = Placement.MoveLocalTo(to, seconds).Ease(Easing.InOutQuad);
    }

    public void MoveUp(Vector3 to, float seconds)
    {
        move?.Stop();
        move = Placement.MoveLocalTo(to, seconds);
    }

    /// <summary>Fades the indicator out for good. The ring of a card that has charged runs out first.</summary>
    public void Remove()
    {
        if (IsLeaving) return;
        IsLeaving = true;
        setTimeLeftProgressEnumerator?.Stop();
        if (isCharged) Motion.Number(1, 0, DrainSeconds, left => timeLeftCircleImage.Value = left).OwnedBy(this);
        group.FadeTo(0, FadeSeconds).After(isCharged ? DrainSeconds : 0).Then(Item.Destroy);
    }

    protected override void OnDestroyed() => setTimeLeftProgressEnumerator?.Stop();

    private IEnumerator Count(float seconds, bool isInfinite, Action<EffectIndicator> onFinish)
    {
        delayCircle.IsActive = delay;
        if (delay || !isInfinite)
            for (var passed = 0f; passed < seconds; passed += GameTime.Delta)
            {
                timeLeftCircleImage.Value = delay ? passed / seconds : 1 - passed / seconds;
                yield return null;
            }
        timeLeftCircleImage.Value = delay || isInfinite ? 1 : 0;
        (delayCircle.IsActive, isCharged) = (false, delay);
        if (delay) effectImage.Placement.PunchScale(new Vector3(0.4f), PopSeconds, vibrato: 6);
        if (isInfinite) yield break;
        IsLeaving = true;
        group.FadeTo(0, FadeSeconds).Then(() =>
        {
            onFinish(this);
            Item.Destroy();
        });
    }
}
