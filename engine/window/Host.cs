using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Runs and restarts the game on one screen and one profile. The window and the headless host differ in their screen
/// and in where the time comes from.
/// </summary>
public abstract class Host(Action startGame) : IDisposable
{
    /// <summary>Asked before each frame while a script plays; false ends the program.</summary>
    public Func<bool>? Driver { get; set; }

    /// <summary>Seconds since the program started; they pass while it is minimised too.</summary>
    public abstract double Now { get; }

    /// <summary>Whether time passes by itself.</summary>
    public abstract bool IsRealTime { get; }

    protected abstract ScreenDisplay Display { get; }

    public abstract void Minimise();

    public abstract void Restore();

    /// <summary>Changes the window's size.</summary>
    public abstract void Resize(int width, int height);

    /// <summary>Plays until the player, the system, the game or its driver ends it.</summary>
    public abstract void Run();

    /// <summary>Hands over the next frame as a picture.</summary>
    public void Photograph(Action<SKImage> photographer)
    {
        Display.Photographer = photographer;
        Stage.Current.Drawing.Repaint();   // a screen that stands still is not drawn at all
    }

    /// <summary>Starts the game on an empty stage.</summary>
    public void Begin()
    {
        var stage = Stage.Begin();
        stage.Drawing.Display = Display;
        stage.HasVirtualTime = !IsRealTime;
        startGame();
    }

    /// <summary>Announces the end of the program while all items still exist, then destroys them.</summary>
    public void End()
    {
        AppEvents.RaiseQuitting();
        Preferences.Save();
        Stage.Current.End();
    }

    /// <summary>Restarts the game as closing the program and starting it again would.</summary>
    public void Restart()
    {
        End();
        Preferences.Reload();
        Begin();
    }

    /// <summary>Restarts the game as after a crash, in which nothing can be saved.</summary>
    public void Crash()
    {
        Stage.Current.End();
        Preferences.Reload();
        Begin();
    }

    public virtual void Dispose()
    {
        Display.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Does one frame, and begins anew if the game has asked for that.</summary>
    protected void RunFrame(double realSeconds)
    {
        Stage.Current.Frame(realSeconds);
        if (AppEvents.IsFreshStartRequested && !AppEvents.IsQuitRequested) Crash();
    }
}
