using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>One entry of the world list.</summary>
/// <param name="worldToDisplay">The world's place in the story.</param>
public sealed record MapLevel(string mapId, ColorMapSetup colorSetup, int worldToDisplay)
{
    /// <summary>With "Locale" after it, the key of the world's name among the texts.</summary>
    public string mapName => mapId;
}

/// <summary>The sign of one world: its boss, its name, and its stars or a padlock.</summary>
public sealed class MapPanel : IScrollableElement, IPointerDown
{
    public Label worldName = null!, starsLabel = null!;
    public SceneItem openPlate = null!, lockedPlate = null!, stars = null!, padlock = null!;

    /// <summary>The disc behind the boss, in the world's colours.</summary>
    public Plate backBossBkg = null!;

    public Placement bossImage = null!;

    /// <summary>The marks of the second and the third repetition.</summary>
    public List<SceneItem> plusSceneItems = null!;

    /// <summary>Pulses while the world is open but has not been seen.</summary>
    public SceneItem circleAnimation = null!;

    /// <summary>The rim of the boss's disc, and its tint while the sign is not the chosen one.</summary>
    public Plate backCircleBkg = null!;

    public Color inactiveTint;

    public Button worldSign = null!;

    private BossFigure? figure;

    public MapLevel? displayedMapLevel { get; private set; }

    public string world => displayedMapLevel?.mapId ?? "";

    private SelectorFrame? Frame => Item.GetAbove<SagaHud>()?.mapPanelSelectorFrame;

    public override void DisplayValue(object? entry)
    {
        Item.IsActive = entry is MapLevel;
        if (entry is MapLevel level) SetMapPanel(level);
    }

    public void RefreshElement() => DisplayValue(displayedMapLevel);

    public void SetActiveColor() => backCircleBkg.Color = Color.White;

    public void ActiveColor() => SetActiveColor();

    public void InactiveColor() => backCircleBkg.Color = inactiveTint;

    /// <summary>Lets the map show this world at once.</summary>
    public void ShowWorld() => SagaWindow.Current.ShowWorld(world);

    /// <summary>A press on a sign that is not the chosen one dims the map until the finger is lifted.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        if (!SagaHud.IsBrowsable) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (Frame is not { } frame || frame.selectedPanel == this) return;
        SagaWindow.Current.isPointerDown = true;
        SagaWindow.Current.Dim(world);
    }

    public void StopPulsingEffect() => circleAnimation.IsActive = false;

    /// <summary>Scrolls the map back to where the player is; a sign that is not in the middle goes there.</summary>
    public void MapPanelTapped()
    {
        StopPulsingEffect();
        if (!SagaHud.IsBrowsable) return;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (Frame is { } frame && frame.selectedPanel != this)
            frame.CenterAt(this, animated: true);
        else
            SagaWindow.Current.ScrollToLastCompletedNode(animated: true);
    }

    public void SetMapPanel(MapLevel level)
    {
        var story = StoryPathConfig.Instance;
        var isBeaten = story.IsFinalBossCompleted(level.mapId);
        if (level != displayedMapLevel || figure?.IsAsleep == !isBeaten)
        {
            figure?.Item.Destroy();
            figure = BossFigure.Build(AtlassedResourcesManager.Current.GetWorldBosses(level.mapId).Boss, bossImage);
            if (isBeaten) figure?.FallAsleep();
        }
        displayedMapLevel = level;
        var isOpen = story.IsWorldUnlocked(world);
        openPlate.IsActive = stars.IsActive = bossImage.Item.IsActive = isOpen;
        lockedPlate.IsActive = padlock.IsActive = !isOpen;
        circleAnimation.IsActive = isOpen && !GameSave.CheckIsWorldSeen(world);
        backBossBkg.Color = level.colorSetup.overlay;
        if (Frame is { } frame && frame.GetSelectedElement() as MapLevel != level) InactiveColor();
        else SetActiveColor();
        worldName.SetText($"{level.mapName}Locale");
        var shown = Core.UI.GetWindow<SagaWindow>()?.currentWorld;
        var toLand = shown?.WorldID == world ? shown.StarsToLand : 0;
        starsLabel.SetNumber(story.nodes
            .Where(node => node.worldID == world && node.level.levelType != LevelType.BossFight)
            .Sum(node => node.NodeData.revealedStars) - toLand);
        for (var i = 0; i < plusSceneItems.Count; i++)
            plusSceneItems[i].IsActive = GameSave.GetWorldRepetition(world) == i + 1;
    }

    protected override void OnCreated() => worldSign.InvitesWhile = () => SagaHud.IsBrowsable;
}
