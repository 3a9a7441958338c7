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
    /// <summary>How far a press must move to become a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 10;

    /// <summary>In pixels from the lower left of the screen.</summary>
    public Vector2 PointerPosition { get; private set; }

    /// <summary>A press lasts at least two frames, however short it was; hovering is no touch.</summary>
    public TouchPhase Touch { get; private set; }

    public bool IsPointerDown => Touch is TouchPhase.Began or TouchPhase.Moved;

    /// <summary>The control that takes Enter, Space and typed text.</summary>
    public SceneItem? Selected { get; set; }

    /// <summary>Takes a report; it is dispatched in the next frame.</summary>
    public void Post(InputEvent reported) { }

    /// <summary>True in the one frame in which the key went down.</summary>
    public bool WasPressed(Key key) => false;

    public bool IsHeld(Key key) => false;

    /// <summary>
    /// Gives everything, Escape included, to one item and those below it until the returned ending.
    /// The youngest of several holds counts.
    /// </summary>
    public IDisposable TakeAll(SceneItem top) => new Ending(() => { });

    internal void Dispatch() { }
}
