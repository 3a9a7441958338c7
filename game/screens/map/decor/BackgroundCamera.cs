using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Colours a scene's background and its falling letters after the world of the next level, once.</summary>
public sealed class BackgroundCamera : FrameBehaviour
{
    public Graphic background = null!;
    public Particles fallingLetters = null!;

    /// <summary>The one that was created last.</summary>
    public static BackgroundCamera? Instance => Seat<BackgroundCamera>.Taken;

    protected override void OnCreated() => Seat<BackgroundCamera>.Taken = this;

    protected override void OnStarted()
    {
        var colors = ColorsManager.GetMapColorSetup(StoryPathConfig.Instance.currentWorld);
        background.Color = colors.nodeBkg;
        (fallingLetters.StartColor, fallingLetters.OtherStartColor) = (colors.overlay, colors.path);
    }
}
