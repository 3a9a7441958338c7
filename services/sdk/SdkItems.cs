namespace Pellucor.Quickvale;

/// <summary>Builds the pieces of the SDK, which live as long as it does.</summary>
internal static class SdkItems
{
    /// <summary>Adds a component on a new item below this one. The item bears the name of the component.</summary>
    public static T AddChild<T>(this SceneItem parent) where T : FrameBehaviour, new() =>
        new SceneItem(typeof(T).Name, parent).Add<T>();
}
