using Trelvane;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>Tells whether endless rounds and duels are open: after enough levels, or for coins.</summary>
public sealed class UnlockModeModule : CoreService
{
    /// <summary>The coins that open a mode at once.</summary>
    public const int Price = 5000;

    // A mode opens with the level after these.
    private const int endlessUnlockAmount = 15, multiUnlockAmount = 30;

    public static UnlockModeModule Instance => Core.GetModule<UnlockModeModule>()
        ?? throw new InvalidOperationException("The services have not started yet.");

    /// <summary>Every level that was ever won, once. Where a save has no such list, the map tells them.</summary>
    public IReadOnlyList<string> LevelsCompleted => Levels.Value ??=
        [.. from node in StoryPathConfig.Instance.nodes where node.NodeData.IsCompleted select node.identifier];

    public bool IsEndlessBribed { get => EndlessBribe.Value; set => EndlessBribe.Value = value; }

    public bool IsMultiBribed { get => MultiBribe.Value; set => MultiBribe.Value = value; }

    public bool IsEndlessUnlocked => LevelsCompleted.Count > endlessUnlockAmount || IsEndlessBribed;

    public bool IsMultiUnlocked => LevelsCompleted.Count > multiUnlockAmount || IsMultiBribed;

    public float EndlessProgress => LevelsCompleted.Count / (float)endlessUnlockAmount;

    public float MultiProgress => LevelsCompleted.Count / (float)multiUnlockAmount;

    private static SmartProperty<List<string>?> Levels => Core.Data.GetProperty<List<string>?>("LevelsCompleted");

    private static SmartProperty<bool> EndlessBribe => Core.Data.GetProperty<bool>("IsEndlessBribed");

    private static SmartProperty<bool> MultiBribe => Core.Data.GetProperty<bool>("IsMultiBribed");

    public static int LevelsNeeded(MainMode mode) =>
        (mode == MainMode.Endless ? endlessUnlockAmount : multiUnlockAmount) + 1;

    /// <summary>Whether a mode can be entered: for good, or for the round that a video has earned.</summary>
    public bool IsOpen(MainMode mode) =>
        (mode == MainMode.Endless ? IsEndlessUnlocked : IsMultiUnlocked) || Trial(mode).Value;

    public void TryAddLevel(string levelID)
    {
        if (!LevelsCompleted.Contains(levelID)) Levels.Value = [.. LevelsCompleted, levelID];
    }

    /// <summary>Opens a mode until a round of it begins.</summary>
    public void GrantTrial(MainMode mode)
    {
        Trial(mode).Value = true;
        GameSave.SaveNow();
    }

    /// <summary>A round begins, and uses up the trial of its mode.</summary>
    public void EndTrial(MainMode mode)
    {
        if (!Trial(mode).Value) return;
        Trial(mode).Value = false;
        GameSave.SaveNow();
    }

    /// <summary>Opens a mode for good; false when the coins do not suffice.</summary>
    public bool TryBuy(MainMode mode)
    {
        if (!Core.Store.TryReduceCurrency(DefinedStrings.softCurrency, Price)) return false;
        (mode == MainMode.Endless ? EndlessBribe : MultiBribe).Value = true;
        GameSave.SaveNow();
        return true;
    }

    protected override void Initialize() { }

    protected override void Deinitialize() { }

    private static SmartProperty<bool> Trial(MainMode mode) => Core.Data.GetProperty<bool>($"{mode}Trial");
}
