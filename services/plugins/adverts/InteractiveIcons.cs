/*
 * Show and Hide change the list of variants at once and then raise their event, with no delay and
 * no failure. The calls that register icons and placements only log.
 * InitializeCoreUIInteractiveIcon puts a CoreUIInteractiveIcon on an item, which follows the
 * window around it.
 */
using Trelvane.Plugins;

namespace Trelvane.TestPlugins.Adverts;

/// <summary>Keeps the list of the icons that are asked for, and draws none.</summary>
public sealed class InteractiveIcons : TestPlugin, IInteractiveIcons
{
    /// <summary>
    /// May hold a variant more than once, and Hide takes away one entry: after two Shows and one
    /// Hide of the same variant, IsShown is still true.
    /// </summary>
    private readonly List<string> shownVariants = [];

    public event Action<string>? IconsShown;
    public event Action<string>? IconsHidden;

    public IReadOnlyList<string> ShownVariants => shownVariants;

    public bool IsShown => shownVariants.Count > 0;

    /// <summary>
    /// Without a node, icons count as available.
    /// </summary>
    public bool IsAvailable() => configNode?.ads.interactiveIcons.isAvailable ?? true;

    public void RegisterSceneInteractiveIcon(int iconId) => Log.InfoFormat("RegisterSceneInteractiveIcon {0}", iconId);

    public void UnegisterSceneInteractiveIcon(int iconId, float timeToHide) =>
        Log.InfoFormat("UnregisterSceneInteractiveIcon {0}", iconId);

    public void RegisterInteractiveIconPlacement(int x, int y, int size) =>
        Log.InfoFormat("Register interactive icon @ ({0}, {1})", x, y);

    public void UnregisterInteractiveIconPlacement(int x, int y, float timeToHide) =>
        Log.InfoFormat("Unregister interactive icon @ ({0}, {1})", x, y);

    public void InitializeCoreUIInteractiveIcon(SceneItem item) => item.Add<CoreUIInteractiveIcon>();

    public void Show(string variant)
    {
        shownVariants.Add(variant);
        IconsShown?.Invoke(variant);
    }

    public void Hide(string variant)
    {
        shownVariants.Remove(variant);
        IconsHidden?.Invoke(variant);
    }
}
