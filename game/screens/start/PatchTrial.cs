using System.Collections;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>
/// Watches a start with a stored patch of the configuration. When something throws or the start stalls before the
/// player is in the game, the patch is refused and the game begins again without it.
/// </summary>
public sealed class PatchTrial : IDisposable
{
    private const float StallSeconds = 8;

    private bool hasFailed;

    private static bool HasArrived =>
        Core.IsInitialized && Core.States is { IsSwitchingState: false, CurrentState: MenuState or GameState };

    private static bool WaitsForPlayer => Core.IsInitialized
        && (Core.States.CurrentState is PresentationState
            || Core.UI.PredefinedWindows.MessageDialog is { IsVisible: true });

    /// <summary>Call it before the services start.</summary>
    public static void Begin()
    {
        if (ConfigTools.HasStoredPatch) Stage.Current.Routines.Start(Stage.Current.Own<PatchTrial>().Watch());
    }

    public void Dispose() => EngineLog.Written -= NoteException;

    private IEnumerator Watch()
    {
        EngineLog.Written += NoteException;
        Core.InitializationFailed += () => hasFailed = true;
        for (var waitedSeconds = 0f; !hasFailed && !HasArrived; hasFailed |= waitedSeconds > StallSeconds)
        {
            yield return null;
            if (!WaitsForPlayer) waitedSeconds += GameTime.Delta;   // a slow frame counts as a short one
        }
        Dispose();
        // Unless the refusal is saved, the next start would fail alike, and so on for ever.
        if (hasFailed && ConfigTools.RefuseStoredPatch()) AppEvents.RequestFreshStart();
    }

    private void NoteException(LogLine line)
    {
        if (line.Kind == LogKind.Exception) hasFailed = true;
    }
}
