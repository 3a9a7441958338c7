using System.Collections;

namespace Trelvane.States;

/// <summary>Collects garbage at moments when the player waits anyway.</summary>
internal static class UnusedMemory
{
    // The frames around it let what was destroyed go first. Who loads items as soon as the framework has started has
    // this time before the first state begins.
    public static IEnumerator Free()
    {
        yield return null;
        Core.GetService<UI.IUIService>()?.CleanUpCanvases();
        yield return null;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);   // no frame waits for it
        NativeHeap.Trim();
        yield return null;
    }
}
