namespace Wordtug.Screens;

/// <summary>Takes a room code from the keyboard, one letter or digit on each tile.</summary>
public sealed class RoomCodeField : Control, IPointerClick, ITextTyped, IKeyPress
{
    private const float BlinksPerSecond = 2;

    // What is typed next is another code.
    private bool isDone;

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

    public void Select() => Stage.Current.Input.Selected = Item;

    public void OnPointerClick(PointerEvent pointer)
    {
        isDone = true;
        Select();
    }

    public void OnTextTyped(string text)
    {
        if (!IsInteractable) return;
        Code = isDone ? text : Code + text;
        isDone = false;
    }

    public void OnKeyPress(KeyPress press)
    {
        // Letters are being typed: they are no shortcuts now.
        press.IsUsed = press.Key is not (Key.Escape or Key.Tab);
        if (!IsInteractable) return;
        if (press.Key is Key.Backspace or Key.Enter) isDone = press.Key == Key.Enter;
        if (press.Key == Key.Backspace && Code.Length > 0) Code = Code[..^1];
        else if (press.Key == Key.Enter) Entered?.Invoke();
    }

    protected override void OnFrame()
    {
        cursor.Item.IsActive = Stage.Current.Input.Selected == Item && Code.Length < letters.Count
            && (long)(GameTime.RealNow * BlinksPerSecond) % 2 == 0;
        if (cursor.Item.IsActive) cursor.Position = TileOf(Code.Length).Placement.Position;
    }

    private static char Plain(char typed) =>
        char.IsDigit(typed) ? (char)('0' + (int)char.GetNumericValue(typed)) : char.ToUpperInvariant(typed);

    private SceneItem TileOf(int place) => letters[place].Item.Parent!;
}
