namespace Wordtug.Cards;

/// <summary>
/// Rolls waves of fog over the picture. A parameter of 4 blurs it fully; the duration is the clear time between waves.
/// </summary>
public sealed class BlurEffect : CardEffect
{
    protected override void MakeEffectActive(float parameter, float duration)
    {
        CameraEffects.Instance.blurInterval = duration;
        MakeEffectActive(parameter);
    }

    protected override void MakeEffectActive(float parameter)
    {
        Loop("blurLoop");
        base.MakeEffectActive(parameter);
        Keep(CameraEffects.Instance.SetEffect(CameraEffects.Effect.Blur, parameter));
        Keep(EffectOverlay.OnBoard<FogIndicator>("Blur"));
    }
}

/// <summary>The clouds that cross the board with each wave of fog.</summary>
public sealed class FogIndicator : EffectOverlay
{
    public CanvasGroup clouds = null!;

    /// <summary>How far they travel in one wave.</summary>
    public float way;

    protected override void OnLateFrame()
    {
        if (Seat<CameraEffects>.Taken is not { BlurWave: var share }) return;
        clouds.Alpha = MathF.Sin(share * MathF.PI);
        clouds.Placement.AnchoredPosition = clouds.Placement.AnchoredPosition with { X = (share - 0.5f) * way };
    }
}
