using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>The wand with its trail of sparks.</summary>
public sealed class WandIndicator : EffectOverlay
{
    /// <summary>The wand halts so long before the find.</summary>
    public const float HaltSeconds = 0.3f;

    // The way takes longer than the search, so the wand never comes to its end.
    private const float SpareSeconds = 2;

    private const int Laps = 2;
    private const float DiveSeconds = 0.5f, ArrowSeconds = 0.5f, ArrowReach = 3, SearchingAngle = -45;

    /// <summary>The wand; its pivot is its tip.</summary>
    public Placement indicator = null!;

    /// <summary>Turns the wand about its tip; unturned, it stands upright.</summary>
    public Placement partToRotate = null!;

    /// <summary>The corners of the board; the wand starts at the last one.</summary>
    public List<Placement> pathVectors = null!;

    public Particles movingParticle = null!, endingParticle = null!;
    public Particles leftArrowParticle = null!, rightArrowParticle = null!;

    private Routine? searching;
    private IDisposable? wandLoop;

    public void StartSearching(float duration, IDisposable? sound)
    {
        Appear();
        indicator.StopTweens();
        partToRotate.StopTweens();
        partToRotate.LocalAngles = new Vector3(0, 0, SearchingAngle);
        leftArrowParticle.Placement.AnchoredPosition = rightArrowParticle.Placement.AnchoredPosition = Vector2.Zero;
        searching?.Stop();
        (wandLoop, searching) = (sound, Run(Search(duration)));
        movingParticle.Play();
    }

    /// <summary>The wand stays for its tap, and then fades.</summary>
    public void StopSearching()
    {
        searching?.Stop();
        StopLoopingSound();
        Vanish();
    }

    public void StopLoopingSound() => wandLoop?.Dispose();

    public void TurnAlong(Coordinates[] line)
    {
        var angle = (line[^1].x - line[0].x, line[^1].y - line[0].y) switch
        {
            (0, _) => 0,
            (_, 0) => 90,
            var (right, down) => 45 * Math.Sign(right * down),
        };
        partToRotate.StopTweens();
        partToRotate.TurnTo(new Vector3(0, 0, angle), HaltSeconds).Ease(Easing.InOutQuad);
    }

    /// <summary>Lets the wand tap the middle of a word, from where sparks run along it both ways.</summary>
    public void PointAt(Coordinates[] line)
    {
        var middle = PlaceOf(line[line.Length / 2]);
        var reach = ArrowReach * Vector3.Normalize(PlaceOf(line[^1]) - PlaceOf(line[0]));
        indicator.MoveTo(middle, DiveSeconds).Ease(Easing.InOutCubic).Then(() =>
        {
            Core.Audio.Play("wandSuccess");
            movingParticle.Stop();
            endingParticle.Play();
            Shoot(leftArrowParticle, middle - reach);
            Shoot(rightArrowParticle, middle + reach);
        });
    }

    private static void Shoot(Particles arrow, Vector3 goal)
    {
        arrow.Play();
        arrow.Placement.MoveTo(goal, ArrowSeconds).Ease(Easing.OutQuad);
    }

    private IEnumerator Search(float duration)
    {
        for (var seconds = 0f; seconds < duration - HaltSeconds; seconds += GameTime.Delta)
        {
            var sides = Laps * pathVectors.Count * seconds / (duration + SpareSeconds);
            var next = (int)sides;
            var from = pathVectors[(next + pathVectors.Count - 1) % pathVectors.Count];
            var to = pathVectors[next % pathVectors.Count];
            indicator.Position = Vector3.Lerp(from.Position, to.Position, sides - next);
            yield return null;
        }
        StopLoopingSound();
    }
}
