using System.Collections;
using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>Searches the board for the card's duration, and then marks one letter of a hidden word.</summary>
public sealed class FirstLetterEffect : CardEffect
{
    private LetterSight Sight => field ??= Keep(EffectOverlay.OnBoard<LetterSight>("FirstLetter"));

    protected override void MakeEffectPreparing()
    {
        Loop("letterLoop");
        Sight.StartSearching();
    }

    protected override void MakeEffectActive() => WhenWordIsOpen((_, line) =>
    {
        Core.Audio.Play("letterSuccess");
        Sight.Settle(line[Dice.Range(0, line.Length)], isDiagonal: line[0].x != line[^1].x && line[0].y != line[^1].y);
    });
}

/// <summary>A sight that hops from tile to tile. Where it settles, its rays lie along the word and across it.</summary>
public sealed class LetterSight : EffectOverlay
{
    private const float HopSeconds = 0.7f, TurnSeconds = 0.5f, EighthTurn = 45;

    public Placement marker = null!;
    public SceneItem rays = null!;

    private Routine? searching;

    public void StartSearching() => searching = Run(Search());

    public void StopSearching() => searching?.Stop();

    public void Settle(Coordinates cell, bool isDiagonal)
    {
        StopSearching();
        marker.StopTweens();
        marker.TurnTo(new Vector3(0, 0, isDiagonal ? EighthTurn : 0), TurnSeconds);
        marker.MoveTo(PlaceOf(cell), TurnSeconds).Then(() => rays.IsActive = true);
    }

    protected override void OnStarted() =>
        marker.LocalScale = Seat<BoardGrid>.Taken?.frameRectTransform.LocalScale ?? Vector3.One;

    private IEnumerator Search()
    {
        while (true)
        {
            marker.MoveTo(PlaceOf(BoardLetters.AnyTile().coordinates), HopSeconds).Ease(Easing.InOutCubic);
            marker.TurnBy(new Vector3(0, 0, EighthTurn), TurnSeconds);
            yield return Wait.Seconds(HopSeconds);
        }
    }
}
