using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// The bar of a duel: with every word one tug shoves the other along the rope. It only shows what the
/// <see cref="TugOfWar"/> tells. Each duel gets a new bar.
/// </summary>
public sealed partial class TugOfWarIndicator : FrameBehaviour, ISampled
{
    private const float OutOfSight = 560, reduceBoundsDelay = 0.7f, ReduceSeconds = 0.5f;

    // So short a rope leaves no room for a run-up.
    private const int lenghtTowToTurnOffDash = 2;

    public DuelTug playerTug = null!, opponentTug = null!;
    public Label playerLabel = null!, opponentLabel = null!;
    public FloatRope lane = null!;
    public BowSpray spray = null!;

    /// <summary>Everything that a shove shakes.</summary>
    public Placement regatta = null!;

    private Routine? shove;
    private float playerIndicatorStartPosition, opponentIndicatorStartPosition;

    /// <summary>The score that the bar shows, or is on its way to.</summary>
    public int currentIndicatorPositionIndex { get; private set; }

    /// <summary>The score that wins.</summary>
    public static int length => TugOfWar.CurrentLength;

    /// <summary>Remembers where both tugs lie; they sail in from beyond those places.</summary>
    public void SetInitializedPosition() =>
        (playerIndicatorStartPosition, opponentIndicatorStartPosition) = (playerTug.Place, opponentTug.Place);

    /// <summary>Shows the rope as it is; the tugs follow with <see cref="Reset"/>.</summary>
    public void Show()
    {
        Item.IsActive = true;
        InitializePosition();
    }

    public void Hide()
    {
        this.StopTweens();
        playerLabel.Text = opponentLabel.Text = "";
        Item.IsActive = false;
    }

    /// <summary>Takes both tugs out of sight, and lays out the rope anew.</summary>
    public void InitializePosition()
    {
        playerTug.Moor(playerIndicatorStartPosition - OutOfSight);
        opponentTug.Moor(opponentIndicatorStartPosition - OutOfSight);
        ResetBounds();
    }

    /// <summary>Puts the posts and the mark where the rope has them now, at once.</summary>
    public void ResetBounds()
    {
        currentIndicatorPositionIndex = TugOfWar.CurrentScore;
        lane.SetLength(length, seconds: 0);
        lane.SetDropsEffects(currentIndicatorPositionIndex, seconds: 0);
    }

    /// <summary>Lets both tugs sail in, to the score.</summary>
    public void Reset() => SailTo(currentIndicatorPositionIndex);

    public void SetPlayer(Duelist player) => playerTug.Man(player, playerLabel, isRival: false);

    public void SetOpponent(Duelist opponent) => opponentTug.Man(opponent, opponentLabel, isRival: true);

    /// <summary>Where the float of a score lies in the world; beyond the rope, the last one.</summary>
    public Vector3 GetSpacePosition(int score) =>
        lane.floats[Math.Clamp(score + lane.floats.Count / 2, 0, lane.floats.Count - 1)].Placement.Position;

    /// <summary>Plays the shove of a point, from the shown score to a new one.</summary>
    public void SetIndicator(int score, PlayerStatus pointWinner = PlayerStatus.None)
    {
        var last = currentIndicatorPositionIndex;
        currentIndicatorPositionIndex = Math.Clamp(score, -length, length);
        MoveIndicator(last, currentIndicatorPositionIndex, pointWinner);
    }

    /// <summary>Plays a shove from one score to another; without a winner both tugs just sail there.</summary>
    public void MoveIndicator(int lastScore, int targetScore, PlayerStatus pointWinner)
    {
        StopRoutine(shove);
        shove = StartRoutine(Shove(lastScore, targetScore, pointWinner));
        StartRoutine(TurnJaws(targetScore));
    }

    /// <summary>Shows the shark's jaws to the side that is one word from losing at a score.</summary>
    public void SetBoundaryEffects(int score) => lane.SetBoundaryEffects(score, length);

    /// <summary>Slides the mark to a score, and colours the floats on both sides of it.</summary>
    public void SetDropsEffects(int score) => lane.SetDropsEffects(score, DuelTug.PushSeconds);

