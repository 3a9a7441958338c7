using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>What the screen showed last. It lies over all that has come since, and fades away.</summary>
public sealed class Afterimage : Graphic
{
    // Whoever goes on before a screen stands must not see three at once for long.
    private const float UsualSeconds = 0.25f, HurriedSeconds = 0.1f;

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

    private void Begin()
    {
        if (Stage.Current.Drawing.TakePicture(ref memory) is not { } taken) return;
        var seconds = Item.IsActive && Alpha < 1 ? HurriedSeconds : UsualSeconds;
        picture?.Dispose();
        (picture, Alpha, Item.IsActive) = (taken, 1, true);
        MarkChanged();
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
