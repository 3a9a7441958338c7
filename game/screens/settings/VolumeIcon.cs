using Trelvane;
using Trelvane.Audio;

namespace Wordtug.Screens;

/// <summary>The symbol beside a volume's slider; it is struck through while nothing that this sets is heard.</summary>
public sealed class VolumeIcon : FrameBehaviour
{
    public Image icon = null!;
    public SceneItem stroke = null!;
    public float silentAlpha = 0.55f;

    /// <summary>The volume of everything counts too: the sliders of two screens never contradict each other.</summary>
    public void Show(params ReadOnlySpan<SoundType> types)
    {
        var loudest = 0f;
        foreach (var type in types) loudest = Math.Max(loudest, Core.Audio.GetVolume(type));
        var isHeard = loudest * Core.Audio.GetVolume() > 0;
        stroke.IsActive = !isHeard;
        icon.Alpha = isHeard ? 1 : silentAlpha;
    }
}
