using System.Numerics;

namespace Wordtug.Engine;

/// <summary>The mouse, or the first finger: what lies under it, and its three buttons.</summary>
internal sealed class Pointer
{
    public const int Buttons = 3;

    private readonly HitTest under = new();
    private readonly Press[] presses;
    private readonly Surprise surprise = new();
    private SceneItem? entered, toLeave;
    private bool wasSeen;

    public Pointer() => presses = [new(0, under), new(1, under), new(2, under)];

    public Vector2 Position { get; private set; }

    /// <summary>The topmost item under the pointer.</summary>
    public SceneItem? Top => under.Top;

    public void Move(Vector2 position, SceneItem? only, float threshold)
    {
        var delta = wasSeen ? position - Position : Vector2.Zero;
        var hasMoved = !wasSeen || delta != Vector2.Zero;
        (Position, wasSeen) = (position, true);
        foreach (var press in presses)
            (press.Event.Position, press.Event.Delta) = (position, delta);
        Look(only, hasMoved);
        foreach (var press in presses)
            press.Move(threshold * (press.Event.Canvas?.PixelsPerUnit ?? 1));
    }

    /// <summary>Repeats the hit test, because items can move under a resting pointer.</summary>
    public void Look(SceneItem? only, bool hasMoved = false)
    {
        if (!wasSeen) return;
        under.Look(Position, only);
        surprise.Watch(Handlers.Nearest<IPointerClick>(under.Top), Position, hasMoved);
        foreach (var press in presses)
            if (!press.IsDown) press.Event.Canvas = under.Canvas ?? press.Event.Canvas;
        LeaveAndEnter();
    }

    public void Press(int button)
    {
        presses[button].Interrupt();   // its release was never reported
        presses[button].Begin(isMeant: !surprise.IsAt(Position));
        surprise.NotePress(Position);
    }

    /// <summary>Whether a click there would meet what has come up too recently for anybody to mean it.</summary>
    public bool IsTooSoonAt(Vector2 position) => surprise.IsAt(position);

    public void Release(int button)
    {
        presses[button].End();
        surprise.NotePress(Position);
    }

    public void Interrupt()
    {
        foreach (var press in presses)
            press.Interrupt();
    }

    public void Scroll(Vector2 steps)
    {
        surprise.NoteTurn();
        var pointer = presses[0].Event;
        pointer.Scroll = steps;
        Handlers.Nearest<IScroll>(under.Top)
            .Send<IScroll, PointerEvent>(pointer, static (handler, told) => handler.OnScroll(told));
        pointer.Scroll = Vector2.Zero;
    }

    private void LeaveAndEnter()
    {
        var left = toLeave;
        toLeave = Handlers.Nearest<IPointerExit>(under.Top);
        if (toLeave != left)
            left.Send<IPointerExit, PointerEvent>(
                presses[0].Event, static (handler, told) => handler.OnPointerExit(told));
        var before = entered;
        entered = Handlers.Nearest<IPointerEnter>(under.Top);
        if (entered != before)
            entered.Send<IPointerEnter, PointerEvent>(
                presses[0].Event, static (handler, told) => handler.OnPointerEnter(told));
    }
}
