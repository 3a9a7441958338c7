using System.Numerics;
using Trelvane;

namespace Wordtug.Play;

/// <summary>A loop of rope around the letters of a word.</summary>
public sealed class Indicator : FrameBehaviour
{
    // Shares of a tile.
    private const float HalfWidth = 0.385f, SlantedHalfWidth = 0.365f;

    // In this time the loop does two thirds of its way to the letter under the pointer.
    private const float FollowSeconds = 0.035f;

    public Line fill = null!;
    public RopeLoop rope = null!;

    /// <summary>What the loop is filled with while it follows the pointer.</summary>
    public Color openColor;

    /// <summary>The colour of a loop without a word.</summary>
    public Color wrongColor;

    /// <summary>Whether its word gets spray, and the great splash on top of that.</summary>
    public bool playParticle = true, particleBoost;

    private Vector2 from, to, end;
    private float slack = 1, size = Tile.Side;

    /// <summary>How many rows the loop has sunk since it was drawn.</summary>
    public int ttl { get; private set; }

    /// <summary>The lowest row of the line that it was laid around.</summary>
    public int BottomRow { get; private set; }

    private static BoardGrid Board => BoardGrid.Instance;

    /// <summary>Puts the loop's fill below all ropes, so that crossing words stay readable.</summary>
    /// <param name="isCurrentWordIndicator">The loop of the drag, whose fill lies over those of found words.</param>
    public void Initialize(bool isCurrentWordIndicator)
    {
        fill.Item.SetParent(isCurrentWordIndicator ? Board.indicatorParent : Board.foundWordsIndicator.foundFills);
        Enable(false);
    }

    /// <summary>Shows or hides the loop.</summary>
    public void Enable(bool enabled) => Fade(enabled ? 1 : 0);

    /// <summary>Colours the loop for the player or the opponent.</summary>
    public void SetColor(Color side)
    {
        rope.Dye(side);
        fill.Color = Color.Mix(side, Color.White, 0.72f);
    }

    /// <summary>Makes the loop as wide as tiles of that size need it.</summary>
    public void SetSize(float size)
    {
        this.size = size;
        Shape();
    }

    /// <summary>Counts a row that the loop has sunk. After ten it goes, slackening where it is still seen.</summary>
    public void AddTTL()
    {
        const int MostRows = 10;
        const float GoneSeconds = 0.1f;
        if (++ttl > MostRows)
            Motion.Number(0, 1, GoneSeconds, Slacken).InRealTime().OwnedBy(this)
                .Then(() => Board.foundWordsIndicator.RemoveIndicator(this));
    }

    /// <summary>Lays the loop around a line of tiles, from its first to its last, without animation.</summary>
    public void SetPosition(Coordinates[] line)
    {
        (from, BottomRow) = (CentreOf(line[0]), Math.Max(line[0].y, line[^1].y));
        SetIndicatorAngle(CentreOf(line[^1]));
    }

    /// <summary>Swings the loop's end to a place at once.</summary>
    public void SetIndicatorAngle(Vector2 endPosition)
    {
        to = end = endPosition;
        Shape();
    }

    /// <summary>Sprays along the tiles of a found word, and splashes at their end, as far as the loop asks.</summary>
    public void SetFoundWordParticles(Coordinates[] line)
    {
        const float SplashDelay = 0.437f;
        if (!playParticle) return;
        var (spray, splash) = (Board.particleRect, Board.foundWordEndParticles);
        spray.Placement.StopTweens();
        spray.Placement.AnchoredPosition = CentreOf(line[0]);
        spray.Play();
        spray.Placement.MoveAnchoredTo(CentreOf(line[^1]), spray.duration).Ease(Easing.Linear);
        if (!particleBoost) return;
        splash.Placement.AnchoredPosition = CentreOf(line[^1]);
        new Sequence().Delay(SplashDelay).InRealTime().OwnedBy(this).Then(() =>
        {
            splash.Play();
            Core.Audio.Play("lastFireball");
        });
    }

    /// <summary>Stretches the loop's end to another letter.</summary>
    public void StretchTo(Vector2 letter) => end = letter;

    /// <summary>Opens the loop around the first letter of a drag.</summary>
    public void Open(Vector2 letter, Color side)
    {
        Settle();
        SetColor(side);
        fill.Color = openColor;
        from = letter;
        SetIndicatorAngle(letter);
        Enable(true);
        Motion.Number(0.75f, 1, 0.12f, Loosen).OwnedBy(this).Ease(Easing.OutBack);
    }

    /// <summary>Tightens the loop around a word that was found.</summary>
    public void Close() =>
        Motion.Number(1.12f, 1, 0.28f, Loosen).OwnedBy(this).Ease(Easing.OutBack, strength: 1.6f);

    /// <summary>Shakes the loop, slackens it and hides it, because it holds no word.</summary>
    public void Reject()
    {
        const float ShakeSeconds = 0.3f, SlackenSeconds = 0.25f;
        SetIndicatorAngle(end);
        SetColor(wrongColor);
        ShakeHead(rope.Placement);
        ShakeHead(fill.Placement);
        Motion.Number(0, 1, SlackenSeconds, Slacken).OwnedBy(this).After(ShakeSeconds);
    }

    /// <summary>Slackens the loop and hides it, without showing a mistake.</summary>
    public void LetGo() => Motion.Number(0, 1, 0.15f, Slacken).OwnedBy(this);

    /// <summary>
    /// Shakes an item from side to side; loop and letters share this motion, so that they move in step.
    /// </summary>
    internal static void ShakeHead(Placement placement) => placement.Punch(new Vector3(9, 0, 0), 0.3f, vibrato: 17);

    protected override void OnLateFrame()
    {
        if (to == end) return;
        var missing = end - to;
        to = missing.LengthSquared() < 1 ? end : end - missing * MathF.Exp(-GameTime.RealDelta / FollowSeconds);
        Shape();
    }

    protected override void OnDestroyed() => fill.Item.Destroy();

    private static Vector2 CentreOf(Coordinates cell) => Tile.CentreOf(cell.x, cell.y);

    private void Settle()
    {
        this.StopTweens();
        rope.Placement.StopTweens(complete: true);
        fill.Placement.StopTweens(complete: true);
        Loosen(1);
    }

    private void Slacken(float share)
    {
        Loosen(1 + 0.25f * share);
        Fade(1 - share);
    }

    private void Loosen(float slack)
    {
        this.slack = slack;
        Shape();
    }

    private void Fade(float alpha)
    {
        fill.Color = fill.Color.WithAlpha(alpha);
        rope.Color = rope.Color.WithAlpha(alpha);
    }

    private void Shape()
    {
        (rope.From, rope.To) = (from, to);
        rope.HalfWidth = slack * size * float.Lerp(HalfWidth, SlantedHalfWidth, Slant(to - from));
        fill.points.Clear();
        fill.points.Add(from);
        fill.points.Add(to);
        fill.Thickness = 2 * rope.HalfWidth;
        fill.Redraw();
    }

    // 1 on a diagonal, where neighbours are near; while the loop swings over, it gets narrower little by little.
    private static float Slant(Vector2 way) =>
        way.LengthSquared() < 1 ? 0 : 2 * MathF.Abs(way.X * way.Y) / way.LengthSquared();
}
