namespace Wordtug.Screens;

/// <summary>Takes a room code from the keyboard, one letter or digit on each tile.</summary>
public sealed class RoomCodeField : Control, IPointerClick, ITextTyped, IKeyPress
{
    private const float BlinksPerSecond = 2, DoneAlpha = 0.4f;

    /// <summary>The letters of the tiles, each a child of its tile.</summary>
    public List<TextGraphic> letters = null!;

    public Placement cursor = null!;

    /// <summary>Enter was pressed.</summary>
    public event Action? Entered;

    /// <summary>In capitals and with western digits, so that friends with other keyboards type the same.</summary>
    public string Code
    {
        get;
        set
        {
            field = string.Concat(value.Where(char.IsLetterOrDigit).Take(letters.Count).Select(Plain));
            for (var i = 0; i < letters.Count; i++)
            {
                if (i < field.Length) letters[i].Text = field[i..(i + 1)];
                TileOf(i).SetShown(i < field.Length);
            }
        }
    } = "";

    // The next letter begins another code, and the old one is pale.
    private bool IsDone
    {
        get;
        set
        {
            field = value;
            foreach (var letter in letters) letter.Color = letter.Color.WithAlpha(value ? DoneAlpha : 1);
        }
    }

    public void Select() => Stage.Current.Input.Selected = Item;

    public void OnPointerClick(PointerEvent pointer)
    {
        Select();
        IsDone = true;
    }

    public override void OnSelected(bool isSelected)
    {
        base.OnSelected(isSelected);
        if (!isSelected) IsDone = false;
    }

    public void OnTextTyped(string text)
    {
        if (!IsInteractable) return;
        Code = IsDone ? text : Code + text;
        IsDone = false;
    }

    public void OnKeyPress(KeyPress press)
    {
        // Letters are being typed: they are no shortcuts now.
        press.IsUsed = press.Key is not (Key.Escape or Key.Tab);
        if (!IsInteractable) return;
        if (press.Key is Key.Backspace or Key.Enter) IsDone = false;
        if (press.Key == Key.Backspace && Code.Length > 0) Code = Code[..^1];
        else if (press.Key == Key.Enter) Entered?.Invoke();
    }

    protected override void OnFrame()
    {
        var hasRoom = Code.Length < letters.Count && (!IsDone || Code.Length == 0);
        cursor.Item.IsActive = Stage.Current.Input.Selected == Item && hasRoom
            && (long)(GameTime.RealNow * BlinksPerSecond) % 2 == 0;
        if (cursor.Item.IsActive) cursor.Position = TileOf(Code.Length).Placement.Position;
    }

    private static char Plain(char typed) =>
        char.IsDigit(typed) ? (char)('0' + (int)char.GetNumericValue(typed)) : char.ToUpperInvariant(typed);

    private SceneItem TileOf(int place) => letters[place].Item.Parent!;
}
