using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The bar of the four chest slots.</summary>
public sealed class ChestSlotManager : FrameBehaviour, ISampled
{
    /// <summary>The panel that is copied for each slot.</summary>
    public SceneItem slotPanel = null!;

    public List<SceneItem> slots = null!;

    private readonly List<ChestPanel> panels = [];

    public void SetPanels()
    {
        foreach (var slot in slots.Skip(panels.Count))
        {
            var panel = Blueprints.Clone(slotPanel, slot);
            (panel.Name, panel.IsActive) = ($"chestSlot{panels.Count}", true);
            panels.Add(panel.Get<ChestPanel>()!);
        }
        DeinitializePanels();
        UntilDestroyed.Add(ChestsManager.chestCountChanged.Listen(RefreshChestPanels));
        RefreshChestPanels();
    }

    /// <summary>The bar no longer follows the slots.</summary>
    public void DeinitializePanels() => UntilDestroyed.EndAll();

    public void RefreshChestPanels()
    {
        foreach (var (panel, slot, chest) in panels.Zip(slots, ChestsManager.Chests))
        {
            panel.Set(chest);
            // Its covers reach over its neighbours.
            if (chest is { state: Chest.ChestState.Open }) slot.SiblingIndex = slot.Parent!.Children.Count - 1;
        }
    }

    public void EnableChestPanels(bool isEnabled) => panels.ForEach(panel => panel.EnableButton(isEnabled));

    public void StopAnimation() => panels.ForEach(panel => panel.animator.StopAnimate());

    public void ShowSample()
    {
        foreach (var id in (string[])[DefinedStrings.chest_00, DefinedStrings.chest_01, DefinedStrings.chest_02])
            ChestsManager.AddChest(new Chest(id, ""));
        ChestsManager.Chests[1]?.StartHatching();
        ChestsManager.Chests[2]?.state = Chest.ChestState.Open;
        SetPanels();
    }
}
