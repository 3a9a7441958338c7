using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Circles the board for the card's duration, and then finds a word for the player.</summary>
public sealed class WandEffect : CardEffect
{
    private WandIndicator Wand => field ??= Keep(EffectOverlay.OnBoard<WandIndicator>("Wand"));

    protected override void MakeEffectPreparing()
    {
        Loop("wandLoop");
        Wand.StartSearching();
    }

    protected override void MakeEffectActive() => WhenWordIsOpen((word, line) =>
    {
        Core.Audio.Play("wandSuccess");
        Wand.Trace(line);
        StopEffect();
        GameManager.Instance.WordFoundByPlayer(word);
    });
}

/// <summary>Finds a word for the computer.</summary>
public sealed class WandBotEffect : BotEffect
{
    protected override void MakeEffectActive() => WhenWordIsOpen((word, _) =>
    {
        StopEffect();
        GameManager.Instance.WordFoundByOpponent(word);
    });
}

/// <summary>The wand with its trail of sparks.</summary>
public sealed class WandIndicator : EffectOverlay
{
    private const float LapSeconds = 3, DiveSeconds = 0.15f, TraceSeconds = 0.45f;

    /// <summary>The wand; its pivot is its tip.</summary>
    public Placement indicator = null!;

    /// <summary>The points of one lap, which ends where the wand starts.</summary>
    public List<Placement> lap = null!;

    public Particles endingParticle = null!;

    public void StartSearching() =>
        indicator.MoveAlong(lap.ConvertAll(point => point.Position), LapSeconds).Ease(Easing.Linear).Loop();

    public void StopSearching() => indicator.StopTweens();

    /// <summary>Draws the wand along a word.</summary>
    public void Trace(Coordinates[] line)
    {
        var (first, last) = (PlaceOf(line[0]), PlaceOf(line[^1]));
        StopSearching();
        indicator.MoveTo(first, DiveSeconds).Then(() =>
        {
            endingParticle.Play();
            indicator.MoveTo(last, TraceSeconds).Ease(Easing.Linear);
            indicator.PunchTurn(new Vector3(0, 0, 20), TraceSeconds);
        });
    }
}