    /// <summary>Closes the posts in on a rope that was shortened so many times.</summary>
    /// <param name="withDelay">Waits until the shove that brought it about is seen.</param>
    public void ReduceBounds(int closingStepsMade, bool withDelay) =>
        new Sequence().Delay(withDelay ? reduceBoundsDelay : 0).OwnedBy(this).Then(() =>
        {
            Core.Audio.Play("towReduce");
            lane.SetLength(TugOfWar.StartDefaultLength - closingStepsMade, ReduceSeconds);
        });

    void ISampled.ShowSample()
    {
        SetInitializedPosition();
        SetPlayer(Duelist.Captain("fox"));
        SetOpponent(Duelist.Captain("panda"));
        Show();
        playerTug.Moor(0);
        opponentTug.Moor(0);
    }

    private static string SoundOf(PlayerStatus point, bool isLast) => point switch
    {
        PlayerStatus.NonePlayerTry or PlayerStatus.NoneOpponentTry => "Angel",
        _ when isLast => "towHitLast",
        PlayerStatus.Player => "towHit",
        _ => "towHitNegative",
    };

    private IEnumerator Shove(int last, int target, PlayerStatus point)
    {
        const float avatarDash = 84, LastRunUp = 150;
        if (point == PlayerStatus.None)
        {
            Log.Info($"sets indicators on position: {GetSpacePosition(target)}");
            SailTo(target);
            SetDropsEffects(target);
            yield break;
        }
        var isOwn = point is PlayerStatus.Player or PlayerStatus.NonePlayerTry;
        var (winner, loser, step) =
            isOwn ? (playerTug, opponentTug, FloatRope.Step) : (opponentTug, playerTug, -FloatRope.Step);
        var isLast = Math.Abs(target) == length;
        if (length > lenghtTowToTurnOffDash)
        {
            winner.RunUp(last * step, isLast ? LastRunUp : avatarDash);
            yield return Wait.Seconds(DuelTug.RunUpSeconds);
        }

        Core.Audio.Play(SoundOf(point, isLast));
        Collide(last, target, isLast ? 1.3f : 1);
        SetDropsEffects(target);
        if (isLast) yield return ThrowOverboard(winner, loser);
        else if (target == last) winner.Recoil(last * step);   // off a guardian angel
        else
        {
            winner.Push(target * step);
            loser.Recoil(-target * step);
            yield return Wait.Seconds(DuelTug.PushSeconds);
            winner.Cheer();
        }
    }

    private IEnumerator TurnJaws(int score)
    {
        const float DelaySeconds = 0.7f;
        yield return Wait.RealSeconds(DelaySeconds);
        SetBoundaryEffects(score);
    }

    private void SailTo(int score)
    {
        playerTug.Push(score * FloatRope.Step);
        opponentTug.Push(-score * FloatRope.Step);
        SetBoundaryEffects(score);
    }

    private void Collide(int last, int target, float force)
    {
        const float Jolt = 7, JoltSeconds = 0.3f;
        var bows = spray.Placement;
        bows.AnchoredPosition = bows.AnchoredPosition with { X = last * FloatRope.Step };
        bows.MoveAnchoredTo(bows.AnchoredPosition with { X = target * FloatRope.Step }, DuelTug.PushSeconds)
            .Ease(Easing.OutCubic);
        spray.Play(force);
        regatta.StopTweens(complete: true);
        regatta.Shake(new Vector3(Jolt, Jolt / 2, 0) * force, JoltSeconds, vibrato: 24);
    }

    private IEnumerator ThrowOverboard(DuelTug winner, DuelTug loser)
    {
        // The winner stops short of the swimmer.
        const float Berth = 50, CheerSeconds = 0.6f;
        winner.Push(length * FloatRope.Step - Berth);
        loser.Capsize(-FloatRope.PostDistance(length));
        lane.Item.Get<CanvasGroup>()!.FadeTo(0, DuelTug.PushSeconds).Ease(Easing.InQuad);
        while (true)
        {
            yield return Wait.Seconds(CheerSeconds);
            winner.Cheer();
        }
    }
}
