using System.Numerics;

namespace Wordtug.Engine;

/// <summary>Turns what the device reports into events for the items under the pointer.</summary>
public sealed class InputSystem
{
    /// <summary>How far a press must move to become a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>In pixels from the lower left of the screen.</summary>
    public Vector2 PointerPosition { get; private set; }

    public bool IsPointerDown { get; private set; }

    /// <summary>The control that takes Enter, Space and typed text.</summary>
    public SceneItem? Selected { get; set; }

    /// <summary>Takes a report; it is dispatched in the next frame.</summary>
    public void Post(InputEvent reported) { }

    /// <summary>True in the one frame in which the key went down.</summary>
    public bool WasPressed(Key key) => false;

    public bool IsHeld(Key key) => false;

    internal void Dispatch() { }
}
