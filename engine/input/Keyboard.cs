namespace Wordtug.Engine;

/// <summary>The keys that are down, and who used them.</summary>
internal sealed class Keyboard
{
    private readonly HashSet<Key> held = [];
    private readonly HashSet<Key> pressed = [];

    public bool WasPressed(Key key) => pressed.Contains(key);

    public bool IsHeld(Key key) => held.Contains(key);

    public void BeginFrame() => pressed.Clear();

    public void Press(Key key, SceneItem? selected, SceneItem? top)
    {
        var isRepeated = !held.Add(key);
        var press = new KeyPress(key);
        Offer(press, selected);
        if (!press.IsUsed && selected != top) Offer(press, top);
        if (press.IsUsed || isRepeated) return;
        if (key is Key.Enter or Key.Space && Handlers.Nearest<ISubmit>(selected) is { } control
            && IsInReach(control, top))
            control.Send<ISubmit, KeyPress>(press, static (handler, _) => handler.OnSubmit());
        else if (top is null)
            pressed.Add(key);
    }

    public void Release(Key key) => held.Remove(key);

    public void Interrupt() => held.Clear();

    // A control stays selected when a window comes to lie over it.
    private static bool IsInReach(SceneItem control, SceneItem? top)
    {
        var test = new HitTest();
        test.Look(Sight.CentreOf(control), top);
        return test.Top?.IsWithin(control) == true;
    }

    private static void Offer(KeyPress press, SceneItem? item) =>
        item.Send<IKeyPress, KeyPress>(press, static (handler, told) => handler.OnKeyPress(told));
}
