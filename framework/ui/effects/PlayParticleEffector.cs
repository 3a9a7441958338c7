/*
 * Plays particles once when the effect's span begins, and stops and clears them when the effect is
 * reset.
 */
namespace Trelvane.Effects;

public sealed class PlayParticleEffectorData : EffectorData
{
    public Particles? particles;

    internal override Effector AddTo(SceneItem item) => Add<PlayParticleEffector, PlayParticleEffectorData>(item, this);
}

public sealed class PlayParticleEffector : OnceEffector<PlayParticleEffectorData>
{
    public override void Reset()
    {
        // Forgets that the span has begun, so the next share above 0 plays again.
        base.Reset();
        Data.particles?.Stop();
        Data.particles?.Clear();
    }

    protected override void Begin()
    {
        if (Data.particles is { } particles) particles.Play();
        else Log.ErrorFormat("The effect on '{0}' has no particles to play.", Item);
    }
}
