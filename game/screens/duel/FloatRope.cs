using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>The rope of a duel between its posts: a float for each place, and the mark on that of the score.</summary>
public sealed class FloatRope : FrameBehaviour
{
    /// <summary>From one float to the next.</summary>
    public const float Step = 98;

    private const float PostMargin = 52;
    private const int Middle = TugOfWar.MiddlePointsCount / 2;

    public Rope rope = null!;
    public RopeEnd leftBound = null!, rightBound = null!;
    public Placement mark = null!;

    /// <summary>From the player's losing end to the winning one.</summary>
    public List<SceneItem> floats = [];

    public List<Plate> cores = [];

    /// <summary>How far from the middle the posts of a rope of this length stand.</summary>
    public static float PostDistance(int length) => length * Step + PostMargin;

    /// <summary>Moves the posts to the ends of a rope of this length; the floats beyond them sink.</summary>
    public void SetLength(int length, float seconds)
    {
        Motion.Number(rope.points[^1].X, PostDistance(length), seconds, Stretch)
            .Ease(Easing.InOutBack, 1).OwnedBy(rope);
        for (var i = 0; i < floats.Count; i++)
            if (seconds > 0) floats[i].SetShown(Math.Abs(i - Middle) < length);
            else floats[i].IsActive = Math.Abs(i - Middle) < length;
    }

    /// <summary>Slides the mark to a score. The floats at its left are the player's.</summary>
    public void SetDropsEffects(int score, float seconds)
    {
        mark.StopTweens();
        mark.MoveAnchoredTo(mark.AnchoredPosition with { X = score * Step }, seconds).Ease(Easing.OutCubic);
        for (var i = 0; i < cores.Count; i++)
            if (i - Middle != score)   // that one keeps its colour until the mark covers it
                cores[i].Color = i - Middle < score
                    ? ColorsManager.playerBackground : ColorsManager.opponentBackground;
    }

    /// <summary>Shows the shark's jaws to the side that is one word from losing.</summary>
    public void SetBoundaryEffects(int score, int length)
    {
        var isOpen = Math.Abs(score) < length;
        leftBound.SetHungry(isOpen && score - 1 == -length);
        rightBound.SetHungry(isOpen && score + 1 == length);
    }

    protected override void OnCreated() => rightBound.Placement.LocalScale = new Vector3(-1, 1, 1);

    private void Stretch(float distance)
    {
        leftBound.MoveTo(distance);
        rightBound.MoveTo(distance);
        (rope.points[0], rope.points[^1]) = (new Vector2(-distance, 0), new Vector2(distance, 0));
        rope.Redraw();
    }
}
