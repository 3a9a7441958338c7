using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A letter and the wood that carries it. Letters are pooled: a free one waits out of sight.</summary>
public sealed class GridCellCharacter : FrameBehaviour
{
    /// <summary>How far a letter must be from the board's edge until the tray's margin hides it too.</summary>
    public const float OutOfTray = 1.25f * Tile.Side;

    private const float EnlargedScale = 1.15f, GrowSeconds = 0.12f, FallSeconds = 0.18f, TurnBackSeconds = 0.8f;

    private static readonly Vector2 outOfSight = new(0, 10000);

    /// <summary>
    /// The letter's text. Its item hops and shakes, while this component's item falls, grows and turns.
    /// </summary>
    public TextGraphic characterLetter = null!;

    /// <summary>Falls with the letter, but stays upright when that is turned.</summary>
    public Graphic wood = null!;

    /// <summary>Lies over the usual wood while the letter is selected.</summary>
    public Graphic selectedFace = null!;

    /// <summary>How much higher Arabic letters stand, because they hang far below their line.</summary>
    public float arabicRaise;

    private Vector2 labelPlace;
    private bool isHighlighted, isEnlarged, isGlowing;

    // Two cards can turn it at the same time, each its own way.
    private Tween? flipping, tilting, fading, dimming, blinking;
    private Vector3 angles;

    /// <summary>The cell that the letter shows; null while it is free.</summary>
    public GridCell? displayedGridCell { get; private set; }

    public bool IsFree => displayedGridCell is null;

    /// <summary>Whether the letter belongs to a word that was found.</summary>
    public bool isScored { get; set; }

    /// <summary>Whether a card has mirrored the letter.</summary>
    public bool isMirrored { get; private set; }

    /// <summary>Whether a card has tilted the letter.</summary>
    public bool isTwisted { get; private set; }

    private static ColorsConfig Colors => ColorsManager.colorsConfig;

    /// <summary>Joins a pool as a free letter.</summary>
    public void Initialize(GridCellCharactersManager manager)
    {
        labelPlace = characterLetter.Placement.AnchoredPosition;
        if (Item.Parent != manager.Item) Item.SetParent(manager.Item);
        wood.Item.SetParent(manager.woodParent);
        Reset();
    }

    /// <summary>Shows the next letter of a column. False when the column has all of its letters.</summary>
    public bool Refill(int columnIndex)
    {
        var scenario = GameManager.Instance.currentScenario;
        displayedGridCell = scenario is null ? new GridCell() : scenario.RefillGridCell(columnIndex);
        if (displayedGridCell is not { letter: var letter }) return false;
        characterLetter.Text = letter;
        var raise = letter[0] is >= '\u0600' and <= '\u06FF' ? arabicRaise : 0;
        characterLetter.Placement.AnchoredPosition = labelPlace + new Vector2(0, raise);
        return true;
    }

    /// <summary>Frees the letter for reuse.</summary>
    public void Reset()
    {
        displayedGridCell = null;
        isScored = isMirrored = isTwisted = isHighlighted = isEnlarged = isGlowing = false;
        this.StopTweens();
        FastResetTransform();
        characterLetter.StopTweens();
        characterLetter.Placement.StopTweens(complete: true);
        (characterLetter.Color, characterLetter.Alpha, characterLetter.Outline) = (Colors.boardFont, 1, 0);
        wood.StopTweens();
        wood.Placement.StopTweens();
        (wood.Color, selectedFace.Color) = (Color.White, Color.Clear);
        Put(outOfSight);
    }

    /// <summary>Frees the letter, at once or when it has fallen out of the board.</summary>
    public void Dispose(bool withSplash)
    {
        if (!withSplash) Reset();
        else Sink(OutOfTray, FallSeconds * OutOfTray / Tile.Side).Then(Reset);
    }

    /// <summary>Eases the letter back to its size, and upright unless a card has turned it.</summary>
    public void ResetTransform()
    {
        if (!isMirrored && !isTwisted) ResetTwistAndMirror();
        ResetScale();
    }

    /// <summary>Sets the letter upright and to its size at once.</summary>
    public void FastResetTransform()
    {
        flipping?.Stop();
        tilting?.Stop();
        Placement.StopTweens();
        Placement.LocalScale = Vector3.One;
        Turn(Vector3.Zero);
    }

    /// <summary>Puts the letter at a place, at once or after falling from above.</summary>
    public void FallTo(Vector2 place, float seconds, float height = Tile.Side)
    {
        Put(seconds > 0 ? place + new Vector2(0, height) : place);
        if (seconds > 0) Sink(height, seconds);
    }

    public void SetSelected(bool selected)
    {
        characterLetter.Color = selected ? Colors.gridCellSelected : RestingColor(Colors.gridCellDeselected);
        selectedFace.Color = selected ? Color.White : Color.Clear;
        if (!selected) return;
        characterLetter.Placement.StopTweens(complete: true);
        characterLetter.Placement.PunchTurn(new Vector3(0, 0, 15), 0.3f);
    }

    public void MakeBigger() => Placement.ScaleTo(EnlargedScale, GrowSeconds).Ease(Easing.OutBack);

    public void ResetScale() => Placement.ScaleTo(1, GrowSeconds).Ease(Easing.OutBack);

    /// <summary>Lets the wood appear after a delay, and the letter grow out of it.</summary>
    public void PopIn(float delay)
    {
        const float FadeSeconds = 0.12f;
        wood.Color = Color.White.WithAlpha(0);
        wood.FadeTo(1, FadeSeconds).After(delay).InRealTime();   // a whole board of growing wood is dear to draw
        Placement.LocalScale = Vector3.Zero;
        Placement.ScaleTo(1, 0.35f).Ease(Easing.OutBack).After(delay).InRealTime();
    }

