using Trelvane;

namespace Wordtug.Cards;

/// <summary>The canvas above all windows that carries whatever is being dragged.</summary>
public static class DragLayer
{
    // Only the layer of adverts and consent lies higher.
    private const int SortOrder = int.MaxValue - 1;

    public static SceneItem Item => Stage.Current.Own<State>().Item;

    /// <summary>Gives an item another parent; it stays where it is on the screen and keeps its own scale.</summary>
    public static void Move(SceneItem item, SceneItem parent)
    {
        var place = item.Placement.Position;
        item.SetParent(parent);
        item.Placement.Position = place;
    }

    private sealed class State
    {
        public State()
        {
            Item = SceneItem.Asleep(nameof(DragLayer));
            Item.Layer = Core.UI.Layer;
            var canvas = Item.Add<Canvas>();
            (canvas.camera, canvas.sortOrder) = (Core.UI.Camera, SortOrder);
            Item.Awaken(scene: Stage.Current.Scenes.Lasting);
        }

        public SceneItem Item { get; }
    }
}
