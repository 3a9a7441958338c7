using System.Numerics;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Throws small pictures into the air: sparks, spray, confetti. They start somewhere in the item's rectangle.
/// Everything below the item that throws particles too plays and stops with it.
/// </summary>
public class Particles : Graphic
{
    private const int Most = 500;

    /// <summary>Plays each time it becomes active.</summary>
    public bool playsAtOnce = true;

    /// <summary>Thrown together at the start.</summary>
    public int burst;

    /// <summary>Thrown in each second after that.</summary>
    public float rate;

    /// <summary>How long particles are thrown, in seconds; 0 for until it is stopped.</summary>
    public float duration;

    /// <summary>What was thrown stays in the world when the item moves on.</summary>
    public bool staysBehind;

    public float minLife = 0.5f, maxLife = 1;

    /// <summary>Units a second.</summary>
    public float minSpeed = 100, maxSpeed = 200;

    /// <summary>In degrees, counted anticlockwise from the right, and how far around it they spread.</summary>
    public float direction = 90, spread = 360;

    /// <summary>Pulls down, in units a second each second.</summary>
    public float gravity;

    public float minSize = 16, maxSize = 32;

    /// <summary>The size at the end of a life, as a share of the first.</summary>
    public float endSize = 1;

    /// <summary>The fastest turn either way, in degrees a second.</summary>
    public float spin;

    /// <summary>The last share of a life, in which a particle fades.</summary>
    public float fade = 0.3f;

    private readonly List<Particle> particles = [];
    private readonly ParticleSprites sprites = new();
    private Random chance = null!;
    private float owed, playedSeconds;
    private Vector3 lastPlace;

    /// <summary>The picture of a particle; a round dot where none is set.</summary>
    public Picture? Picture { get; set => Change(ref field, value); }

    public Color StartColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>When set, each particle starts with a colour between the two.</summary>
    public Color? OtherStartColor { get; set => Change(ref field, value); }

    /// <summary>New particles are being thrown.</summary>
    public bool IsPlaying { get; private set; }

    public int Count => particles.Count;

    internal override bool ChangesAlways => true;

    public void Play() => Each(static system => system.Begin());

    /// <summary>Stops throwing particles; those in the air live on.</summary>
    public void Stop() => Each(static system => system.IsPlaying = false);

    /// <summary>Removes what is in the air.</summary>
    public void Clear() => Each(static system => system.Empty());

    protected override void OnCreated() => chance = new Random(Dice.Looks.Next());

    protected override void OnActivated()
    {
        base.OnActivated();
        if (playsAtOnce) Begin();
    }

    protected override void OnDeactivated() => Empty();

    protected override void OnFrame()
    {
        if (!IsPlaying && particles.Count == 0) return;
        Move(GameTime.Delta);
        if (IsPlaying) Throw(GameTime.Delta);
        MarkChanged();
    }

    protected override void OnDestroyed() => sprites.Dispose();

    protected internal override void Draw(Painter painter)
    {
        if (particles.Count == 0) return;
        sprites.Prepare(Picture, StartColor, OtherStartColor ?? StartColor);
        using var paint = new SKPaint();
        foreach (var particle in particles)
        {
            var size = particle.Size * float.Lerp(1, endSize, particle.Age);
            paint.ColorF = new SKColorF(0, 0, 0, fade <= 0 ? 1 : Math.Min(1, (1 - particle.Age) / fade));
            sprites.Draw(painter.Canvas, ToPaper(particle.Place), size, particle.Angle, particle.Tone, paint);
        }
    }

    private void Each(Action<Particles> call)
    {
        foreach (var system in Item.GetAll<Particles>(alsoInactive: true))
            call(system);
    }

    private void Begin()
    {
        (IsPlaying, owed, playedSeconds, lastPlace) = (true, burst, 0, Placement.Position);
    }

    private void Empty()
    {
        particles.Clear();
        MarkChanged();
    }

    private void Move(float seconds)
    {
        var moved = staysBehind ? Placement.ToLocal(lastPlace) : Vector3.Zero;
        lastPlace = Placement.Position;
        for (var i = particles.Count - 1; i >= 0; i--)
        {
            var particle = particles[i];
            particle.Move(seconds, gravity);
            particle.Place += new Vector2(moved.X, moved.Y);
            if (particle.Age < 1)
            {
                particles[i] = particle;
                continue;
            }
            particles[i] = particles[^1];
            particles.RemoveAt(particles.Count - 1);
        }
    }

    private void Throw(float seconds)
    {
        playedSeconds += seconds;
        for (owed += rate * seconds; owed >= 1 && particles.Count < Most; owed--)
            particles.Add(New());
        if ((duration > 0 && playedSeconds >= duration) || rate <= 0) IsPlaying = false;
    }

    private Particle New()
    {
        var rect = Placement.Rect;
        var (sin, cos) = MathF.SinCos((direction + Between(-spread, spread) / 2) * (MathF.PI / 180));
        return new Particle
        {
            Place = rect.Min + rect.Size * new Vector2(chance.NextSingle(), chance.NextSingle()),
            Speed = new Vector2(cos, sin) * Between(minSpeed, maxSpeed),
            Life = Math.Max(0.01f, Between(minLife, maxLife)),
            Size = Between(minSize, maxSize),
            Angle = spin == 0 ? 0 : Between(0, 360),
            Spin = Between(-spin, spin),
            Tone = chance.NextSingle(),
        };
    }

    private float Between(float from, float to) => float.Lerp(from, to, chance.NextSingle());
}
