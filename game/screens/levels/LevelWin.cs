using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>
/// The panel of a won level: the stars land, a loop closes around them, the coins count up, and the multiplier offer
/// begins.
/// </summary>
public sealed class LevelWin : FrameBehaviour
{
    private const float LiftHeight = 560, LiftSeconds = 0.7f, LiftsApart = 0.2f, LiftedScale = 1.4f;
    private const float LandingSeconds = 0.35f, Apart = 0.3f, ClosingSeconds = 0.28f, OpenLoop = 1.12f;

    public Label levelNumber = null!, regularRewardText = null!, doubleRewardText = null!, noStarReason = null!;
    public Button doubleRewardsButton = null!, stopTheGull = null!;
    public SignalFlags flags = null!;

    /// <summary>The coins and the offer to multiply them, and what is said when there are none.</summary>
    public SceneItem payment = null!, noNewStar = null!;

    public List<Placement> starsImages = null!;

    /// <summary>The loop of rope around as many tiles as there are stars.</summary>
    public CanvasGroup loop = null!;

    public RopeLoop loopRope = null!;
    public Line loopFill = null!;

    /// <summary>Drops that fly up as the loop closes.</summary>
    public Placement spray = null!;

    private int starsWon, starsOnMap;

    public int baseReward { get; private set; }

    /// <summary>Whether the multiplier offer is running, so that the player can stop the gull on a flag.</summary>
    public bool doubleRewardActive { get; private set; }

    /// <param name="onMap">How many of the stars the map has shown already.</param>
    public void Prepare(int number, int stars, int coins, int onMap)
    {
        (starsWon, starsOnMap, baseReward, doubleRewardActive) = (stars, onMap, coins, false);
        levelNumber.SetText("LevelLabel", number);
        (payment.IsActive, noNewStar.IsActive) = (coins > 0, coins == 0);
        noStarReason.SetText(stars < GameConstants.MAX_STARS ? "NoNewStarText" : "AllStarsWonText");
        regularRewardText.SetNumber(0);
        regularRewardText.HasEvenDigits = true;   // while it counts, so that it stands still
        doubleRewardsButton.Item.IsActive = stopTheGull.Item.IsActive = false;
        flags.Prepare();
        loop.Alpha = 0;
        foreach (var star in starsImages)
        {
            star.StopTweens();
            (star.LocalScale, star.AnchoredPosition) = (Vector3.Zero, Vector2.Zero);
        }
        spray.LocalScale = Vector3.Zero;
        ThrowLoop(stars);
    }

    public IEnumerator StarsCoroutine()
    {
        yield return Wait.Seconds(0.1f);
        for (var i = 0; i < starsWon; i++)
        {
            Core.Audio.Play($"star{i}");
            new Sequence()
                .Append(starsImages[i].ScaleTo(1.25f, 0.7f * LandingSeconds))
                .Append(starsImages[i].ScaleTo(1, 0.3f * LandingSeconds));
            yield return Wait.Seconds(LandingSeconds + Apart);
        }
        loop.Placement.LocalScale = new Vector3(OpenLoop);
        loop.Placement.ScaleTo(1, ClosingSeconds).Ease(Easing.OutBack, 1.6f);
        loop.FadeTo(1, ClosingSeconds / 2);
        spray.ScaleTo(1, ClosingSeconds);
        yield return Wait.Seconds(ClosingSeconds);
        if (baseReward == 0) yield break;
        Core.Audio.Play("CoinsCounter");
        yield return Motion.Number(0, baseReward, GameConstants.WordFoundAnimationTime,
            coins => regularRewardText.SetNumber((int)coins)).Ease(Easing.Linear).OwnedBy(this);
        regularRewardText.HasEvenDigits = false;
        Offer();
    }

    /// <summary>Stops the multiplier offer with the gull on its current flag.</summary>
    public void StopOffering()
    {
        doubleRewardActive = false;
        flags.Stop();
    }

    /// <summary>Offers the same multiplier again after its video was not available.</summary>
    public void OfferAgain() => doubleRewardActive = true;

    /// <summary>Lets the new stars rise out of the picture, to come down on the map.</summary>
    public void LiftOff(float delay)
    {
        for (var i = starsOnMap; i < starsWon; i++)
            new Sequence()
                .Delay(delay + (i - starsOnMap) * LiftsApart)
                .Append(starsImages[i].MoveBy(new Vector3(0, LiftHeight, 0), LiftSeconds).Ease(Easing.InBack))
                .Join(starsImages[i].ScaleTo(LiftedScale, LiftSeconds).Ease(Easing.InBack))
                .InRealTime();
    }

    protected override void OnCreated()
    {
        flags.Moved += ShowOffer;
        flags.IsHeld = () =>
            stopTheGull.State == ControlState.Pressed || doubleRewardsButton.State == ControlState.Pressed;
    }

    private void Offer()
    {
        doubleRewardActive = true;
        doubleRewardsButton.Item.SpringUp();
        stopTheGull.Item.IsActive = true;   // not before: to a hand that rests there it would be old news
        flags.Begin();
    }

    private void ShowOffer() => doubleRewardText.SetText("TakeReward", baseReward * flags.Multiplier);

    private void ThrowLoop(int stars)
    {
        const float Tile = 252;
        var (first, last) = (new Vector2(-Tile, 0), new Vector2((stars - 2) * Tile, 0));
        (loopRope.From, loopRope.To) = (first, last);
        loopFill.points = [first, last];
        loopFill.Redraw();
    }
}
