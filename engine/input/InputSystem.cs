using System.Numerics;

namespace Wordtug.Engine;

/// <summary>What the finger, or the left mouse button, does in this frame.</summary>
public enum TouchPhase
{
    None,
    Began,
    Moved,
    Ended,
}

/// <summary>Turns what the device reports into events for the items under the pointer.</summary>
public sealed class InputSystem
{
    // To search the whole tree is the dearest thing that a quiet frame does, and a highlight can wait that long.
    private const int FramesPerRestingLook = 4;
    private const double SecondsUntilRest = 3;

    private readonly Queue<InputEvent> reports = new();
    private readonly List<SceneItem> takers = [];
    private readonly Pointer pointer = new();
    private readonly Keyboard keyboard = new();
    private double lastReportAt;
    private bool isLookStale;

    public InputSystem()
    {
        // The system swallows the releases that follow.
        AppEvents.FocusChanged += hasFocus => { if (!hasFocus) Post(new InputEvent(InputKind.Interrupted)); };
        AppEvents.Paused += isPaused => { if (isPaused) Post(new InputEvent(InputKind.Interrupted)); };
    }

    /// <summary>How far a press must move to become a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>In pixels from the lower left of the screen.</summary>
    public Vector2 PointerPosition => pointer.Position;

    /// <summary>Where the touch is, or where it ended: the mouse may have gone on since.</summary>
    public Vector2 TouchPosition { get; private set; }

    /// <summary>A press lasts at least two frames, however short it was; hovering is no touch.</summary>
    public TouchPhase Touch { get; private set; }

    public bool IsPointerDown => Touch is TouchPhase.Began or TouchPhase.Moved;

    public bool IsOverClickable => Handlers.Nearest<IClickable>(pointer.Top)?.Get<IClickable>()?.IsClickable == true;

    /// <summary>
    /// The control that takes Enter, Space and typed text. A press chooses one that uses keys itself, and no button:
    /// Enter would repeat what nobody sees chosen.
    /// </summary>
    public SceneItem? Selected
    {
        get => field is { IsActiveInTree: true } ? field : null;
        set
        {
            if (field == value) return;
            var former = field;
            field = value;
            former.Send<ISelected, bool>(false, static (handler, isSelected) => handler.OnSelected(isSelected));
            value.Send<ISelected, bool>(true, static (handler, isSelected) => handler.OnSelected(isSelected));
        }
    }

    /// <summary>The player has done nothing for a while.</summary>
    internal bool IsResting => !IsPointerDown && GameTime.UnhurriedNow - lastReportAt > SecondsUntilRest;

    /// <summary>One item gets all input: an advert, or a round that is about to begin.</summary>
    public bool IsTaken => Taker is not null;

    // A hold whose item is gone must not silence the game for ever.
    internal SceneItem? Taker => takers.FindLast(static item => item.IsActiveInTree);

    private SceneItem? KeyTaker => Selected is { } item && (Taker is not { } top || item.IsWithin(top)) ? item : null;

    /// <summary>Queues an input event; it is dispatched in the next frame.</summary>
    public void Post(InputEvent reported)
    {
        reports.Enqueue(reported);
        lastReportAt = GameTime.UnhurriedNow;
    }

    /// <summary>True in the one frame in which the key went down, unless a control used it.</summary>
    public bool WasPressed(Key key) => keyboard.WasPressed(key);

    public bool IsHeld(Key key) => keyboard.IsHeld(key);

    /// <summary>
    /// Sends all input, Escape included, to one item and those below it until the returned ending. The newest of
    /// several holds counts; its item learns of keys as an <see cref="IKeyPress"/>.
    /// </summary>
    public IDisposable TakeAll(SceneItem top)
    {
        takers.Add(top);
        Post(new InputEvent(InputKind.Interrupted));   // what is pressed now was meant for others
        return new Ending(() => takers.Remove(top));
    }

    /// <summary>Finds out anew what lies under the pointer, without waiting for the next frame.</summary>
    public void LookAgain() => pointer.Look(Taker);

    /// <summary>Whether a click there would meet what has come up too recently for anybody to mean it.</summary>
    internal bool IsTooSoonAt(Vector2 position) => pointer.IsTooSoonAt(position);

    internal void Dispatch()
    {
        keyboard.BeginFrame();
        Selected = Selected;   // lets go of one that is gone
        Touch = Touch is TouchPhase.Began or TouchPhase.Moved ? TouchPhase.Moved : TouchPhase.None;
        var (hasChanged, isResting) = (false, reports.Count == 0 && IsResting);
        // Before the pointer moves: a hand trembles, and what came up under it is new all the same.
        if (reports.Count > 0 ? !IsPointerDown : isLookStale && !isResting) pointer.Look(Taker);
        while (reports.TryPeek(out var report))
        {
            // Who asks once a frame must see each press and each release: a second one waits for the next frame.
            if (hasChanged && Changes(report)) break;
            hasChanged |= Changes(report);
            reports.Dequeue();
            Take(report);
        }
        isLookStale = isResting && GameTime.FrameCount % FramesPerRestingLook != 0;
        if (!isLookStale) pointer.Look(Taker);
    }

    private bool Changes(InputEvent report) =>
        report.Kind is InputKind.PointerPressed or InputKind.PointerReleased
        || (report.Kind == InputKind.Interrupted && IsPointerDown);

    private void Take(InputEvent report)
    {
        switch (report.Kind)
        {
            case InputKind.PointerMoved:
                Move(report);
                break;
            case InputKind.PointerPressed when report.Button is >= 0 and < Pointer.Buttons:
                Move(report);
                if (report.Button == 0)
                {
                    (Touch, TouchPosition) = (TouchPhase.Began, report.Position);
                    var pressed = Handlers.Nearest<ISelected>(pointer.Top);
                    Selected = pressed?.Get<IKeyPress>() is null ? null : pressed;
                }
                pointer.Press(report.Button);
                break;
            case InputKind.PointerReleased when report.Button is >= 0 and < Pointer.Buttons:
                Move(report);
                if (report.Button == 0 && IsPointerDown) Touch = TouchPhase.Ended;
                pointer.Release(report.Button);
                break;
            case InputKind.Scrolled:
                pointer.Scroll(report.Position);
                break;
            case InputKind.KeyPressed:
                keyboard.Press(report.Key, KeyTaker, Taker);
                break;
            case InputKind.KeyReleased:
                keyboard.Release(report.Key);
                break;
            case InputKind.TextTyped:
                KeyTaker.Send<ITextTyped, string>(report.Text, static (handler, text) => handler.OnTextTyped(text));
                break;
            case InputKind.Interrupted:
                if (IsPointerDown) Touch = TouchPhase.Ended;
                keyboard.Interrupt();
                pointer.Interrupt();
                break;
        }
    }

    private void Move(InputEvent report)
    {
        if (IsPointerDown) TouchPosition = report.Position;
        pointer.Move(report.Position, Taker, DragThreshold);
    }
}
