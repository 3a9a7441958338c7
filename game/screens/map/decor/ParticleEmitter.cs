namespace Wordtug.Screens;

/// <summary>Hands the particles of a decoration to the world that the map shows, which plays and stops them.</summary>
public sealed class ParticleEmitter : FrameBehaviour
{
    public List<Particles> particleList = null!;

    protected override void OnStarted()
    {
        if (Item.GetAbove<SagaWindow>()?.currentWorld is not { } world) return;
        world.particleList = particleList;
        world.OnFocused();
    }
}
