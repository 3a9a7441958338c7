using System.Numerics;

namespace Wordtug.Engine;

/// <summary>One button's way from press to release, with the click or the drag that it becomes.</summary>
internal sealed class Press(int button, HitTest under)
{
    private SceneItem? raised, clicked, draggable;

    public PointerEvent Event { get; } = new() { Button = button, Hits = under.Hits };

    public bool IsDown { get; private set; }

    /// <param name="isMeant">Otherwise it can become a drag, but no click.</param>
    public void Begin(bool isMeant)
    {
        IsDown = true;
        Event.PressPosition = Event.Position;
        Event.DragsAtOnce = false;
        // All are found before the first is called: a handler may move items or destroy them.
        var down = Handlers.Nearest<IPointerDown>(under.Top);
        var potential = Handlers.Nearest<IPotentialDrag>(under.Top);
        raised = Handlers.Nearest<IPointerUp>(under.Top);
        clicked = Handlers.Nearest<IPointerClick>(under.Top);
        if (!isMeant)
        {
            if (down == clicked) down = raised = null;   // a button that will not answer must not look pressed
            clicked = null;
        }
        draggable = Handlers.Nearest<IDrag>(under.Top);
        Event.Pressed = down ?? clicked;
        down.Send<IPointerDown, PointerEvent>(Event, static (handler, told) => handler.OnPointerDown(told));
        potential.Send<IPotentialDrag, PointerEvent>(Event, static (handler, told) => handler.OnPotentialDrag(told));
    }

    public void Move(float threshold)
    {
        if (!IsDown || draggable is null) return;
        if (!Event.IsDragging)
        {
            var way = Event.Position - Event.PressPosition;
            if (Event.DragsAtOnce) threshold = 0;
            else if (way.Length() < threshold) return;
            BeginDrag(way == Vector2.Zero ? Event.Position : Event.PressPosition + Vector2.Normalize(way) * threshold);
        }
        Event.Dragged.Send<IDrag, PointerEvent>(Event, static (handler, told) => handler.OnDrag(told));
    }

    public void End()
    {
        if (!IsDown) return;
        var isClick = clicked.IsAlive() && Handlers.Nearest<IPointerClick>(under.Top) == clicked;
        var target = isClick ? clicked : null;
        Raise();
        target.Send<IPointerClick, PointerEvent>(Event, static (handler, told) => handler.OnPointerClick(told));
        Event.DroppedOn = Event.IsDragging ? Handlers.Nearest<IDrop>(under.Top) : null;
        Event.DroppedOn.Send<IDrop, PointerEvent>(Event, static (handler, told) => handler.OnDrop(told));
        Finish();
    }

    /// <summary>Ends the press without a click or a drop.</summary>
    public void Interrupt()
    {
        if (!IsDown) return;
        Raise();
        Event.IsCutOff = true;
        Finish();
        Event.IsCutOff = false;
    }

    // It begins where it crossed the threshold: then nothing jumps, and a quick move loses nothing.
    private void BeginDrag(Vector2 from)
    {
        Event.Dragged = draggable;
        if (clicked != draggable) clicked = null;
        if (raised != draggable) Raise();
        var now = Event.Position;
        Event.Position = from;
        draggable.Send<IBeginDrag, PointerEvent>(Event, static (handler, told) => handler.OnBeginDrag(told));
        Event.Position = now;
        if (Event.Dragged != draggable) (draggable, clicked) = (Event.Dragged, null);   // it was passed on
        // What the drag only began on is not meant for Enter and Space.
        var input = Stage.Current.Input;
        if (button == 0 && input.Selected != draggable) input.Selected = null;
    }

    private void Raise()
    {
        var item = raised;
        raised = null;
        item.Send<IPointerUp, PointerEvent>(Event, static (handler, told) => handler.OnPointerUp(told));
        Event.Pressed = null;
    }

    private void Finish()
    {
        Event.Dragged.Send<IEndDrag, PointerEvent>(Event, static (handler, told) => handler.OnEndDrag(told));
        Event.Dragged = Event.DroppedOn = draggable = clicked = null;
        IsDown = false;
    }
}