    /// <summary>Lets the letter hop, and gives it the colour of found words for a second.</summary>
    public void SetHighlighted(float delay)
    {
        const float Height = 8, InSeconds = 0.1f, HeldSeconds = 0.9f, OutSeconds = 0.5f;
        var label = characterLetter.Placement;
        label.StopTweens(complete: true);
        label.JumpTo(label.AnchoredPosition, Height, jumps: 1, seconds: 0.25f).After(delay);
        characterLetter.ColorTo(RestingColor(ColorsManager.GameColors.foundWordBackground), InSeconds).After(delay)
            .Then(() => characterLetter.ColorTo(RestingColor(Colors.boardFont), OutSeconds).After(HeldSeconds));
    }

    /// <summary>Flips the letter, as in a mirror.</summary>
    public void Mirror(float delay)
    {
        isMirrored = true;
        Flip(180, 1).After(delay);
    }

    /// <summary>Flips the letter back; a tilt stays.</summary>
    public void ResetMirror()
    {
        isMirrored = false;
        Flip(0, TurnBackSeconds);
    }

    public void Twist(float degrees, float delay = 0)
    {
        isTwisted = true;
        Tilt(degrees, 0.5f).After(delay);
    }

    /// <summary>Turns the letter upright again; mirroring stays.</summary>
    public void ResetTwist(float delay = 0)
    {
        isTwisted = false;
        Tilt(0, TurnBackSeconds).After(delay);
    }

    public void ResetTwistAndMirror()
    {
        ResetTwist();
        ResetMirror();
    }

    /// <summary>Hides the letter, whatever colour a drag gives it.</summary>
    public void Vanish()
    {
        fading?.Stop();
        characterLetter.Alpha = 0;
    }

    /// <summary>Makes the letter white with a coloured edge, for a dark board.</summary>
    public void Glow(Color edge)
    {
        const float Width = 5;
        isGlowing = true;
        dimming?.Stop();
        characterLetter.StopTweens();   // or a letter that is lit up would end in black
        (characterLetter.Color, characterLetter.OutlineColor, characterLetter.Outline) = (Color.White, edge, Width);
    }

    /// <summary>Lets the glow die down, and fades a vanished letter in.</summary>
    public void BackToNormal(float seconds, float delay)
    {
        const float GlowSeconds = 0.67f;
        var text = characterLetter;
        text.StopTweens();   // or a blink would end in white
        text.Color = Colors.boardFont;
        fading?.Stop();
        fading = Motion.Number(text.Alpha, 1, seconds, now => text.Alpha = now).After(delay).OwnedBy(this);
        if (!isGlowing) return;
        isGlowing = false;
        dimming = Motion.Number(1, 0, GlowSeconds, now => text.OutlineColor = text.OutlineColor.WithAlpha(now))
            .Ease(Easing.Linear).OwnedBy(this).Then(() => text.Outline = 0);
    }

    /// <summary>Fades the letter until it can hardly be seen.</summary>
    public void Highlight() => Dim(true);

    /// <summary>Makes the faded letter readable again.</summary>
    public void Unhighlight() => Dim(false);

    /// <summary>Scales the letter for a card's effect.</summary>
    public void SetScale(float scale)
    {
        // A drag enlarges letters too; what no card has changed is not its to change back.
        if (scale == 1 && !isEnlarged) return;
        isEnlarged = scale > 1;
        Placement.LocalScale = new Vector3(scale);
    }

    /// <summary>Closes and opens the letter like a blinking eye; false opens it from where it is.</summary>
    public void Blink(bool enabled)
    {
        const float HalfSeconds = 0.15f;
        var label = characterLetter.Placement;
        blinking?.Stop();
        blinking = enabled
            ? label.ScaleTo(new Vector3(1, 0, 1), HalfSeconds).Then(() => Blink(false))
            : label.ScaleTo(1, HalfSeconds);
    }

    /// <summary>Turns the letter red for a moment.</summary>
    public void ColorBlink()
    {
        const float Seconds = 0.75f;
        characterLetter.ColorTo(Colors.redButton, Seconds)
            .Then(() => characterLetter.ColorTo(RestingColor(Colors.boardFont), Seconds));
    }

    /// <summary>Shakes the letter from side to side, because the drag spelt no word.</summary>
    public void PlayNoEffect()
    {
        var label = characterLetter.Placement;
        label.StopTweens(complete: true);
        Indicator.ShakeHead(label);
    }

    private void Put(Vector2 place) => Placement.AnchoredPosition = wood.Placement.AnchoredPosition = place;

    private Tween Sink(float way, float seconds)
    {
        var down = new Vector3(0, -way, 0);
        wood.Placement.MoveBy(down, seconds).Ease(Easing.Linear).InRealTime();
        return Placement.MoveBy(down, seconds).Ease(Easing.Linear).InRealTime();
    }

    private Tween Flip(float degrees, float seconds)
    {
        flipping?.Stop();
        return flipping = Motion.Number(angles.Y, degrees, seconds, now => Turn(angles with { Y = now })).OwnedBy(this);
    }

    private Tween Tilt(float degrees, float seconds)
    {
        tilting?.Stop();
        return tilting = Motion.Number(angles.Z, degrees, seconds, now => Turn(angles with { Z = now })).OwnedBy(this);
    }

    private Color RestingColor(Color usual) => isGlowing ? Color.White : usual;

    private void Turn(Vector3 degrees) => Placement.LocalAngles = angles = degrees;

    private void Dim(bool dims)
    {
        if (isHighlighted == dims) return;
        isHighlighted = dims;
        characterLetter.Color = dims ? Colors.boardFont.WithAlpha(0.05f) : Colors.boardFont;
    }
}
