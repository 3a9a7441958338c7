using System.Collections;

namespace Wordtug.Cards;

/// <summary>
/// Rolls waves of fog over the picture. A parameter of 4 blurs it fully; the duration is the clear time between waves.
/// </summary>
public sealed class BlurEffect : CardEffect
{
    private const float WaveSeconds = 2, FullStrength = 4, ExtraClearSeconds = 0.1f;

    // In radians: the fog thickens, all but clears, and comes back a little before the wave ends.
    private const float WaveAngle = 6;

    protected override void MakeEffectActive()
    {
        Loop("blurLoop");
        Keep(CameraEffects.Instance.SetEffect(CameraEffects.Effect.Blur));
        Run(Pulse(Keep(EffectOverlay.OnBoard<FogIndicator>("Blur"))));
    }

    protected override void MakeEffectInactive() => CameraEffects.Instance.BlurStrength = 0;

    private IEnumerator Pulse(FogIndicator fog)
    {
        var camera = CameraEffects.Instance;
        while (true)
        {
            for (var share = 0f; share < 1; share += GameTime.Delta / WaveSeconds)
            {
                camera.BlurStrength = Parameter / FullStrength * (MathF.Sin(share * WaveAngle) / 2 + 0.5f);
                fog.Drift(share);
                yield return null;
            }
            camera.BlurStrength = 0;
            fog.Drift(1);
            yield return Wait.Seconds(Duration + ExtraClearSeconds);
        }
    }
}

/// <summary>The clouds that cross the board with each wave of fog.</summary>
public sealed class FogIndicator : EffectOverlay
{
    public CanvasGroup clouds = null!;

    /// <summary>How far they travel in one wave.</summary>
    public float way;

    /// <param name="share">How much of the wave has passed.</param>
    public void Drift(float share)
    {
        clouds.Alpha = MathF.Sin(share * MathF.PI);
        clouds.Placement.AnchoredPosition = clouds.Placement.AnchoredPosition with { X = (share - 0.5f) * way };
    }
}
