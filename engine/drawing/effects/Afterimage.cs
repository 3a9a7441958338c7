using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What the screen showed last. It lies over all that has come since, and fades away.</summary>
public sealed class Afterimage : Graphic
{
    // Whoever goes on before a screen stands must not see three at once for long.
    private const float UsualSeconds = 0.25f, HurriedSeconds = 0.1f;

    // However long the pictures of the new screen take, the player's press is answered.
    private const int MostFramesHeld = 6;

    private float seconds;
    private int framesHeld;
    private SKImage? picture;
    private SKData? memory;

    /// <summary>Lets all that this frame changes come softly. Where nobody sees the screen, nothing fades.</summary>
    public static void Leave() => Stage.Current.Own<Layer>().Afterimage.Begin();

    internal override SKImage? HandOver()
    {
        var taken = picture;
        picture = null;
        return taken;
    }

    // What is handed over serves until the window changes its size.
    protected internal override void Draw(Painter painter)
    {
        if (picture is null) return;
        var aboveFoot = new SKRect(0, 0, Screen.Width, Screen.Height);
        painter.Canvas.DrawImage(picture, aboveFoot, painter.Rect, new SKSamplingOptions(SKFilterMode.Linear), null);
    }

    protected override void OnDeactivated()
    {
        picture?.Dispose();
        picture = null;
    }

    protected override void OnFrame()
    {
        // What lies below must be there before it shines through, or the sea does for a frame.
        if (Alpha == 1 && Stage.Current.Drawing.IsPreparing && framesHeld++ < MostFramesHeld) Fade();
    }

    private void Begin()
    {
        if (Stage.Current.Drawing.TakePicture(ref memory) is not { } taken) return;
        seconds = Item.IsActive && Alpha < 1 ? HurriedSeconds : UsualSeconds;
        picture?.Dispose();
        (picture, Alpha, Item.IsActive) = (taken, 1, true);
        MarkChanged();
        framesHeld = 0;
        Fade();
    }

    private void Fade()
    {
        this.StopTweens();
        Motion.Number(1, 0, seconds, alpha => Alpha = alpha)
            .Ease(Easing.Linear).InRealTime().WithoutLeaps().OwnedBy(this).Then(() => Item.IsActive = false);
    }

    private sealed class Layer
    {
        public Layer()
        {
            var layer = SceneItem.Asleep(nameof(Afterimage));
            var canvas = layer.Add<Canvas>();
            (canvas.mode, canvas.sortOrder) = (CanvasMode.Overlay, int.MaxValue);
            var item = new SceneItem("picture", layer) { IsActive = false };
            item.Placement.Fill();
            Afterimage = item.Add<Afterimage>();
            layer.Awaken(scene: Stage.Current.Scenes.Lasting);
        }

        public Afterimage Afterimage { get; }
    }
}
