namespace Wordtug.Engine;

/// <summary>All components that work now, sorted by the hooks that they override.</summary>
internal sealed class ComponentLists
{
    private readonly HookList toStart = new(member => member.RunStarted());
    private readonly HookList frame = new(member => member.RunFrame());
    private readonly HookList lateFrame = new(member => member.RunLateFrame());
    private readonly HookList fixedStep = new(member => member.RunFixedStep());
    private readonly HookList rectChanged = new(member => member.RunRectChanged());

    public void Join(FrameBehaviour member)
    {
        var hooks = HookTable.Of(member.GetType());
        if (!member.HasStarted) toStart.Add(member);
        if (hooks.HasFlag(Hooks.Frame)) frame.Add(member);
        if (hooks.HasFlag(Hooks.LateFrame)) lateFrame.Add(member);
        if (hooks.HasFlag(Hooks.Fixed)) fixedStep.Add(member);
        if (hooks.HasFlag(Hooks.RectChanged)) rectChanged.Add(member);
    }

    public void Leave(FrameBehaviour member)
    {
        var hooks = HookTable.Of(member.GetType());
        if (!member.HasStarted) toStart.Remove(member);
        if (hooks.HasFlag(Hooks.Frame)) frame.Remove(member);
        if (hooks.HasFlag(Hooks.LateFrame)) lateFrame.Remove(member);
        if (hooks.HasFlag(Hooks.Fixed)) fixedStep.Remove(member);
        if (hooks.HasFlag(Hooks.RectChanged)) rectChanged.Remove(member);
    }

    public void Start() => toStart.RunOnce();

    public void RunFrame() => frame.Run();

    public void RunLateFrame() => lateFrame.Run();

    public void RunFixedStep() => fixedStep.Run();

    public void ReportSizes() => rectChanged.Run();
}
