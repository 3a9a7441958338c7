using System.Runtime.CompilerServices;

namespace Pellucor.Quickvale;

/// <summary>Notes in the engine's log which step of the SDK runs.</summary>
internal static class SdkLog
{
    /// <summary>Writes "Class::Step".</summary>
    public static void Step(object owner, [CallerMemberName] string step = "") =>
        EngineLog.Info($"{owner.GetType().Name}::{step}");
}
