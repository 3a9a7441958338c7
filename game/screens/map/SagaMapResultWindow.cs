using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A screen on which three stars pop in one after another.</summary>
public sealed class SagaMapResultWindow : StandardWindow
{
    private const float FirstStarDelay = 1.5f, GrowingSeconds = 0.2f;

    public List<Placement> starsFull = null!, starsEmpty = null!;

    /// <summary>How long each star swells after it has appeared, and to which scale.</summary>
    public float duration = 0.3f, size = 1.5f;

    public Easing ease = Easing.InOutQuad;

    protected override void OnWillShow()
    {
        base.OnWillShow();
        foreach (var star in starsFull) star.Item.IsActive = false;
        foreach (var star in starsEmpty) star.Item.IsActive = true;
    }

    protected override void OnShown()
    {
        base.OnShown();
        StartRoutine(ShowStars(starsFull.Count));
    }

    private IEnumerator ShowStars(int count)
    {
        yield return Wait.Seconds(FirstStarDelay);
        foreach (var star in starsFull.Take(count))
        {
            star.StopTweens();
            (star.Item.IsActive, star.LocalScale) = (true, Vector3.Zero);
            yield return star.ScaleTo(1, GrowingSeconds).Ease(Easing.Linear).InRealTime();
            star.ScaleTo(size, duration).Ease(ease).Loop(2, backAndForth: true).InRealTime();
            Core.Audio.Play("Highscore");
            yield return Wait.Seconds(duration);
        }
    }
}
