using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The sign above the map: a list of all worlds, of which the map shows the selected one.</summary>
public sealed class SagaHud : HudWindow
{
    public ScrollableList mapPanelList = null!;
    public SelectorFrame mapPanelSelectorFrame = null!;
    public SceneItem previousWorld = null!, nextWorld = null!;

    private List<MapLevel> mapLevels = [];

    // Selected by the player, and shown as soon as the finger is lifted.
    private MapPanel? chosen;
    private Routine? loader;

    // Shown by the map itself. The sign follows when the finger is lifted, and that is no choice of the player's.
    private MapLevel? followed;
    private bool mustFollow;

    private static SagaWindow Map => SagaWindow.Current;

    private int SelectedIndex => mapPanelSelectorFrame.selectedEntryIndex;

    /// <summary>Whether the player may leave the shown world.</summary>
    public static bool IsBrowsable => Tutorial.IsFinished || Tutorial.IsFrozenGlacierIntroduced;

    public void RefreshElements() => mapPanelList.RefreshElements();

    /// <summary>Brings the sign of a world into the middle.</summary>
    public void SetActiveTab(string worldID)
    {
        var index = mapLevels.FindIndex(level => level.mapId == worldID);
        if (index < 0) return;
        followed = index == SelectedIndex ? null : mapLevels[index];
        // A longer way would select every world on it.
        mapPanelSelectorFrame.CenterAt(index, animated: IsVisible && Math.Abs(index - SelectedIndex) <= 1);
    }

    /// <summary>Goes to a world that comes without having been chosen here, once no finger is down.</summary>
    public void Follow(string worldID)
    {
        RefreshElements();
        // The player may have gone on to yet another world meanwhile.
        mustFollow = IsVisible && Stage.Current.Input.IsPointerDown;
        if (!mustFollow) SetActiveTab(worldID);
    }

    /// <summary>Marks a sign as the chosen one; its world comes half a second after the finger is lifted.</summary>
    public void SetLoader(IScrollableElement element)
    {
        var panel = element as MapPanel;
        loader?.Stop();
        panel?.ActiveColor();
        (chosen, followed) = (panel?.displayedMapLevel == followed ? null : panel, null);
    }

    /// <summary>Calls off the world of a sign that has left the middle.</summary>
    public void StopLoader(IScrollableElement element)
    {
        loader?.Stop();
        chosen = null;
        (element as MapPanel)?.InactiveColor();
    }

    public void StopEffectsOnPanels()
    {
        foreach (var panel in mapPanelList.elements.OfType<MapPanel>()) panel.SetActiveColor();
    }

    public void PreviousWorldButton() => Turn(-1);

    public void NextWorldButton() => Turn(1);

    protected override void Initialize()
    {
        base.Initialize();
        mapLevels =
        [
            .. StoryPathConfig.Instance.worldIDs
                .Select((world, index) => new MapLevel(world, ColorsManager.GetMapColorSetup(world), index)),
        ];
        mapPanelList.SetValue(mapLevels);
        mapPanelSelectorFrame.PanelSelected += SetLoader;
        mapPanelSelectorFrame.PanelUnselected += StopLoader;
        Map.WorldShown += Follow;
        Map.Revealed += RefreshElements;
    }

    protected override void Deinitialize()
    {
        base.Deinitialize();
        StopEffectsOnPanels();
        mapPanelSelectorFrame.PanelSelected -= SetLoader;
        mapPanelSelectorFrame.PanelUnselected -= StopLoader;
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Follow(SagaWindow.CurrentWorldID);
    }

    protected override void OnFrame()
    {
        mapPanelList.blockSwiping = !IsBrowsable;
        previousWorld.IsActive = IsBrowsable && SelectedIndex > 0;
        nextWorld.IsActive = IsBrowsable && SelectedIndex < mapLevels.Count - 1;
        if (Map.currentWorld is not { } shown) return;
        if (!Stage.Current.Input.IsPointerDown) Settle(shown);
        else if (chosen is not null && chosen.world != shown.WorldID && !Map.loadingDimmerEffect.IsDown)
            Map.Dim(chosen.world);
    }

    // No finger is down: the map goes to the chosen sign, or the sign to the shown world.
    private void Settle(World shown)
    {
        if (Map.isPointerDown) chosen = mapPanelSelectorFrame.selectedPanel as MapPanel;
        if (chosen is not null && (shown.WorldID != chosen.world || Map.loadingDimmerEffect.IsDown))
            loader = Map.FadeOver(chosen.world, chosen.ShowWorld);
        else if (mustFollow)
            SetActiveTab(shown.WorldID);
        (chosen, mustFollow, Map.isPointerDown) = (null, false, false);
    }

    private void Turn(int steps)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        mapPanelSelectorFrame.CenterAt(Math.Clamp(SelectedIndex + steps, 0, mapLevels.Count - 1), animated: true);
    }
}
