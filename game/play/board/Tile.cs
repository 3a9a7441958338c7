using System.Numerics;

namespace Wordtug.Play;

/// <summary>One cell of the board. The letter on it is an item of its own, which can fall to another cell.</summary>
public sealed class Tile : FrameBehaviour, IPointerDown, IPointerEnter, IClickable
{
    /// <summary>A tile's width and height before the board is scaled.</summary>
    public const float Side = 100;

    /// <summary>Seconds from one letter of a found word to the next.</summary>
    public const float SCORING_TIME = 0.03f;

    public SceneItem touchHitboxSceneItem = null!;

    private BoardGrid board = null!;
    private bool isWidened;

    /// <summary>What a drag can do with a tile: it holds it, can begin on it, can go on to it, or neither.</summary>
    public enum Status { Selected = 0, TouchActive = 1, EnterActive = 2, Inactive = 3 }

    public Status currentStatus { get; private set; } = Status.TouchActive;

    public bool IsEnterable => currentStatus is Status.Selected or Status.EnterActive;

    /// <summary>The column, from the left.</summary>
    public int x { get; private set; }

    /// <summary>The row, from the top.</summary>
    public int y { get; private set; }

    public GridCellCharacter? currentCharacter { get; private set; }

    public bool IsClickable => GameManager.TakesInput;

    public bool IsOccupied => currentCharacter is not null;

    public Coordinates coordinates => new(x, y);

    /// <summary>Where its letter stands, seen from the board's upper left corner.</summary>
    public Vector2 centerOfRectTransform => CentreOf(x, y);

    public static Vector2 CentreOf(float x, float y) => new((x + 0.5f) * Side, -(y + 0.485f) * Side);

    public void Initialize(BoardGrid board, int x, int y)
    {
        (this.board, this.x, this.y) = (board, x, y);
        Placement.AnchoredPosition = new Vector2(x * Side, -y * Side);
        Widen(false);
        Reset();
    }

    /// <summary>Empties the tile and makes it ready for a press.</summary>
    public void Reset()
    {
        currentCharacter = null;
        Deselect();
        MakeTouchActive();
    }

    public void Select()
    {
        SetSelected();
        currentStatus = Status.Selected;
    }

    public void Deselect()
    {
        SetDeselected();
        currentStatus = Status.EnterActive;
    }

    /// <summary>Gives the tile the look of a selected one; its status stays.</summary>
    public void SetSelected()
    {
        currentCharacter?.SetSelected(true);
        currentCharacter?.MakeBigger();
    }

    public void SetDeselected()
    {
        currentCharacter?.SetSelected(false);
        currentCharacter?.ResetScale();
    }

    public void MakeTouchActive() => currentStatus = Status.TouchActive;

    public void MakeEnterActiveIfUnselected() => ChangeIfUnselected(Status.EnterActive);

    public void MakeInactiveIfUnselected() => ChangeIfUnselected(Status.Inactive);

    /// <summary>Marks the letter as part of a found word; it lights up if the player found that.</summary>
    public void SetCurrentCharacterScored(ScoredStatus status, float delay)
    {
        currentCharacter?.isScored = true;
        SetHighlighted(status, delay);
    }

    /// <summary>Lets the letter hop and light up after a delay, unless the word was not the player's.</summary>
    public void SetHighlighted(ScoredStatus scoredStatus, float delay)
    {
        if (scoredStatus == ScoredStatus.Player) currentCharacter?.SetHighlighted(delay);
    }

    /// <summary>Shakes the letter, because the drag spelt no word.</summary>
    public void PlayNoEffect() => currentCharacter?.PlayNoEffect();

    /// <summary>Drops the letter, unless it belongs to a word that was found.</summary>
    public void PlayEndGameEffectOnCurrentCharacter()
    {
        if (currentCharacter is { isScored: false }) Release();
    }

    /// <summary>Lets the letter grow out of the tile after so many real seconds.</summary>
    public void ShowWithDelay(float seconds) => currentCharacter?.PopIn(seconds);

    /// <summary>Takes the letter that comes next in this column.</summary>
    public void RecycleMineralCharacter(float translateTime)
    {
        currentCharacter = board.charactersManager.GetFreeGridCellCharacter(x);
        currentCharacter?.FallTo(centerOfRectTransform, translateTime, GridCellCharacter.OutOfTray);
    }

    /// <summary>Takes the letter of the tile above.</summary>
    public void StealMineralCharacter(Tile tileBeingRobbed, float translateTime)
    {
        if (!tileBeingRobbed.IsOccupied) return;
        currentCharacter = tileBeingRobbed.currentCharacter;
        tileBeingRobbed.currentCharacter = null;
        currentCharacter?.FallTo(centerOfRectTransform, translateTime);
    }

    /// <summary>Drops its letter out of the board; one that leaves the lowest row splashes.</summary>
    public void Release()
    {
        if (!IsOccupied) EngineLog.Warning("possible bug", this);
        else if (y == board.tiles.GetLength(1) - 1) board.charactersManager.SplashAt(CentreOf(x, y + 0.5f));
        currentCharacter?.Dispose(withSplash: true);
        currentCharacter = null;
    }

    /// <summary>Shows a letter at once.</summary>
    public void DisplayLetter(GridCellCharacter character)
    {
        currentCharacter = character;
        character.FallTo(centerOfRectTransform, 0);
    }

    /// <summary>Whether the other tile has the same place.</summary>
    public bool Equals(Tile? tile) => tile is not null && (x, y) == (tile.x, tile.y);

    /// <summary>Whether the other tile touches this one, at a side or at a corner.</summary>
    public bool IsNeighbour(Tile tile) => Math.Abs(x - tile.x) <= 1 && Math.Abs(y - tile.y) <= 1;

    /// <summary>Widens the tile's touch area over its neighbours, or narrows it again.</summary>
    internal void Widen(bool isWide)
    {
        const float Margin = 0.4f * Side;
        if (isWide != isWidened) touchHitboxSceneItem.Placement.Fill(isWide ? -Margin : 0);
        isWidened = isWide;
        if (isWide) Item.SiblingIndex = int.MaxValue;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button == 0 && currentStatus == Status.TouchActive) board.Press(this, pointer);
    }

    public void OnPointerEnter(PointerEvent pointer) => board.SlideOnto(this);

    private void ChangeIfUnselected(Status next)
    {
        if (currentStatus != Status.Selected) currentStatus = next;
    }
}
