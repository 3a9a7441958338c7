using System.Collections;
using System.Numerics;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Cards;

/// <summary>
/// What a card lays over the round: a blueprint of content/Cards that fades in, and fades out for good when disposed.
/// An indicator is one that stays with the window, and appears and vanishes for each play.
/// </summary>
public class EffectOverlay : FrameBehaviour, IDisposable
{
    public float appearSeconds = 0.3f, vanishSeconds = 0.3f;

    /// <summary>How long it stays after it was disposed, to finish a motion.</summary>
    public float lingerSeconds;

    private CanvasGroup Group => Item.Get<CanvasGroup>() ?? Item.Add<CanvasGroup>();

    /// <summary>Builds an overlay on the board: it moves with the board, and is hidden in a pause.</summary>
    public static T OnBoard<T>(string name) where T : EffectOverlay => On<T>(name, GameWindow.Current.boardEffects);

    /// <summary>Builds an overlay on the tiles, below their loops and letters. Its units are those of a tile.</summary>
    public static T OnTiles<T>(string name) where T : EffectOverlay => On<T>(name, BoardGrid.Instance.tileEffects);

    /// <summary>Builds an overlay above the whole round, but below dialogs.</summary>
    public static T OnScreen<T>(string name) where T : EffectOverlay =>
        On<T>(name, GameWindow.Current.screenEffects);

    /// <summary>Builds an overlay that moves with an item.</summary>
    public static T On<T>(string name, SceneItem layer) where T : EffectOverlay
    {
        var overlay = Build<T>(name, layer);
        overlay.Appear();
        return overlay;
    }

    /// <summary>The one indicator of its type in a layer. It is built, hidden, when a round first needs it.</summary>
    public static T Kept<T>(string name, SceneItem layer) where T : EffectOverlay =>
        layer.GetAll<T>(alsoInactive: true).FirstOrDefault(kept => !kept.IsDestroyed) ?? Build<T>(name, layer);

    public void Dispose()
    {
        if (!IsDestroyed) FadeOut().Then(Item.Destroy);
    }

    /// <summary>Fades in, above the other overlays of its layer.</summary>
    protected void Appear()
    {
        Group.StopTweens();
        (Item.IsActive, Item.SiblingIndex) = (true, Item.Parent?.Children.Count - 1 ?? 0);
        Group.FadeTo(1, appearSeconds);
    }

    /// <summary>Fades out, and waits for the next play.</summary>
    protected void Vanish()
    {
        if (!IsDestroyed) FadeOut().Then(() => Item.IsActive = false);
    }

    /// <summary>Runs a motion that stands still in a pause, and ends with the overlay.</summary>
    protected Routine Run(IEnumerator steps)
    {
        var routine = GameManager.Steps.Start(steps);
        UntilDestroyed.Add(routine.Stop);
        return routine;
    }

    /// <summary>Where a cell of the board lies in the world.</summary>
    internal static Vector3 PlaceOf(Coordinates cell) =>
        BoardGrid.Instance.frameRectTransform.ToWorld(new Vector3(Tile.CentreOf(cell.x, cell.y), 0));

    private static T Build<T>(string name, SceneItem layer) where T : EffectOverlay
    {
        var overlay = Blueprints.Build($"Cards/{name}", layer)?.Get<T>()
            ?? throw new InvalidOperationException($"The blueprint Cards/{name} has no {typeof(T).Name}.");
        (overlay.Group.Alpha, overlay.Item.IsActive) = (0, false);
        return overlay;
    }

    private Tween FadeOut() => Group.FadeTo(0, vanishSeconds).After(lingerSeconds);
}
