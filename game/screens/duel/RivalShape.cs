using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>The other tug on the duel tab: a grey shape in the lighthouse's beam, until somebody comes.</summary>
public sealed class RivalShape : FrameBehaviour
{
    private const float WaitingAlpha = 0.9f, SoughtAlpha = 0.55f, FadeSeconds = 0.3f;
    private const float SweepSeconds = 3, SweepDegrees = 9, Drift = 22;

    public CaptainsTug tug = null!;
    public CanvasGroup shape = null!;
    public SceneItem question = null!, lighthouse = null!;
    public Placement beam = null!;
    public Color unknownColor;

    private bool isSought;

    /// <summary>Shows the grey shape, with the lighthouse while it is looked for.</summary>
    public void Wait(bool isSought)
    {
        this.isSought = isSought;
        tug.Repaint(unknownColor);
        tug.face.Item.IsActive = tug.wornCap.IsActive = tug.spareCap.IsActive = false;
        question.IsActive = true;
        lighthouse.SetShown(isSought);
        FadeTo(isSought ? SoughtAlpha : WaitingAlpha);
    }

    /// <summary>Paints the tug in the opponent's colour, and sounds its horn.</summary>
    public void Arrive()
    {
        isSought = false;
        tug.Repaint(ColorsManager.opponentBackground);
        FadeTo(1);
        Core.Audio.Play("towHit");
    }

    public void ShowCaptain(string avatarId)
    {
        question.IsActive = false;
        tug.TakeAboard(AtlassedResourcesManager.Current.GetAvatarSprite(avatarId));
    }

    protected override void OnFrame()
    {
        const float SettleSpeed = 5;
        var swing = isSought ? (float)Math.Sin(GameTime.RealNow * Math.Tau / SweepSeconds) : 0;
        var place = shape.Placement.AnchoredPosition;
        if (!isSought && Math.Abs(place.X) < 0.5f) return;
        var share = Math.Min(1, SettleSpeed * GameTime.RealDelta);
        shape.Placement.AnchoredPosition = place with { X = float.Lerp(place.X, swing * Drift, share) };
        if (isSought) beam.LocalAngles = new Vector3(0, 0, swing * SweepDegrees);
    }

    private void FadeTo(float alpha)
    {
        shape.StopTweens();
        if (IsWorking) shape.FadeTo(alpha, FadeSeconds).InRealTime();
        else shape.Alpha = alpha;   // the tab is not shown yet
    }
}
