/*
 * Sorts components into one list for each hook, so that a pass calls only those that override it.
 * Join and Leave pick the lists by the same test on the member's type, and have to stay mirrored,
 * or a member that left would still be listed. The list of those to start goes by HasStarted
 * instead.
 */
namespace Wordtug.Engine;

/// <summary>All components that work now, sorted by the hooks that they override.</summary>
internal sealed class ComponentLists
{
    private readonly HookList toStart = new(member => member.RunStarted());
    private readonly HookList frame = new(member => member.RunFrame());
    private readonly HookList lateFrame = new(member => member.RunLateFrame());
    private readonly HookList fixedStep = new(member => member.RunFixedStep());
    private readonly HookList rectChanged = new(member => member.RunRectChanged());
    private readonly (Hooks Hook, HookList List)[] lists;

    public ComponentLists() => lists =
    [
        (Hooks.Frame, frame), (Hooks.LateFrame, lateFrame), (Hooks.Fixed, fixedStep), (Hooks.RectChanged, rectChanged),
    ];

    public void Join(FrameBehaviour member)
    {
        if (!member.HasStarted) toStart.Add(member);
        var hooks = HookTable.Of(member.GetType());
        // The hooks are flags: a type with Frame and Fixed enters two lists, one with none of the
        // four enters none.
        foreach (var (hook, list) in lists)
            if ((hooks & hook) != 0) list.Add(member);
    }

    public void Leave(FrameBehaviour member)
    {
        // A member that leaves before its start must not be started afterwards.
        if (!member.HasStarted) toStart.Remove(member);
        var hooks = HookTable.Of(member.GetType());
        foreach (var (hook, list) in lists)
            if ((hooks & hook) != 0) list.Remove(member);
    }

    public void Start() => toStart.RunOnce();

    public void RunFrame() => frame.Run();

    public void RunLateFrame() => lateFrame.Run();

    public void RunFixedStep() => fixedStep.Run();

    public void ReportSizes() => rectChanged.Run();
}
