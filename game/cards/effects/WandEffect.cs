using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Circles the board for the card's duration, and then finds a word for the player.</summary>
public sealed class WandEffect : CardEffect
{
    private WandIndicator Wand => field ??= Keep(EffectOverlay.OnBoard<WandIndicator>("Wand"));

    protected override void MakeEffectPreparing(float duration)
    {
        base.MakeEffectPreparing(duration);
        Wand.StartSearching(duration, Loop("wandLoop"));
    }

    protected override void StopEffectPreparing()
    {
        base.StopEffectPreparing();
        Wand.StopSearching();
    }

    protected override void MakeEffectActive(float parameter) => WhenWordIsOpen((word, line) =>
    {
        Wand.PointAt(line);
        StopEffect();
        GameManager.Instance.WordFoundByPlayer(word);
    });
}

/// <summary>Finds a word for the computer.</summary>
public sealed class WandBotEffect : BotEffect
{
    protected override void MakeEffectActive(float parameter) => WhenWordIsOpen((word, _) =>
    {
        StopEffect();
        GameManager.Instance.WordFoundByOpponent(word);
    });
}

/// <summary>The wand with its trail of sparks.</summary>
public sealed class WandIndicator : EffectOverlay
{
    // The way takes longer than the search, so the wand never comes to its end; it halts just before the find.
    private const float SpareSeconds = 2, HaltSeconds = 0.3f;

    private const int Laps = 2;
    private const float DiveSeconds = 0.5f, ArrowSeconds = 0.5f, ArrowReach = 3;

    /// <summary>The wand; its pivot is its tip.</summary>
    public Placement indicator = null!;

    /// <summary>The corners of the board; the wand starts at the last one.</summary>
    public List<Placement> pathVectors = null!;

    public Particles movingParticle = null!, endingParticle = null!;
    public Particles leftArrowParticle = null!, rightArrowParticle = null!;

    private Routine? searching;
    private IDisposable? wandLoop;

    public void StartSearching(float duration, IDisposable? sound) =>
        (wandLoop, searching) = (sound, Run(Search(duration)));

    public void StopSearching()
    {
        searching?.Stop();
        StopLoopingSound();
    }

    public void StopLoopingSound() => wandLoop?.Dispose();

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
