namespace Wordtug.Screens;

/// <summary>
/// A component of which there is one. It can register itself when it is created; otherwise it is looked for.
/// </summary>
/// <typeparam name="T">The component's own class.</typeparam>
public abstract class Singleton<T> : FrameBehaviour where T : Singleton<T>
{
    /// <summary>
    /// The registered one, or else the first that works in the loaded scenes; none when there is none.
    /// </summary>
    public static T? Me
    {
        get => Seat<T>.Taken ??= Find();
        set => Seat<T>.Taken = value;
    }

    public static T? instance { get => Me; set => Me = value; }
    public static T? Instance { get => Me; set => Me = value; }
    public static T? ins { get => Me; set => Me = value; }
    public static T? Ins { get => Me; set => Me = value; }

    private static T? Find() =>
        Stage.Current.Scenes.All.Append(Stage.Current.Scenes.Lasting)
            .SelectMany(scene => scene.Roots)
            .SelectMany(root => root.GetAll<T>())
            .FirstOrDefault();
}
