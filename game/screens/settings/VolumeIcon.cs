namespace Wordtug.Screens;

/// <summary>The symbol beside a volume's slider; it is struck through while that volume is silent.</summary>
public sealed class VolumeIcon : FrameBehaviour
{
    public Image icon = null!;
    public SceneItem stroke = null!;
    public float silentAlpha = 0.55f;

    public void Show(float volume)
    {
        stroke.IsActive = volume <= 0;
        icon.Alpha = volume > 0 ? 1 : silentAlpha;
    }
}
