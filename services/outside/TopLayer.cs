namespace Wordtug.Services.Outside;

/// <summary>
/// Where things appear that are not the game's own: above all windows, unknown to the window service, and there for
/// as long as the program runs.
/// </summary>
public static class TopLayer
{
    /// <summary>Builds a blueprint on the layer and gives it all input, Escape too, until it is destroyed.</summary>
    /// <typeparam name="T">A component of the blueprint's root.</typeparam>
    public static T Open<T>(string blueprint) where T : FrameBehaviour
    {
        Afterimage.Leave();
        var item = Build(blueprint);
        item.Add<InputTaker>();
        return item.Get<T>() ?? throw new InvalidOperationException($"'{blueprint}' has no {typeof(T).Name}.");
    }

    /// <summary>Builds a blueprint on the layer and leaves the input alone.</summary>
    internal static SceneItem Build(string blueprint) =>
        Blueprints.Build(blueprint, Stage.Current.Own<Layer>().Item)
        ?? throw new FileNotFoundException($"There is no blueprint '{blueprint}'.");

    private sealed class Layer
    {
        public Layer()
        {
            Item = SceneItem.Asleep(nameof(TopLayer));
            Item.Add<Canvas>().mode = CanvasMode.Overlay;
            Item.Awaken(scene: Stage.Current.Scenes.Lasting);
        }

        public SceneItem Item { get; }
    }

    private sealed class InputTaker : FrameBehaviour
    {
        protected override void OnActivated() => UntilDeactivated.Add(Stage.Current.Input.TakeAll(Item));
    }
}
