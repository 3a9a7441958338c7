/*
 * Sets up a stage with a canvas and feeds it made-up pointer and key events. Moves, presses and
 * releases only post to the stage's input, so a test calls Frame afterwards to have them handled,
 * whereas Click and Type run their own frames. The stage is begun in a field initializer, hence
 * before the constructor makes the canvas on it.
 */
using System.Numerics;

namespace Wordtug.Tests;

/// <summary>
/// A stage with one canvas of 1080 x 1920, and a pointer; places count from the middle of the screen.
/// </summary>
public sealed class TouchScreen
{
    private readonly Stage stage = Stage.Begin();

    public TouchScreen() => Canvas = new SceneItem("canvas").Add<Canvas>().Item;

    public SceneItem Canvas { get; }

    public InputSystem Input => stage.Input;

    /// <summary>Makes an item that catches touches.</summary>
    public SceneItem Add(string name, Vector2 place, Vector2 size, SceneItem? parent = null)
    {
        var item = new SceneItem(name, parent ?? Canvas);
        item.Placement.AnchoredPosition = place;
        item.Placement.Size = size;
        item.Add<TouchArea>();
        return item;
    }

    public void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++)
            stage.Frame(1 / 60.0);
    }

    public void Move(float x, float y) => Post(InputKind.PointerMoved, x, y);

    public void Press(float x, float y, int button = 0) => Post(InputKind.PointerPressed, x, y, button);

    public void Release(float x, float y, int button = 0) => Post(InputKind.PointerReleased, x, y, button);

    /// <summary>
    /// Both events are posted before a frame runs, so press and release wait in the input together.
    /// </summary>
    public void Click(float x, float y, int button = 0)
    {
        Press(x, y, button);
        Release(x, y, button);
        Frame(2);
    }

    public void Type(Key key)
    {
        Input.Post(new InputEvent(InputKind.KeyPressed, Key: key));
        Input.Post(new InputEvent(InputKind.KeyReleased, Key: key));
        Frame();
    }

    /// <summary>
    /// Adds half of 1080 and of 1920, so (100, -60) is posted as (640, 900).
    /// </summary>
    private void Post(InputKind kind, float x, float y, int button = 0) =>
        Input.Post(new InputEvent(kind, new Vector2(540 + x, 960 + y), button));
}
