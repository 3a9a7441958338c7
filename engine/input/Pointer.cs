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

    private SceneItem? Clickable => Handlers.Nearest<IPointerClick>(under.Top);

    public void Move(Vector2 position, SceneItem? only, float threshold)
    {
        var delta = wasSeen ? position - Position : Vector2.Zero;
        (Position, wasSeen) = (position, true);
        foreach (var press in presses)
            (press.Event.Position, press.Event.Delta) = (position, delta);
        FindOut(only);
        foreach (var press in presses)
            press.Move(threshold * (press.Event.Canvas?.PixelsPerUnit ?? 1));
    }

    /// <summary>Repeats the hit test, because items can move under a resting pointer.</summary>
    public void Look(SceneItem? only)
    {
        if (!wasSeen) return;
        FindOut(only);
        surprise.Watch(Clickable, Position);
    }

    public void Press(int button)
    {
        presses[button].Interrupt();   // its release was never reported
        var target = Clickable;
        var isTooSoon = surprise.IsAt(Position) || target?.Get<PriceTag>() is { TakesPress: false };
        // Else nobody could tell afterwards why a button seemed dead.
        if (isTooSoon && target?.Get<Control>() is { IsInteractable: true })
            EngineLog.Info($"A press came too soon for {target}.");
        presses[button].Begin(isMeant: !isTooSoon);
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

    private void FindOut(SceneItem? only)
    {
        under.Look(Position, only);
        foreach (var press in presses)
            if (!press.IsDown) press.Event.Canvas = under.Canvas ?? press.Event.Canvas;
        LeaveAndEnter();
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
