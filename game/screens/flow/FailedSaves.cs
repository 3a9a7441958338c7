using System.Collections;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Tells the player once that progress is not being saved, and why, and keeps trying to save it.</summary>
public sealed class FailedSaves : FrameBehaviour
{
    private const float RetrySeconds = 10;

    private bool hasDataError;

    // What cannot be read is DamagedSave's to tell.
    private bool IsFailing => (hasDataError || Preferences.Fault != SaveFault.None) && !DamagedSave.IsDamaged;

    // A message must not take a round's time.
    private static bool IsGoodMoment =>
        GameManager.Instance.IsBetweenRounds && Core.States is { IsSwitchingState: false, CurrentState: not InitState };

    protected override void OnCreated()
    {
        var data = Core.Data;
        data.DataSaveError += NoteError;
        UntilDestroyed.Add(() => data.DataSaveError -= NoteError);
        StartRoutine(TellOnce());
        StartRoutine(KeepTrying());
    }

    // A disk's fault mends with any save that succeeds; this is for data that never came as far as the disk.
    private void NoteError(string error) => hasDataError |=
        Preferences.Fault == SaveFault.None && Core.Data.IsContainerInitialized(Core.Data.DefaultContainerKey);

    private IEnumerator TellOnce()
    {
        while (!IsFailing || !IsGoodMoment) yield return null;
        Core.UI.PredefinedWindows.MessageDialog?.Show("SaveFailedTitle", Preferences.Fault switch
        {
            SaveFault.DiskFull => "SaveFailedDiskFull",
            SaveFault.WriteProtected => "SaveFailedProtected",
            _ => "SaveFailedText",
        }, ["okText"]);
    }

    private IEnumerator KeepTrying()
    {
        while (true)
        {
            yield return Wait.RealSeconds(RetrySeconds);
            if (!IsFailing) continue;
            hasDataError = false;
            Core.Data.SaveAll();
        }
    }
}
