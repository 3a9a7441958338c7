using System.Globalization;
using System.Numerics;

namespace Wordtug.Screens;

/// <summary>A number on tiles, one for each digit, and a loop of rope that closes around it.</summary>
public sealed class ScoreTiles : FrameBehaviour
{
    private const float Room = 800, LargestTile = 196, RopesApart = 320, OpenLoop = 1.12f, ClosingSeconds = 0.28f;

    /// <summary>What is copied for each digit.</summary>
    public SceneItem tile = null!, digit = null!;

    /// <summary>The ropes from which the tiles hang.</summary>
    public List<Placement> ropes = null!;

    public Line loopFill = null!;
    public RopeLoop loopRope = null!;

    private readonly List<SceneItem> copies = [];
    private readonly List<TextGraphic> digits = [];

    /// <summary>Lays out tiles for a number that will be reached.</summary>
    public void Prepare(int goal)
    {
        copies.ForEach(copy => copy.Destroy());
        copies.Clear();
        digits.Clear();
        var count = goal.ToString(CultureInfo.InvariantCulture).Length;
        var side = Math.Min(LargestTile, Room / count);
        for (var i = 0; i < count; i++)
        {
            var place = new Vector2((i - (count - 1) / 2f) * side, 0);
            Copy(tile, place, side / LargestTile);
            digits.Add(Copy(digit, place, side / LargestTile).Get<TextGraphic>()!);
        }
        for (var i = 0; i < ropes.Count; i++)
            ropes[i].AnchoredPosition = ropes[i].AnchoredPosition with
            {
                X = (i - 0.5f) * Math.Min(RopesApart, count * side / 2),
            };
        var end = new Vector2((count - 1) / 2f * side, 0);
        (loopRope.From, loopRope.To, loopRope.HalfWidth, loopRope.Thickness) = (-end, end, 0.35f * side, 0.08f * side);
        (loopFill.points, loopFill.Thickness) = ([-end, end], 0.7f * side);
        loopFill.Redraw();
        loopFill.Item.IsActive = loopRope.Item.IsActive = false;
        Show(0);
    }

    public void Show(int number)
    {
        for (var i = digits.Count - 1; i >= 0; i--, number /= 10)
            digits[i].Text = number > 0 || i == digits.Count - 1 ? ((char)('0' + number % 10)).ToString() : "";
    }

    /// <summary>Closes the loop around the tiles once the number is reached.</summary>
    public void CloseLoop()
    {
        foreach (var part in (Graphic[])[loopFill, loopRope])
        {
            part.Item.IsActive = true;
            part.Placement.LocalScale = new Vector3(OpenLoop);
            part.Placement.ScaleTo(1, ClosingSeconds).Ease(Easing.OutBack, 1.6f);
        }
    }

    private SceneItem Copy(SceneItem original, Vector2 place, float scale)
    {
        var copy = Blueprints.Clone(original, original.Parent);
        copies.Add(copy);
        copy.Placement.AnchoredPosition += place;
        copy.Placement.LocalScale = new Vector3(scale);
        copy.IsActive = true;
        return copy;
    }
}
