namespace Wordtug.Engine;

/// <summary>A scene on its way in or out. Routines can wait for it.</summary>
public sealed class SceneOperation : IPending
{
    public Scene? Scene { get; internal set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; private set; }

    bool IPending.IsPending => !IsDone;

    internal void Finish()
    {
        Progress = 1;
        IsDone = true;
    }
}
