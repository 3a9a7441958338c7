using System.Numerics;
using Trelvane.States;

namespace Trelvane.UI.Configuration;

/// <summary>How the window service is set up.</summary>
public sealed class UIConfigNode : ConfigNode, IVersionedConfigNode
{
    public const string ConfigKey = "UI";

    public int cameraDepth = 10;

    /// <summary>The layer of all windows and of their camera.</summary>
    public int uiLayer = 5;

    /// <summary>Where the windows and their camera stand in the world.</summary>
    public Vector3 instantiateAtPosition;

    public CanvasConfiguration mainCanvas = new() { name = CanvasConfiguration.MainName };
    public List<CanvasConfiguration> alternativeCanvases = [];

    /// <summary>Spreads windows over several canvases, so that they can have different ones.</summary>
    public bool useCanvasHierarchy;

    /// <summary>Switches the canvases off on which hidden windows wait.</summary>
    public bool disableInactiveCanvas;

    /// <summary>The step between the sort orders of neighbouring canvases.</summary>
    public int orderInLayerRelativeDistance = 10;

    public bool resetWindowPositionAtInit = true;
    public bool enableBack = true;

    /// <summary>What the player presses to go back.</summary>
    public Key standaloneBackKeyCode = Wordtug.Engine.Key.Escape;

    /// <summary>When loaded scenes are searched for windows.</summary>
    public StateEvent lookForNewWindowsEvent = StateEvent.StateChange;

    /// <summary>Which share of the spare length lies at the top, or on the left.</summary>
    public float safeAreaProportions = 0.5f;

    /// <summary>How much longer than the design a screen may be before it counts.</summary>
    public float safeAreaTriggerThreshold = 0.001f;

    public PredefinedWindowsConfiguration predefinedWindowsConfiguration = new();

    private int version = 1;

    public override string Key => ConfigKey;

    // Windows that name no canvas look for it under this name.
    public override void OnDeserialization(object? sender) => mainCanvas.name = CanvasConfiguration.MainName;

    public bool UpgradeVersion()
    {
        if (version > 1) return false;
        version = 2;
        predefinedWindowsConfiguration.MovePathsIntoList();
        return true;
    }
}

public sealed class PredefinedWindowsConfiguration
{
    /// <summary>Windows that are there from the start.</summary>
    public List<string> preloadedWindowsBlueprintsPaths =
    [
        "UI/PredefinedWindows/ActivityWindow",
        "UI/PredefinedWindows/LoadingWindow",
        "UI/PredefinedWindows/MessageDialog",
    ];

    // The first version of the node named each window by itself.
    public PredefinedWindowConfiguration activityWindow = new(), loadingWindow = new();
    public string messageDialogBlueprintPath = "";

    internal void MovePathsIntoList()
    {
        string[] paths =
            [activityWindow.windowBlueprintPath, loadingWindow.windowBlueprintPath, messageDialogBlueprintPath];
        foreach (var path in paths)
            if (!string.IsNullOrEmpty(path) && !preloadedWindowsBlueprintsPaths.Contains(path))
                preloadedWindowsBlueprintsPaths.Add(path);
        activityWindow.windowBlueprintPath = loadingWindow.windowBlueprintPath = messageDialogBlueprintPath = "";
    }
}

public sealed class PredefinedWindowConfiguration
{
    public string windowBlueprintPath = "";
}
