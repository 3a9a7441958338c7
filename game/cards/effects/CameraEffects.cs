using System.Numerics;
using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// Shows the whole picture through a lens, an X-ray film or fog; of several, through the first of these. The picture is
/// plain whenever the round stands still, so that dialogs can be read.
/// </summary>
public sealed class CameraEffects : FrameBehaviour
{
    public enum Effect
    {
        Xray = 0,
        Magnifier = 1,
        Blur = 2,
    }

    private readonly Material xray = new("Hidden/Xray"), magnifier = new("Hidden/Magnifier"), blur = new("Blur");
    private readonly HashSet<Effect> active = [];
    private readonly float[] hole = [0, 0], strength = [0];

    public static CameraEffects Instance =>
        Seat<CameraEffects>.Taken ?? throw new InvalidOperationException("The camera has no CameraEffects yet.");

    /// <summary>The middle of the lens, from -1, -1 at the lower left of the screen to 1, 1.</summary>
    public Vector2 holeVector
    {
        get => new(hole);
        set
        {
            value.CopyTo(hole);
            magnifier.Set("_Hole0", hole);
        }
    }

    /// <summary>From 0 for a sharp picture to 1.</summary>
    public float BlurStrength
    {
        get => strength[0];
        set
        {
            strength[0] = value;
            blur.Set("_Strength", strength);
        }
    }

    public bool isXrayActive => active.Contains(Effect.Xray);

    public bool isMagnifierActive => active.Contains(Effect.Magnifier);

    public bool isBlurActive => active.Contains(Effect.Blur);

    /// <summary>Switches a mode on until the returned ending.</summary>
    public IDisposable SetEffect(Effect effect)
    {
        active.Add(effect);
        return new Ending(() => DisableEffect(effect));
    }

    public void DisableEffect(Effect effect) => active.Remove(effect);

    protected override void OnCreated() => Seat<CameraEffects>.Taken = this;

    protected override void OnLateFrame() => Core.UI.Camera.Pass =
        active.Count == 0 || !GameManager.IsPlaying ? null
        : isMagnifierActive ? magnifier
        : isXrayActive ? xray
        : isBlurActive && BlurStrength > 0 ? blur : null;
}
