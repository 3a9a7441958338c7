using System.Numerics;

namespace Wordtug.Play;

/// <summary>
/// The water that rises behind the tiles while the time for a word runs out, until it covers the board.
/// </summary>
public sealed class BoardShadow : FrameBehaviour
{
    private const float DrainSeconds = 0.5f;

    public Tide water = null!;

    /// <summary>Drops the water to its lowest level at once.</summary>
    public void ResetProgress()
    {
        water.Placement.StopTweens();
        water.Item.IsActive = false;
    }

    public void SetProgress(float timeToEnd, float allTime)
    {
        water.Placement.StopTweens();
        water.Item.IsActive = true;
        water.Placement.AnchoredPosition = Level(allTime > 0 ? 1 - Math.Clamp(timeToEnd / allTime, 0, 1) : 0);
    }

    public void FadeOutShadow() =>
        water.Placement.MoveAnchoredTo(Level(0), DrainSeconds).Ease(Easing.InQuad).InRealTime().Then(ResetProgress);

    // At the top its waves are out of sight, too.
    private Vector2 Level(float share) => new(0, -(1 - share) * water.Placement.Size.Y);
}
