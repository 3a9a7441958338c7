using System.Collections;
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

    private const float WaveSeconds = 2, FullStrength = 4, ExtraClearSeconds = 0.1f;

    // In radians: the fog thickens, all but clears, and comes back a little before the wave ends.
    private const float WaveAngle = 6;

    private readonly Material xrayMaterial = new("Hidden/Xray"), magnifierMaterial = new("Hidden/Magnifier");
    private readonly Material blurOptimized = new("Blur");
    private readonly HashSet<Effect> active = [];
    private readonly float[] hole = [0, 0], strength = [0];
    private Routine? blurring;

    public static CameraEffects Instance =>
        Seat<CameraEffects>.Taken ?? throw new InvalidOperationException("The camera has no CameraEffects yet.");

    /// <summary>The middle of the lens, from -1, -1 at the lower left of the screen to 1, 1.</summary>
    public Vector2 holeVector
    {
        get => new(hole);
        set
        {
            value.CopyTo(hole);
            magnifierMaterial.Set("_Hole0", hole);
        }
    }

    /// <summary>From 0 for a sharp picture to 1.</summary>
    public float BlurStrength
    {
        get => strength[0];
        private set
        {
            strength[0] = value;
            blurOptimized.Set("_Strength", strength);
        }
    }

    /// <summary>How much of the present wave of fog has passed; 1 between two waves.</summary>
    public float BlurWave { get; private set; }

    /// <summary>The clear seconds between two waves of fog.</summary>
    public float blurInterval { get; set; }

    public bool isXrayActive => active.Contains(Effect.Xray);

    public bool isMagnifierActive => active.Contains(Effect.Magnifier);

    public bool isBlurActive => active.Contains(Effect.Blur);

    private Material? currentMaterial =>
        active.Count == 0 || !GameManager.IsPlaying ? null
        : isMagnifierActive ? magnifierMaterial
        : isXrayActive ? xrayMaterial
        : BlurStrength > 0 ? blurOptimized : null;

    /// <summary>Switches a mode on until the returned ending.</summary>
    /// <param name="parameter">How thick the fog gets; 4 blurs the picture fully.</param>
    public IDisposable SetEffect(Effect effect, float parameter = 0)
    {
        DisableEffect(effect);
        active.Add(effect);
        if (effect == Effect.Blur) blurring = GameManager.Steps.Start(BlurEnumerator(parameter / FullStrength));
        return new Ending(() => DisableEffect(effect));
    }

    public void DisableEffect(Effect effect)
    {
        active.Remove(effect);
        if (effect != Effect.Blur) return;
        blurring?.Stop();
        BlurStrength = 0;
    }

    protected override void OnCreated() => Seat<CameraEffects>.Taken = this;

    protected override void OnLateFrame() => Core.UI.Camera.Pass = currentMaterial;

    private IEnumerator BlurEnumerator(float peak)
    {
        while (true)
        {
            for (BlurWave = 0; BlurWave < 1; BlurWave += GameTime.Delta / WaveSeconds)
            {
                BlurStrength = peak * (MathF.Sin(BlurWave * WaveAngle) / 2 + 0.5f);
                yield return null;
            }
            (BlurStrength, BlurWave) = (0, 1);
            yield return Wait.Seconds(blurInterval + ExtraClearSeconds);
        }
    }
}
